using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// An image, usually a region of an atlas page. Sizes are in the drawing's units: reference pixels for interface and
/// backdrops, canvas units for parts of a figure. In a world, 100 of them are one unit.
/// </summary>
public sealed class Sprite(
    string name,
    Page page,
    SKRectI source,
    Vector2 size,
    Vector2 pivot,
    Vector4 border = default
) : INamed<Sprite>
{
    /// <summary>Wraps an image that was created at run time.</summary>
    public Sprite(string name, SKImage image, SKRectI source, Vector2 size, Vector2 pivot, Vector4 border = default)
        : this(
            name,
            new Page(image.Width, image.Height, () => image) { IsIrreplaceable = true },
            source,
            size,
            pivot,
            border
        ) { }

    static string INamed<Sprite>.Kind => "sprite";

    public string Name => name;
    public Vector2 Size => size;

    /// <summary>The point placed at the object's position, measured from the lower left.</summary>
    public Vector2 Pivot => pivot;

    /// <summary>The sprite's rectangle, with the pivot at the origin.</summary>
    internal Rect Bounds => new(-pivot.X, -pivot.Y, size.X, size.Y);

    /// <summary>The same for a sprite that is drawn at another size.</summary>
    internal Rect BoundsAt(Vector2 drawn)
    {
        var start = -pivot / size * drawn;
        return new Rect(start.X, start.Y, drawn.X, drawn.Y);
    }

    /// <summary>The nine-slice border: left, top, right, bottom.</summary>
    public Vector4 Border => border;

    /// <summary>The page with its pixels. Sprites that appear together share a page, so that they batch.</summary>
    public Page Page => page;

    /// <summary>The sprite's region of the page, from the top left.</summary>
    internal SKRectI Source => source;

    internal SKImage Image => page.Image;

    static Sprite? INamed<Sprite>.Find(string name) => Sprites.Get(name);

    /// <summary>Its pixels as RGBA with straight alpha, for the operating system.</summary>
    public SKBitmap CopyPixels()
    {
        var copy = new SKBitmap(source.Width, source.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul);
        Image.ReadPixels(copy.Info, copy.GetPixels(), copy.RowBytes, source.Left, source.Top);
        return copy;
    }

    /// <summary>Decodes an image file. Null when the bytes are not an image.</summary>
    public static Sprite? Decode(ReadOnlySpan<byte> image)
    {
        using var data = SKData.CreateCopy(image);
        if (SKImage.FromEncodedData(data)?.ToRasterImage(ensurePixelData: true) is not { } pixels)
            return null;
        var size = new Vector2(pixels.Width, pixels.Height);
        return new("", pixels, new(0, 0, pixels.Width, pixels.Height), size, size / 2);
    }
}
