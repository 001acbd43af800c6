namespace Engine;

/// <summary>Whether a line may break after a character.</summary>
internal enum TextBreak
{
    Never,

    /// <summary>It may, but what belongs together reads better on one line.</summary>
    WithinPhrase,
    After,
    Always,
}

/// <summary>One character or inline sprite of a text. The advance is a fraction of the font size.</summary>
internal struct TextGlyph
{
    public FontGlyph Font;
    public Sprite? Icon;
    public Color? Color;
    public float Advance;
    public bool IsSpace;

    /// <summary>Whether it is drawn for the same character as the one before, so no caret fits between them.</summary>
    public bool IsSameCharacter;

    /// <summary>Whether a line may break after it.</summary>
    public TextBreak Break;
}

/// <summary>The line breaking rules.</summary>
internal static class TextRules
{
    private const string NeverFirst =
        ",.!?:;)]}%~'\"”’」』】〉》）］｝、。，．！？：；ー々ゝゞぁぃぅぇぉっゃゅょァィゥェォッャュョ…";
    private const string PhraseEnds = "、。，．！？：；」』】〉》）］｝";
    private const string NeverLast = "([{'\"“‘「『【〈《（［｛#$";

    /// <summary>Chinese and Japanese may break between any two characters; Korean and Latin words stay whole.</summary>
    public static TextBreak Between(int codePoint, int next)
    {
        if (codePoint == ' ' && next is ('!' or '?' or ':' or ';' or '»'))
            return TextBreak.Never; // French sets a blank before these
        if (codePoint is '-' or '/' && next is >= '0' and <= '9')
            return TextBreak.Never; // stage 19-32, a negative number, 3/5
        if (codePoint is ' ' or '-' or '/' or 0x3000 or 0x200B)
            return TextBreak.After;
        if (!IsIdeograph(codePoint) && !IsIdeograph(next))
            return TextBreak.Never;
        if (Has(NeverLast, codePoint) || Has(NeverFirst, next))
            return TextBreak.Never;
        return EndsPhrase(codePoint, next) ? TextBreak.After : TextBreak.WithinPhrase;
    }

    /// <summary>True for Chinese and Japanese characters and punctuation, false for Korean letters.</summary>
    public static bool IsIdeograph(int codePoint) =>
        codePoint
            is (>= 0x2E80 and < 0xAC00 and not (>= 0x3130 and < 0x3190))
                or (>= 0xF900 and < 0xFB00)
                or (>= 0xFF00 and < 0xFF66)
                or (>= 0x20000 and < 0x40000);

    // Japanese phrases mostly end in Hiragana and begin with another script, apart from the polite prefixes.
    private static bool EndsPhrase(int codePoint, int next) =>
        Has(PhraseEnds, codePoint) || (IsHiragana(codePoint) && !IsHiragana(next) && codePoint is not ('お' or 'ご'));

    private static bool IsHiragana(int codePoint) => codePoint is >= 0x3041 and < 0x30A0;

    private static bool Has(string characters, int codePoint) =>
        codePoint < 0x10000 && characters.Contains((char)codePoint);
}
