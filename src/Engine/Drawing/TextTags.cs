using System.Globalization;

namespace Engine;

/// <summary>
/// Parses tags such as &lt;color=#RRGGBB&gt;, &lt;color=cream&gt;, [b] and &lt;sprite=3&gt;. Unknown tags stay text.
/// </summary>
internal sealed class TextTags
{
    /// <summary>An invisible, non-breaking character. After a bracket it prevents a tag.</summary>
    public const char WordJoiner = '\u2060';

    private readonly Stack<Color> colors = new();
    private bool bold;
    private bool always;

    public Color? Color => colors.TryPeek(out var color) ? color : null;
    public bool Bold => bold || always;

    public void Reset(bool allBold)
    {
        colors.Clear();
        bold = false;
        always = allBold;
    }

    /// <summary>Applies the tag at the start of the text and returns its length, or 0 when there is none.</summary>
    public int Read(ReadOnlySpan<char> text, string icons, out Sprite? icon)
    {
        icon = null;
        var end = text.IndexOf(text[0] == '<' ? '>' : ']');
        if (end < 0)
            return 0;
        var tag = text[1..end];
        if (tag is "b")
            bold = true;
        else if (tag is "/b")
            bold = false;
        else if (text[0] == '[')
            return 0;
        else if (tag is "/color")
            colors.TryPop(out _);
        else if (tag.StartsWith("color=") && NamedValues.FindColor(Value(tag)) is { } color)
            colors.Push(color);
        else if (!tag.StartsWith("sprite") || (icon = Icon(tag, icons)) == null)
            return 0;
        return end + 1;
    }

    private static Sprite? Icon(ReadOnlySpan<char> tag, string icons)
    {
        if (!tag.Contains('='))
            return null;
        var value = Value(tag);
        if (tag.StartsWith("sprite name="))
            return Sprites.Get(value.ToString());
        return int.TryParse(value, NumberStyles.None, CultureInfo.InvariantCulture, out var index)
            ? Sprites.Get($"{icons}_{index}")
            : null;
    }

    private static ReadOnlySpan<char> Value(ReadOnlySpan<char> tag) =>
        tag[(tag.IndexOf('=') + 1)..].Trim('"').Trim('\'');
}
