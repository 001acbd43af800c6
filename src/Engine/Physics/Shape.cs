using System.Numerics;

namespace Engine;

/// <summary>A box of the given half size with round corners of the given radius around it.</summary>
public readonly record struct Shape(Vector2 Half, float Radius)
{
    public static Shape Circle(float radius) => new(Vector2.Zero, radius);
    public static Shape Box(float width, float height) => new(new Vector2(width, height) / 2, 0);

    /// <summary>Round at its short ends.</summary>
    public static Shape Capsule(float width, float height)
    {
        var radius = Math.Min(width, height) / 2;
        return new Shape(new Vector2(width, height) / 2 - new Vector2(radius), radius);
    }
}
