using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>Neighbouring glyphs of one font and colour on one line. Without a colour they take that of the whole text.</summary>
internal record struct TextRun(SKFont Font, Color? Color, Vector2 At, int Start, int Count);

/// <summary>A picture within a text.</summary>
internal record struct TextIcon(Sprite Sprite, Rect To);

/// <summary>A text laid out: y is up, from the upper left corner of its room. Keeps its arrays when it is set anew.</summary>
internal sealed class TextBlock
{
    /// <summary>After so many pictures without a change a text is taken to stand still. Running tenths of a second never do.</summary>
    private const int Patience = 30;

    private readonly List<SKTextBlob> still = [];
    private ushort[] glyphs = new ushort[16];
    private int glyphCount,
        pictures;

    public List<TextRun> Runs { get; } = [];
    public List<TextIcon> Icons { get; } = [];
    public ReadOnlySpan<ushort> Glyphs => glyphs.AsSpan(0, glyphCount);

    /// <summary>Where a caret may stand: before each sign and behind the last, at the middle of its line. Only for text that is edited.</summary>
    public List<Vector2>? Stops { get; set; }

    /// <summary>What the text covers.</summary>
    public Rect Bounds { get; set; }

    /// <summary>Its runs as things of the drawing library, or nothing while it changes. They leave garbage, but draw in two thirds of the time.</summary>
    public List<SKTextBlob> Still
    {
        get
        {
            if (++pictures != Patience)
                return still;
            foreach (var run in Runs)
            {
                var bytes = MemoryMarshal.AsBytes(glyphs.AsSpan(run.Start, run.Count));
                still.Add(
                    SKTextBlob.Create(bytes, SKTextEncoding.GlyphId, run.Font, new SKPoint(run.At.X, -run.At.Y))!
                );
            }
            return still;
        }
    }

    public void Clear()
    {
        pictures = 0;
        foreach (var run in still)
            run.Dispose();
        still.Clear();
        glyphCount = 0;
        Runs.Clear();
        Icons.Clear();
        Stops?.Clear();
    }

    public void Add(SKFont font, Color? color, Vector2 at, ushort glyph, bool continues)
    {
        if (glyphCount == glyphs.Length)
            Array.Resize(ref glyphs, glyphCount * 2);
        glyphs[glyphCount++] = glyph;
        if (continues && Runs.Count > 0 && Runs[^1] is var last && last.Font == font && last.Color == color)
            Runs[^1] = last with { Count = last.Count + 1 };
        else
            Runs.Add(new TextRun(font, color, at, glyphCount - 1, 1));
    }
}
