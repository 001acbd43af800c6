using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Draws in the coordinates of one world or canvas. Quads are batched; every other call flushes the batch first.
/// </summary>
public sealed partial class Painter : IDisposable
{
    /// <summary>How much of the pages that were loaded ahead a frame may upload.</summary>
    private const long MaxUploadBytes = 4L << 20;

    /// <summary>
    /// How many render passes a software driver has under way at most. It keeps the textures of a finished pass until
    /// another one takes its slot, so empty passes are needed to free released pages.
    /// </summary>
    private const int MaxRenderPasses = 8;

    private static readonly Quad Pixel = new(Vector2.Zero, Vector2.UnitX, Vector2.One, Vector2.UnitY);

    private readonly PagePaintCache paints = new();
    private readonly QuadBatch batch;
    private readonly RenderTarget emptyPass = new();
    private SKCanvas canvas;

    public Painter(SKCanvas canvas)
    {
        this.canvas = canvas;
        batch = new(paints) { Canvas = canvas };
    }

    /// <summary>
    /// The canvas for direct drawing. Reading it flushes the batch, so read it again after drawing quads.
    /// </summary>
    public SKCanvas Canvas
    {
        get
        {
            batch.Flush();
            return canvas;
        }
    }

    /// <summary>Multiplies the alpha of everything drawn; groups set it.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>How many times pages are halved.</summary>
    internal int TextureLevel
    {
        set => paints.Level = value;
    }

    /// <summary>Draws a sprite at its own size, with its pivot at the matrix's origin.</summary>
    public void Quad(Sprite sprite, in Matrix3x2 matrix, in Look look) =>
        Quad(sprite, Engine.Quad.Of(sprite, matrix), look);

    /// <summary>Draws a whole sprite between four corners.</summary>
    public void Quad(Sprite sprite, in Quad to, in Look look)
    {
        var source = sprite.Source;
        Add(
            sprite.Page,
            to,
            new Vector2(source.Left, source.Top),
            new Vector2(source.Right, source.Bottom),
            look,
            look.Color
        );
    }

    /// <summary>Draws a region of a sprite. Region coordinates run from 0, 0 at the lower left to 1, 1.</summary>
    public void Quad(Sprite sprite, in Quad to, in Quad part, in Look look)
    {
        var code = look.Code;
        batch.Next(sprite.Page, code != default, out var corners, out var parts, out var tints);
        corners[0] = to.A;
        corners[1] = to.B;
        corners[2] = to.C;
        corners[3] = to.D;
        var source = sprite.Source;
        var origin = new Vector2(source.Left, source.Bottom) + code;
        var size = new Vector2(source.Width, -source.Height);
        parts[0] = origin + part.A * size;
        parts[1] = origin + part.B * size;
        parts[2] = origin + part.C * size;
        parts[3] = origin + part.D * size;
        tints.Fill(Tint(look.Color));
    }

    /// <summary>Draws a quad of one colour, or of one that changes from its left side to its right one.</summary>
    public void Plain(in Quad to, in Look look, Color? end = null)
    {
        var page = batch.Page is { White.Width: > 0 } open ? open : paints.Blank;
        var middle = new Vector2(page.White.MidX, page.White.MidY);
        Add(page, to, middle, middle, look, end ?? look.Color);
    }

    /// <summary>Draws a line segment from its left to its right end, with soft upper and lower edges.</summary>
    public void Band(in Quad to, in Look look, in Color end)
    {
        var page = SoftPage;
        Add(
            page,
            to,
            new Vector2(page.Soft.MidX, page.Soft.Top),
            new Vector2(page.Soft.MidX, page.Soft.Bottom),
            look,
            end
        );
    }

    /// <summary>Draws a soft round spot.</summary>
    public void Spot(in Quad to, in Look look)
    {
        var page = SoftPage;
        Add(
            page,
            to,
            new Vector2(page.Soft.Left, page.Soft.Top),
            new Vector2(page.Soft.Right, page.Soft.Bottom),
            look,
            look.Color
        );
    }

    public void Dispose()
    {
        emptyPass.Dispose();
        paints.Dispose();
        DisposePaints();
    }

    /// <summary>Redirects drawing to another canvas and returns the previous one.</summary>
    internal SKCanvas SwitchCanvas(SKCanvas to)
    {
        var before = canvas;
        batch.Flush();
        batch.Canvas = canvas = to;
        return before;
    }

    /// <summary>
    /// Gives back the video memory of released pages. It would be kept for a while, and the next pages come on top of it.
    /// </summary>
    internal void FreeReleasedPages()
    {
        if (!paints.DropReleased() || canvas.Context is not GRContext gpu)
            return;
        gpu.PurgeUnlockedResources(scratchResourcesOnly: true);
        for (var i = 0; i < MaxRenderPasses; i++)
        {
            gpu.Flush(submit: true);
            emptyPass.Prepare(canvas, 1, 1).Clear();
        }
    }

    /// <summary>
    /// Uploads pages that were loaded ahead, one large or a few small ones, by a transparent pixel each. Otherwise the
    /// frame that shows a new screen would upload all of its pages.
    /// </summary>
    internal void UploadNext(IReadOnlyList<Page> pages)
    {
        if (canvas.Context == null)
            return;
        var bytes = 0L;
        for (var i = 0; i < pages.Count; i++)
        {
            var page = pages[i];
            if (!page.IsReady || IsUploaded(page) || (bytes > 0 && bytes + page.Bytes > MaxUploadBytes))
                continue;
            Add(page, Pixel, default, default, new Look(), default);
            bytes += page.Bytes;
        }
        batch.Flush();
    }

    internal bool IsUploaded(Page page) => paints.Contains(page);

    internal void Flush() => batch.Flush();

    private Page SoftPage => batch.Page is { Soft.Width: > 0 } open ? open : paints.Blank;

    private void Add(Page page, in Quad to, Vector2 from, Vector2 until, in Look look, in Color right)
    {
        var code = look.Code;
        batch.Next(page, code != default, out var corners, out var parts, out var tints);
        corners[0] = to.A;
        corners[1] = to.B;
        corners[2] = to.C;
        corners[3] = to.D;
        from += code;
        until += code;
        parts[0] = from;
        parts[1] = new Vector2(until.X, from.Y);
        parts[2] = until;
        parts[3] = new Vector2(from.X, until.Y);
        tints[0] = tints[3] = Tint(look.Color);
        tints[1] = tints[2] = right == look.Color ? tints[0] : Tint(right);
    }

    private uint Tint(in Color color)
    {
        var parts =
            Vector4.Clamp(new Vector4(color.R, color.G, color.B, color.A * Alpha), Vector4.Zero, Vector4.One) * 255
            + new Vector4(0.5f);
        return (uint)parts.W << 24 | (uint)parts.X << 16 | (uint)parts.Y << 8 | (uint)parts.Z;
    }
}
