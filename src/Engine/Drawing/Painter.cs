using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Draws for one world or canvas, in its places. Quads join the open batch, everything else closes it first.</summary>
public sealed partial class Painter : IDisposable
{
    private readonly PageInks inks = new();
    private readonly QuadBatch batch;
    private SKCanvas canvas;

    public Painter(SKCanvas canvas)
    {
        this.canvas = canvas;
        batch = new(inks) { Canvas = canvas };
    }

    /// <summary>For calls of one's own. Asking for it draws the open batch, so ask anew after each quad.</summary>
    public SKCanvas Canvas
    {
        get
        {
            batch.Flush();
            return canvas;
        }
    }

    /// <summary>Fades all that is drawn, as groups do.</summary>
    public float Alpha { get; set; } = 1;

    /// <summary>How many times pages are halved.</summary>
    internal int TextureLevel
    {
        set => inks.Level = value;
    }

    /// <summary>Draw calls for quads since the start.</summary>
    internal int Calls => batch.Calls;

    /// <summary>A sprite in its own size, with its pivot at the matrix's origin.</summary>
    public void Quad(Sprite sprite, in Matrix3x2 matrix, in Look look) =>
        Quad(sprite, Engine.Quad.Of(sprite, matrix), look);

    /// <summary>A whole sprite between four places.</summary>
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

    /// <summary>A part of a mesh. Parts are those of the sprite, from 0, 0 at its lower left to 1, 1.</summary>
    public void Quad(Sprite sprite, in Quad to, in Quad part, in Look look)
    {
        var code = look.Code;
        batch.Next(sprite.Page, code != default, out var corners, out var parts, out var tints);
        (corners[0], corners[1], corners[2], corners[3]) = (to.A, to.B, to.C, to.D);
        var source = sprite.Source;
        var (origin, size) = (
            new Vector2(source.Left, source.Bottom) + code,
            new Vector2(source.Width, -source.Height)
        );
        (parts[0], parts[1], parts[2], parts[3]) = (
            origin + part.A * size,
            origin + part.B * size,
            origin + part.C * size,
            origin + part.D * size
        );
        tints.Fill(Tint(look.Color));
    }

    /// <summary>One colour between four places.</summary>
    public void Plain(in Quad to, in Look look)
    {
        var page = batch.Page is { White.Width: > 0 } open ? open : inks.Blank;
        var middle = new Vector2(page.White.MidX, page.White.MidY);
        Add(page, to, middle, middle, look, look.Color);
    }

    /// <summary>A piece of a line from its left to its right end, with soft edges above and below.</summary>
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

    /// <summary>A soft round spot.</summary>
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
        inks.Dispose();
        DisposePaints();
    }

    /// <summary>Goes on drawing elsewhere; returns the canvas before.</summary>
    internal SKCanvas Switch(SKCanvas to)
    {
        var before = canvas;
        batch.Flush();
        batch.Canvas = canvas = to;
        return before;
    }

    /// <summary>Ends a picture: all is drawn, and pages that gave their memory back are let go.</summary>
    internal void Finish()
    {
        batch.Flush();
        inks.Tidy();
    }

    internal void Flush() => batch.Flush();

    private Page SoftPage => batch.Page is { Soft.Width: > 0 } open ? open : inks.Blank;

    private void Add(Page page, in Quad to, Vector2 from, Vector2 until, in Look look, in Color right)
    {
        var code = look.Code;
        batch.Next(page, code != default, out var corners, out var parts, out var tints);
        (corners[0], corners[1], corners[2], corners[3]) = (to.A, to.B, to.C, to.D);
        from += code;
        until += code;
        (parts[0], parts[1], parts[2], parts[3]) = (
            from,
            new Vector2(until.X, from.Y),
            until,
            new Vector2(from.X, until.Y)
        );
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
