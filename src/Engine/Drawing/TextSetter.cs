using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>What a text needs beside its words.</summary>
internal readonly record struct TextStyle(bool Rich, bool Bold, string Icons);

/// <summary>Turns text into glyphs in lines. The game has one, so that labels keep no more than what they draw.</summary>
internal sealed class TextSetter
{
    /// <summary>Height of a capital letter, and of pictures in the text, as parts of the font size.</summary>
    private const float Capitals = 0.72f,
        IconHeight = 1.3f;

    private readonly Fonts fonts = App.Current.Shared<Fonts>();
    private readonly List<(int Start, int End, float Width)> lines = [];
    private readonly TextTags tags = new();
    private TextSign[] signs = new TextSign[64];
    private int count;

    public int Lines => lines.Count;

    /// <summary>Whether the last <see cref="Break"/> met a word that was longer than its line.</summary>
    public bool CutsWord { get; private set; }

    /// <summary>The length of what cannot be parted without cutting a word.</summary>
    public float LongestWord
    {
        get
        {
            var (length, longest) = (0f, 0f);
            for (var i = 0; i < count; i++)
            {
                if (!signs[i].IsSpace)
                    longest = Math.Max(longest, length += signs[i].Advance);
                if (signs[i].Break != TextBreak.Within)
                    length = 0;
            }
            return longest;
        }
    }

    /// <summary>Takes a text in, to be broken into lines and written after that.</summary>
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
                        new TextSign
                        {
                            Icon = icon,
                            Color = tags.Color,
                            Advance = icon.Size.X / icon.Size.Y * IconHeight,
                            Break = TextBreak.After,
                        }
                    );
                continue;
            }
            Rune.DecodeFromUtf16(text, out var sign, out var used);
            text = text[used..];
            Add(sign.Value, text);
        }
    }

    /// <summary>Breaks what was read into lines, and gives the length of the longest. Both are parts of the font size.</summary>
    public float Break(float room)
    {
        lines.Clear();
        CutsWord = false;
        var (start, last, width, longest) = (0, 0, 0f, 0f);
        for (var i = 0; i < count; i++)
        {
            ref readonly var sign = ref signs[i];
            if (!sign.IsSpace && width + sign.Advance > room && i > start)
            {
                CutsWord |= last <= start;
                i = last > start ? last : i;
                End(i);
            }
            width += signs[i].Advance;
            if (signs[i].Break == TextBreak.Always)
                End(i + 1);
            else if (signs[i].Break == TextBreak.After)
                last = i + 1;
        }
        End(count);
        return longest;

        void End(int end)
        {
            var length = Length(start, end);
            lines.Add((start, end, length));
            (start, last, width, longest) = (end, end, 0, Math.Max(longest, length));
        }
    }

    /// <summary>Leaves out signs at the end or in the middle, for dots, until one line fits.</summary>
    public void Shorten(float room, bool inMiddle)
    {
        var length = Length(0, count);
        if (length <= room)
            return;
        var font = fonts.Find('.', false);
        var (from, to) = inMiddle ? (count / 2, count / 2) : (count, count);
        for (var middle = from; length + 3 * font.Advance > room && (from > 0 || to < count); )
        {
            var behind = to < count && (from == 0 || to - middle < middle - from);
            length -= signs[behind ? to++ : --from].Advance;
        }
        var color = signs[Math.Max(0, from - 1)].Color;
        var rest = signs.AsSpan(to, count - to).ToArray();
        count = from;
        for (var i = 0; i < 3; i++)
            Add(
                new TextSign
                {
                    Font = font,
                    Color = color,
                    Advance = font.Advance,
                }
            );
        foreach (var sign in rest)
            Add(sign);
    }

    /// <summary>Writes the lines into a room, measured from its upper left corner. The shares say where they lie in it.</summary>
    public void Write(TextBlock into, float size, float lineHeight, Vector2 room, Vector2 share)
    {
        into.Clear();
        var top = (lines.Count * lineHeight - room.Y) * (1 - share.Y);
        var (left, right) = (float.MaxValue, float.MinValue);
        for (var line = 0; line < lines.Count; line++)
        {
            var (start, end, width) = lines[line];
            var middle = top - (line + 0.5f) * lineHeight;
            var x = (room.X - width * size) * share.X;
            (left, right) = (Math.Min(left, x), Math.Max(right, x + width * size));
            var continues = false;
            for (var i = start; i < end; i++)
            {
                ref readonly var sign = ref signs[i];
                var advance = sign.Advance * size;
                into.Stops?.Add(new Vector2(x, middle));
                if (sign.Icon is { } icon)
                    into.Icons.Add(
                        new TextIcon(icon, new Rect(x, middle - size * IconHeight / 2, advance, size * IconHeight))
                    );
                else if (sign.Font.Face is { } face)
                    Write(into, sign, face, size, new Vector2(x, middle - size * Capitals / 2), continues);
                continues = sign.Icon == null && sign.Font.Accent == null;
                x += advance;
            }
            if (line == lines.Count - 1)
                into.Stops?.Add(new Vector2(x, middle));
        }
        into.Bounds = new Rect(left, top - lines.Count * lineHeight, right - left, lines.Count * lineHeight);
    }

    private static void Write(TextBlock into, in TextSign sign, FontFace face, float size, Vector2 at, bool continues)
    {
        into.Add(face.At(size), sign.Color, at, sign.Font.Glyph, continues);
        if (sign.Font.Accent is { } accent)
            into.Add(face.At(size * accent.Size), sign.Color, at + accent.At * size, accent.Glyph, continues: false);
    }

    private void Add(int sign, ReadOnlySpan<char> rest)
    {
        if (sign == '…')
        {
            for (var i = 0; i < 3; i++)
                Add('.', i < 2 ? "." : rest); // the look's typeface has it high up and wide
            return;
        }
        if (sign is '\r' or TextTags.Quiet)
            return;
        if (sign == '\n')
        {
            Add(new TextSign { IsSpace = true, Break = TextBreak.Always });
            return;
        }
        var font = fonts.Find(sign, tags.Bold);
        var next =
            Rune.DecodeFromUtf16(rest, out var following, out _) == System.Buffers.OperationStatus.Done
                ? following.Value
                : ' ';
        Add(
            new TextSign
            {
                Font = font,
                Color = tags.Color,
                Advance = font.Advance,
                IsSpace = sign is ' ' or 0x3000,
                Break = TextRules.Between(sign, next),
            }
        );
    }

    private void Add(in TextSign sign)
    {
        if (count == signs.Length)
            Array.Resize(ref signs, count * 2);
        signs[count++] = sign;
    }

    // Spaces at the end of a line take no room.
    private float Length(int start, int end)
    {
        while (end > start && signs[end - 1].IsSpace)
            end--;
        var length = 0f;
        for (var i = start; i < end; i++)
            length += signs[i].Advance;
        return length;
    }
}
