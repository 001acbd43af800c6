using System.Numerics;
using SkiaSharp;

namespace ContentBuilder;

/// <summary>The pixels of a source, and what the game has to know to place them.</summary>
/// <param name="Pixels">Premultiplied, ready for a page.</param>
/// <param name="Size">In units of the drawing.</param>
/// <param name="Pivot">In the same units, from the lower left. It lies outside where cropped rows held it.</param>
/// <param name="Border">Left, top, right, bottom.</param>
internal sealed record BakedSprite(SKBitmap Pixels, Vector2 Size, Vector2 Pivot, Vector4 Border)
{
    /// <summary>
    /// A unit of the drawing stays a unit of the sprite, however finely it is baked. So a figure's skeleton works in
    /// the units of the figure's canvas: a part stands with its pivot on its bone, and nothing but the figure as a
    /// whole is scaled. The box is rounded up to whole pixels at its right and lower side.
    /// </summary>
    public static BakedSprite From(SpriteSource source, DrawingCache cache)
    {
        var drawings = source.Layers.Select(l => cache.Drawing(l)).ToList();
        var first = drawings[0];
        var boxes = drawings
            .Zip(source.Layers, (d, l) => SKRect.Create(d.Box.Location + ((l.At ?? d.Pivot) - d.Pivot), d.Box.Size))
            .ToList();
        var box = source.Box ?? boxes.Aggregate(SKRect.Union);
        var zoom = (source.Width ?? box.Width) / box.Width;
        var scale = source.AtlasRule.Pixels * zoom;
        var pixels = new SKBitmap(
            Whole(box.Width * scale),
            Whole(box.Height * scale),
            SKColorType.Rgba8888,
            SKAlphaType.Premul
        );
        using (var canvas = new SKCanvas(pixels))
        {
            canvas.Scale(scale);
            foreach (var (layer, at) in source.Layers.Zip(boxes))
                canvas.DrawPicture(cache.Picture(layer), at.Location - box.Location);
        }
        var top = 0;
        if (source.AtlasRule.Crop)
            pixels = Rows(pixels, out top);

        var size = new Vector2(pixels.Width, pixels.Height) / scale;
        var pivot = drawings.Count == 1 && source.Box == null ? first.Pivot : new(box.MidX, box.MidY);
        var place = new Vector2(pivot.X - box.Left, size.Y + top / scale - (pivot.Y - box.Top));
        var border = new Vector4(first.Border.Left, first.Border.Top, first.Border.Right, first.Border.Bottom);
        return new(pixels, size * zoom, place * zoom, border * zoom);
    }

    private static int Whole(float length) => (int)MathF.Ceiling(length - 0.01f);

    private static SKBitmap Rows(SKBitmap all, out int top)
    {
        top = 0;
        var bottom = all.Height;
        while (top < bottom - 1 && IsEmpty(all, top))
            top++;
        while (bottom > top + 1 && IsEmpty(all, bottom - 1))
            bottom--;
        var part = new SKBitmap();
        all.ExtractSubset(part, new SKRectI(0, top, all.Width, bottom));
        return part;
    }

    private static bool IsEmpty(SKBitmap pixels, int row) =>
        !pixels.GetPixelSpan().Slice(row * pixels.RowBytes, pixels.RowBytes).ContainsAnyExcept((byte)0);
}
