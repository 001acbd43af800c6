using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A drawing, or a part of an atlas page. Sizes are in reference pixels, 100 of them are one world unit.</summary>
public sealed class Sprite(string name, SKImage image, SKRectI source, Vector2 size, Vector2 pivot, Vector4 border = default)
{
    public string Name => name;
    public Vector2 Size => size;

    /// <summary>The point that stands on its object's place, from the lower left.</summary>
    public Vector2 Pivot => pivot;

    /// <summary>What nine-slice stretching leaves as it is: left, top, right, bottom.</summary>
    public Vector4 Border => border;

    internal SKImage Image => image;

    /// <summary>Its pixels on the page, from the top left.</summary>
    internal SKRectI Source => source;
}
