using System.Numerics;

namespace Engine;

/// <summary>The outline of letters. White outlines are for dark letters.</summary>
public enum Outline
{
    None,
    Thin,
    Full,
    ThinWhite,
    White,
}

/// <summary>Where an ellipsis replaces text that is too long even after shrinking.</summary>
public enum Shorten
{
    Nothing,
    End,
    Middle,
}

/// <summary>Text on a canvas or in a world, laid out when it changes.</summary>
public sealed partial class Label : LocalizedVisual
{
    private readonly TextBlock block = new();
    private char[] chars = new char[16];
    private int length;
    private int changes;
    private string? text = "";
    private double? termNumber;
    private Vector2? laidOutFor;
    private float pixel = 1;

    public string Text
    {
        get => text ??= new string(chars, 0, length);
        set
        {
            if (Write(value))
                text = value;
        }
    }

    public float FontSize
    {
        get;
        set => Change(ref field, value);
    } = 16;

    /// <summary>The line spacing as a multiple of the font size.</summary>
    public float LineHeight
    {
        get;
        set => Change(ref field, value);
    } = 1.3f;
    public Align Align
    {
        get;
        set => Change(ref field, value);
    } = Align.Center;

    /// <summary>Whether lines wrap at the box's width.</summary>
    public bool Wrap
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Whether text that is too long shrinks by up to 15 %, and then wraps if a second line fits.</summary>
    public bool Shrink
    {
        get;
        set => Change(ref field, value);
    } = true;

    /// <summary>Where to put an ellipsis. For player names and ids, which must stay on one line.</summary>
    public Shorten Shorten
    {
        get;
        set => Change(ref field, value);
    }
    public bool Bold
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Whether tags are parsed. Turn it off for text that players write.</summary>
    public bool Rich
    {
        get;
        set => Change(ref field, value);
    } = true;

    /// <summary>The padding inside the box: left, top, right, bottom.</summary>
    public Vector4 Margin
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>The name prefix for numbered sprite tags: with "digits", index 3 is the sprite digits_3.</summary>
    public string Icons
    {
        get;
        set => Change(ref field, value);
    } = "";

    public Outline Outline { get; set; }

    /// <summary>Overrides the outline's colour.</summary>
    public Color? OutlineColor { get; set; }

    /// <summary>The box, extended by any overflowing text.</summary>
    public override Rect Bounds
    {
        get
        {
            LayOut();
            var box = Box.Rect;
            var words = block.Bounds;
            return Rect.Between(
                Vector2.Min(box.Min, Corner + words.Min * pixel),
                Vector2.Max(box.Max, Corner + words.Max * pixel)
            );
        }
    }

    internal override int? Version => HashCode.Combine(changes, Outline, OutlineColor);

    // The upper left corner of the text area.
    private Vector2 Corner => new(Box.Rect.Left + Margin.X, Box.Rect.Top - Margin.Y);

    /// <summary>Escapes tags, so that player text shows literally inside rich text.</summary>
    public static string Plain(string words) =>
        words.Replace("<", "<" + TextTags.WordJoiner).Replace("[", "[" + TextTags.WordJoiner);

    /// <summary>Whether this computer has a typeface for every character of a text.</summary>
    public static bool CanDraw(string text) => App.Current.Shared<Fonts>().CanDraw(text);

    public void Set(ReadOnlySpan<char> text) => Write(text);

    /// <summary>
    /// Shows numbers without allocating: {0} has the decimals that it needs, {0:1} has one, {0:,} none, and {0:00} at
    /// least two digits.
    /// </summary>
    public void Number(string format, double a, double b = 0)
    {
        Span<char> room = stackalloc char[64];
        var length = NumberPlaceholders.Write(format, a, b, room);
        while (length < 0)
        {
            room = new char[-length];
            length = NumberPlaceholders.Write(format, a, b, room);
        }
        Write(room[..length]);
    }

    /// <summary>Shows a term with a number in it, and again when the language changes.</summary>
    public void TermNumber(string term, double number)
    {
        termNumber = number;
        Term = term;
    }

    protected internal override void Draw(Painter painter)
    {
        if (length == 0)
            return;
        LayOut();
        var width = Outline switch
        {
            Outline.None => 0,
            Outline.Thin or Outline.ThinWhite => 0.12f,
            _ => 0.22f,
        };
        var outlineColor =
            OutlineColor
            ?? (Outline is Outline.White or Outline.ThinWhite ? Color.White : new Color(0.08f, 0.1f, 0.15f));
        var own = Matrix3x2.CreateScale(pixel) * Matrix3x2.CreateTranslation(Corner) * Object.Matrix;
        painter.Text(block, own, Color, width * FontSize / pixel, outlineColor);
    }

    protected override void ShowTranslation(string text)
    {
        if (termNumber is { } number)
            Number(text, number);
        else
            Text = text;
    }

    private bool Write(ReadOnlySpan<char> value)
    {
        if (value.SequenceEqual(chars.AsSpan(0, length)))
            return false;
        if (value.Length > chars.Length)
            chars = new char[Math.Max(value.Length, chars.Length * 2)];
        value.CopyTo(chars);
        length = value.Length;
        text = null;
        Changed();
        return true;
    }

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Changed();
    }

    private void Changed()
    {
        changes++;
        laidOutFor = null;
        if (Object != null)
            Box.InvalidateRequest();
    }
}
