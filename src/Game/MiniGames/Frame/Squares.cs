using System.Numerics;

namespace Game;

public static class Squares
{
    /// <summary>The edges count.</summary>
    public static bool IsInSquare(this Vector2 point, Vector2 center, float size) =>
        Math.Abs(point.X - center.X) <= size / 2 && Math.Abs(point.Y - center.Y) <= size / 2;
}
