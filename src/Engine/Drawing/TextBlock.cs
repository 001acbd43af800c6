using System.Numerics;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>Adjacent glyphs of one font and colour on one line. A null colour means the label's colour.</summary>
internal record struct TextRun(SKFont Font, Color? Color, Vector2 At, int Start, int Count);

/// <summary>An inline sprite in a text.</summary>
internal record struct TextIcon(Sprite Sprite, Rect To);

/// <summary>
/// Laid-out text. The origin is the upper left of its area and y is up. Its arrays are reused when the text changes.
/// </summary>
internal sealed class TextBlock
{
    /// <summary>
    /// Text counts as static after this many unchanged draws. A counter of tenths of a second never gets there.
    /// </summary>
    private const int DrawsUntilStatic = 30;

    private readonly List<SKTextBlob> blobs = [];
    private ushort[] glyphs = new ushort[16];
    private int glyphCount;
    private int unchangedDraws;

    public List<TextRun> Runs { get; } = [];
    public List<TextIcon> Icons { get; } = [];
    public ReadOnlySpan<ushort> Glyphs => glyphs.AsSpan(0, glyphCount);

    /// <summary>
    /// The caret positions: before each character and after the last, at mid-line. Null unless the text is editable.
    /// </summary>
    public List<Vector2>? CaretPositions { get; set; }

    /// <summary>What the text covers.</summary>
    public Rect Bounds { get; set; }

    /// <summary>
    /// The runs as text blobs once the text is static, else empty. Blobs allocate, but draw in two thirds of the time.
    /// </summary>
    public List<SKTextBlob> Blobs
    {
        get
        {
            if (++unchangedDraws != DrawsUntilStatic)
                return blobs;
            foreach (var run in Runs)
            {
                var bytes = MemoryMarshal.AsBytes(glyphs.AsSpan(run.Start, run.Count));
                blobs.Add(
                    SKTextBlob.Create(bytes, SKTextEncoding.GlyphId, run.Font, new SKPoint(run.At.X, -run.At.Y))!
                );
            }
            return blobs;
        }
    }

    public void Clear()
    {
        unchangedDraws = 0;
        foreach (var run in blobs)
            run.Dispose();
        blobs.Clear();
        glyphCount = 0;
        Runs.Clear();
        Icons.Clear();
        CaretPositions?.Clear();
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
