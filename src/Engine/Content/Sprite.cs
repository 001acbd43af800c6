using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A drawing, or a part of an atlas page. Sizes are in units of the drawing: reference pixels for the interface and
/// backdrops, units of its canvas for a part of a figure. In a world 100 of them are one unit.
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
    /// <summary>From a picture that was drawn while the game runs.</summary>
    public Sprite(string name, SKImage image, SKRectI source, Vector2 size, Vector2 pivot, Vector4 border = default)
        : this(name, new Page(image.Width, image.Height, () => image), source, size, pivot, border) { }

    static string INamed<Sprite>.Kind => "sprite";

    public string Name => name;
    public Vector2 Size => size;

    /// <summary>The point that stands on its object's place, from the lower left.</summary>
    public Vector2 Pivot => pivot;

    /// <summary>Its own rectangle, with the pivot at 0, 0.</summary>
    internal Rect Bounds => new(-pivot.X, -pivot.Y, size.X, size.Y);

    /// <summary>What nine-slice stretching leaves as it is: left, top, right, bottom.</summary>
    public Vector4 Border => border;

    /// <summary>Where its pixels lie. Sprites that are seen together share one, so that they can be drawn together.</summary>
    public Page Page => page;

    /// <summary>Its pixels on the page, from the top left.</summary>
    internal SKRectI Source => source;

    internal SKImage Image => page.Image;

    static Sprite? INamed<Sprite>.Find(string name) => Sprites.Get(name);

    /// <summary>A picture that came as a file; none when it is not one.</summary>
    public static Sprite? Decode(ReadOnlySpan<byte> image)
    {
        using var data = SKData.CreateCopy(image);
        if (SKImage.FromEncodedData(data)?.ToRasterImage(ensurePixelData: true) is not { } pixels)
            return null;
        var size = new Vector2(pixels.Width, pixels.Height);
        return new("", pixels, new(0, 0, pixels.Width, pixels.Height), size, size / 2);
    }
}
