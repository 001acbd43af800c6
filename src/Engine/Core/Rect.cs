using System.Numerics;

namespace Engine;

/// <summary>A rectangle by its lower left corner and its size; y is up.</summary>
public readonly record struct Rect(float X, float Y, float Width, float Height)
{
    public float Left => X;
    public float Bottom => Y;
    public float Right => X + Width;
    public float Top => Y + Height;
    public Vector2 Min => new(X, Y);
    public Vector2 Max => new(Right, Top);
    public Vector2 Size => new(Width, Height);
    public Vector2 Center => new(X + Width / 2, Y + Height / 2);

    public static Rect Between(Vector2 min, Vector2 max) => new(min.X, min.Y, max.X - min.X, max.Y - min.Y);

    public bool Contains(Vector2 at) => at.X >= X && at.X < Right && at.Y >= Y && at.Y < Top;

    public bool Overlaps(Rect other) => X < other.Right && other.X < Right && Y < other.Top && other.Y < Top;

    /// <summary>A sub-rectangle given in fractions of this one: 0, 0, 1, 1 is the whole.</summary>
    public Rect Part(Rect share) =>
        new(X + share.X * Width, Y + share.Y * Height, share.Width * Width, share.Height * Height);

    /// <summary>The intersection; it has no area when the rectangles do not overlap.</summary>
    public Rect Intersect(Rect other)
    {
        var min = Vector2.Max(Min, other.Min);
        return Between(min, Vector2.Max(min, Vector2.Min(Max, other.Max)));
    }

    /// <summary>The axis-aligned bounds of this rectangle after the transform.</summary>
    public Rect Transform(in Matrix3x2 matrix)
    {
        var middle = Vector2.Transform(Center, matrix);
        var half = Size / 2;
        var reach =
            Vector2.Abs(new Vector2(half.X * matrix.M11, half.X * matrix.M12))
            + Vector2.Abs(new Vector2(half.Y * matrix.M21, half.Y * matrix.M22));
        return Between(middle - reach, middle + reach);
    }
}
