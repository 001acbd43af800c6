/*
 * Transforms the local points to world coordinates and strings them into one strip, while the
 * bounds stay local and are padded by half the width.
 */
using System.Numerics;

namespace Engine;

/// <summary>A soft-edged line through its points.</summary>
public sealed class Line : Visual
{
    /// <summary>The points in local coordinates. They may be changed in place at any time.</summary>
    public Vector2[] Points { get; set; } = [];

    public float Width { get; set; } = 0.1f;

    public override Rect Bounds
    {
        get
        {
            // Without this exit the box would have no first point to grow from.
            if (Points.Length == 0)
                return default;
            var min = Points[0];
            var max = Points[0];
            foreach (var point in Points)
            {
                min = Vector2.Min(min, point);
                max = Vector2.Max(max, point);
            }
            var half = new Vector2(Width / 2);
            return Rect.Between(min - half, max + half);
        }
    }

    protected internal override void Draw(Painter painter)
    {
        if (Width <= 0)
            return;
        ref readonly var matrix = ref Object.Matrix;
        var width = Width * MathF.Sqrt(MathF.Abs(matrix.GetDeterminant()));
        var strip = new StripBuilder(painter, Look);
        foreach (var point in Points)
            strip.To(Vector2.Transform(point, matrix), width, Color);
        strip.End();
    }
}
