using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>The label settings that affect parsing.</summary>
internal readonly record struct TextStyle(bool Rich, bool Bold, string Icons);

/// <summary>
/// Lays text out into lines of glyphs. One instance serves all labels, so that they keep only the result.
/// </summary>
internal sealed class TextLayouter
{
    /// <summary>The height of a capital letter, as a fraction of the font size.</summary>
    private const float CapHeight = 0.72f;
    private const float IconHeight = 1.3f;

    /// <summary>Halvings of the range of widths; the last is about one letter wide.</summary>
    private const int BalanceSteps = 5;

    /// <summary>How much wider than evenly broken lines those may be that keep phrases together.</summary>
    private const float MostForPhrases = 1.3f;

    private readonly Fonts fonts = App.Current.Shared<Fonts>();
    private readonly List<(int Start, int End, float Width)> lines = [];
    private readonly TextTags tags = new();
    private TextGlyph[] glyphs = new TextGlyph[64];
    private int count;

    public int Lines => lines.Count;

    /// <summary>Whether the last <see cref="Break"/> had to split a word.</summary>
    public bool CutsWord { get; private set; }

    /// <summary>The width of the longest unbreakable run.</summary>
    public float LongestWord
    {
        get
        {
            var length = 0f;
            var longest = 0f;
            for (var i = 0; i < count; i++)
            {
                if (!glyphs[i].IsSpace)
                    longest = Math.Max(longest, length += glyphs[i].Advance);
                if (glyphs[i].Break != TextBreak.Never)
                    length = 0;
            }
            return longest;
        }
    }

    private float WidestLine
    {
        get
        {
            var widest = 0f;
            foreach (var line in lines)
                widest = Math.Max(widest, line.Width);
            return widest;
        }
    }

    /// <summary>Parses a text. Call <see cref="Break"/> next, and then write the result.</summary>
    public void Read(ReadOnlySpan<char> text, in TextStyle style)
    {
        count = 0;
        tags.Reset(style.Bold);
        while (text.Length > 0)
        {
            if (style.Rich && text[0] is '<' or '[' && tags.Read(text, style.Icons, out var icon) is var length and > 0)
            {
                text = text[length..];
                if (icon != null)
                    Add(
                        new TextGlyph
                        {
                            Icon = icon,
                            Color = tags.Color,
                            Advance = icon.Size.X / icon.Size.Y * IconHeight,
                            Break = TextBreak.After,
                        }
                    );
                continue;
            }
            Rune.DecodeFromUtf16(text, out var character, out var used);
            text = text[used..];
            Add(character.Value, text);
        }
    }

    /// <summary>
    /// Breaks the text into lines and returns the widest line's width. Widths are in units of the font size.
    /// </summary>
    public float Break(float available)
    {
        lines.Clear();
        CutsWord = false;
        for (int? start = 0; start != null; )
            start = BreakParagraph(start.Value, available, keepsPhrases: false);
        return WidestLine;
    }

    /// <summary>
    /// After a <see cref="Break"/> at this width: breaks each paragraph into as many lines of about equal width, so that
    /// no single word is left for its last one. Phrases stay together where that takes no further line. Returns the
    /// widest line's width.
    /// </summary>
    public float Balance(float available)
    {
        if (CutsWord)
            return Break(available);
        lines.Clear();
        for (int? start = 0; start != null; )
        {
            var most = CountLines(start.Value, available, keepsPhrases: false);
            var even = Narrowest(start.Value, available, most, keepsPhrases: false) ?? available;
            var phrased = Narrowest(start.Value, Math.Min(available, even * MostForPhrases), most, keepsPhrases: true);
            start = BreakParagraph(start.Value, phrased ?? even, keepsPhrases: phrased != null);
        }
        return WidestLine;
    }

    /// <summary>Replaces the end or the middle with an ellipsis so that the text fits on one line.</summary>
    public void Shorten(float available, bool inMiddle)
    {
        var length = Length(0, count);
        if (length <= available)
            return;
        var font = fonts.Find('.', false);
        var (from, to) = inMiddle ? (count / 2, count / 2) : (count, count);
        for (var middle = from; length + 3 * font.Advance > available && (from > 0 || to < count); )
        {
            var behind = to < count && (from == 0 || to - middle < middle - from);
            length -= glyphs[behind ? to++ : --from].Advance;
        }
        var color = glyphs[Math.Max(0, from - 1)].Color;
        var rest = glyphs.AsSpan(to, count - to).ToArray();
        count = from;
        for (var i = 0; i < 3; i++)
            Add(
                new TextGlyph
                {
                    Font = font,
                    Color = color,
                    Advance = font.Advance,
                }
            );
        foreach (var character in rest)
            Add(character);
    }

