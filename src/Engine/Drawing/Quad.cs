using System.Numerics;

namespace Engine;

/// <summary>Four corners, clockwise from the top left.</summary>
public readonly record struct Quad(Vector2 A, Vector2 B, Vector2 C, Vector2 D)
{
    public static Quad Of(Rect r) =>
        new(new(r.Left, r.Top), new(r.Right, r.Top), new(r.Right, r.Bottom), new(r.Left, r.Bottom));

    /// <summary>The corners of a transformed rectangle.</summary>
    public static Quad Of(Rect r, in Matrix3x2 matrix)
    {
        var x = new Vector2(matrix.M11, matrix.M12);
        var y = new Vector2(matrix.M21, matrix.M22);
        var left = x * r.Left + matrix.Translation;
        var right = x * r.Right + matrix.Translation;
        var bottom = y * r.Bottom;
        var top = y * r.Top;
        return new(left + top, right + top, right + bottom, left + bottom);
    }

    /// <summary>The corners of a transformed sprite whose pivot is at the origin.</summary>
    public static Quad Of(Sprite sprite, in Matrix3x2 matrix) => Of(sprite.Bounds, matrix);

    /// <summary>A sub-quad given in fractions of width and height, from the lower left.</summary>
    internal Quad Part(Rect part) =>
        new(At(part.Left, part.Top), At(part.Right, part.Top), At(part.Right, part.Bottom), At(part.Left, part.Bottom));

    private Vector2 At(float x, float y) => Vector2.Lerp(Vector2.Lerp(D, C, x), Vector2.Lerp(A, B, x), y);
}
