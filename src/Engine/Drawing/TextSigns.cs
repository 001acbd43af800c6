namespace Engine;

/// <summary>What may come between two lines.</summary>
internal enum TextBreak
{
    Never,
    Within,
    After,
    Always,
}

/// <summary>One sign of a text, or a picture in it. Its advance is a part of the font size.</summary>
internal struct TextSign
{
    public FontSign Font;
    public Sprite? Icon;
    public Color? Color;
    public float Advance;
    public bool IsSpace;

    /// <summary>Whether a line may end behind it.</summary>
    public TextBreak Break;
}

/// <summary>Where lines may end.</summary>
internal static class TextRules
{
    private const string NeverFirst =
        ",.!?:;)]}%~'\"”’」』】〉》）］｝、。，．！？：；ー々ゝゞぁぃぅぇぉっゃゅょァィゥェォッャュョ…";
    private const string NeverLast = "([{'\"“‘「『【〈《（［｛#$";

    /// <summary>Chinese and Japanese run on without spaces; Korean words stay whole, like Latin ones.</summary>
    public static TextBreak Between(int sign, int next)
    {
        if (sign is ' ' or '-' or '/' or 0x3000 or 0x200B)
            return TextBreak.After;
        if (!IsIdeograph(sign) && !IsIdeograph(next))
            return TextBreak.Within;
        return Has(NeverLast, sign) || Has(NeverFirst, next) ? TextBreak.Within : TextBreak.After;
    }

    /// <summary>Chinese and Japanese signs with their punctuation, but no Korean letters.</summary>
    public static bool IsIdeograph(int sign) =>
        sign
            is (>= 0x2E80 and < 0xAC00 and not (>= 0x3130 and < 0x3190))
                or (>= 0xF900 and < 0xFB00)
                or (>= 0xFF00 and < 0xFF66)
                or (>= 0x20000 and < 0x40000);

    private static bool Has(string signs, int sign) => sign < 0x10000 && signs.Contains((char)sign);
}