    /// <summary>
    /// Writes the lines into an area, measured from its upper left corner and aligned by fractions from 0 to 1.
    /// </summary>
    public void Write(TextBlock into, float size, float lineHeight, Vector2 available, Vector2 alignment)
    {
        into.Clear();
        var top = (lines.Count * lineHeight - available.Y) * (1 - alignment.Y);
        var left = float.MaxValue;
        var right = float.MinValue;
        for (var line = 0; line < lines.Count; line++)
        {
            var (start, end, width) = lines[line];
            var middle = top - (line + 0.5f) * lineHeight;
            var x = (available.X - width * size) * alignment.X;
            left = Math.Min(left, x);
            right = Math.Max(right, x + width * size);
            var continues = false;
            for (var i = start; i < end; i++)
            {
                ref readonly var character = ref glyphs[i];
                var advance = character.Advance * size;
                if (!character.IsSameCharacter)
                    into.CaretPositions?.Add(new Vector2(x, middle));
                if (character.Icon is { } icon)
                    into.Icons.Add(
                        new TextIcon(icon, new Rect(x, middle - size * IconHeight / 2, advance, size * IconHeight))
                    );
                else if (character.Font.Face is { } face)
                    into.Add(
                        face.At(size),
                        character.Color,
                        new Vector2(x, middle - size * CapHeight / 2),
                        character.Font.Glyph,
                        continues
                    );
                continues = character.Icon == null;
                x += advance;
            }
            if (line == lines.Count - 1)
                into.CaretPositions?.Add(new Vector2(x, middle));
        }
        into.Bounds = new Rect(left, top - lines.Count * lineHeight, right - left, lines.Count * lineHeight);
    }

    /// <summary>The least width at which a paragraph takes no more lines than given; null when it always does.</summary>
    private float? Narrowest(int start, float available, int mostLines, bool keepsPhrases)
    {
        if (CountLines(start, available, keepsPhrases) > mostLines)
            return null;
        var tooNarrow = available * (mostLines - 1) / mostLines;
        for (var steps = mostLines > 1 ? BalanceSteps : 0; steps > 0; steps--)
        {
            var middle = (tooNarrow + available) / 2;
            if (CountLines(start, middle, keepsPhrases) > mostLines)
                tooNarrow = middle;
            else
                available = middle;
        }
        return available;
    }

    /// <summary>How many lines a paragraph takes; very many when that splits a word or phrase.</summary>
    private int CountLines(int start, float available, bool keepsPhrases)
    {
        var before = lines.Count;
        BreakParagraph(start, available, keepsPhrases);
        var added = lines.Count - before;
        lines.RemoveRange(before, added);
        var isSplit = CutsWord;
        CutsWord = false;
        return isSplit ? int.MaxValue : added;
    }

    /// <summary>Adds a paragraph's lines and returns where the next one starts.</summary>
    private int? BreakParagraph(int start, float available, bool keepsPhrases)
    {
        var last = start;
        var width = 0f;
        for (var i = start; i < count; i++)
        {
            ref readonly var character = ref glyphs[i];
            if (!character.IsSpace && width + character.Advance > available && i > start)
            {
                CutsWord |= last <= start;
                i = last > start ? last : i;
                End(i);
            }
            width += glyphs[i].Advance;
            if (glyphs[i].Break == TextBreak.Always)
            {
                End(i + 1);
                return i + 1;
            }
            if (glyphs[i].Break == TextBreak.After || (glyphs[i].Break == TextBreak.WithinPhrase && !keepsPhrases))
                last = i + 1;
        }
        End(count);
        return null;

        void End(int end)
        {
            lines.Add((start, end, Length(start, end)));
            start = end;
            last = end;
            width = 0;
        }
    }

    private void Add(int character, ReadOnlySpan<char> rest)
    {
        if (character == '…')
        {
            for (var i = 0; i < 3; i++)
            {
                Add('.', i < 2 ? "." : rest); // the typeface's own ellipsis is too high and wide
                glyphs[count - 1].IsSameCharacter = i > 0;
            }
            return;
        }
        if (character is '\r' or TextTags.WordJoiner)
            return;
        if (character == '\n')
        {
            Add(new TextGlyph { IsSpace = true, Break = TextBreak.Always });
            return;
        }
        var font = fonts.Find(character, tags.Bold);
        var next =
            Rune.DecodeFromUtf16(rest, out var following, out _) == System.Buffers.OperationStatus.Done
                ? following.Value
                : ' ';
        Add(
            new TextGlyph
            {
                Font = font,
                Color = tags.Color,
                Advance = font.Advance,
                IsSpace = character is ' ' or 0x3000,
                Break = TextRules.Between(character, next),
            }
        );
    }

    private void Add(in TextGlyph character)
    {
        if (count == glyphs.Length)
            Array.Resize(ref glyphs, count * 2);
        glyphs[count++] = character;
    }

    // Trailing spaces do not count.
    private float Length(int start, int end)
    {
        while (end > start && glyphs[end - 1].IsSpace)
            end--;
        var length = 0f;
        for (var i = start; i < end; i++)
            length += glyphs[i].Advance;
        return length;
    }
}
