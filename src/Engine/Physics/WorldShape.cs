using System.Numerics;

namespace Engine;

/// <summary>A shape in world coordinates: a centre, the half axes of a box, and a radius around the box.</summary>
internal readonly struct WorldShape(Vector2 center, Vector2 along, Vector2 up, float radius)
{
    public readonly Vector2 Center = center;
    private readonly Vector2 along = along;
    private readonly Vector2 up = up;
    private readonly float radius = radius;

    public static WorldShape Of(Shape shape, Vector2 offset, in Matrix3x2 matrix)
    {
        var x = new Vector2(matrix.M11, matrix.M12);
        var y = new Vector2(matrix.M21, matrix.M22);
        var scale = MathF.Sqrt(Math.Max(x.LengthSquared(), y.LengthSquared()));
        return new WorldShape(
            Vector2.Transform(offset, matrix),
            x * shape.Half.X,
            y * shape.Half.Y,
            shape.Radius * scale
        );
    }

    /// <summary>The half size of its axis-aligned bounds.</summary>
    public Vector2 Extents => Vector2.Abs(along) + Vector2.Abs(up) + new Vector2(radius);

    public WorldShape MovedBy(Vector2 offset) => new(Center + offset, along, up, radius);

    public bool Overlaps(in WorldShape other)
    {
        var gap = other.Center - Center;
        var reach = radius + other.radius;
        if (along == Vector2.Zero && up == Vector2.Zero && other.along == Vector2.Zero && other.up == Vector2.Zero)
            return gap.LengthSquared() <= reach * reach;
        return IsNear(gap, [along, up, other.along, other.up], reach);
    }

    // Two boxes overlap when the offset between their centres lies inside their Minkowski sum, a polygon whose edges
    // are their axes sorted by direction. The radii allow that much distance from the polygon.
    private static bool IsNear(Vector2 gap, Span<Vector2> axes, float reach)
    {
        var count = 0;
        var corner = Vector2.Zero;
        foreach (var axis in axes)
        {
            if (axis == Vector2.Zero)
                continue;
            var upward = axis.Y < 0 || (axis.Y == 0 && axis.X < 0) ? -axis : axis;
            axes[count++] = upward;
            corner -= upward;
        }
        axes = axes[..count];
        axes.Sort(static (a, b) => Cross(b, a).CompareTo(0));
        var inside = true;
        for (var side = 0; side < count * 2; side++)
        {
            var offset = axes[side % count] * (side < count ? 2 : -2);
            var from = gap - corner;
            inside &= Cross(offset, from) > 0;
            var nearest = offset * Math.Clamp(Vector2.Dot(from, offset) / offset.LengthSquared(), 0, 1);
            if ((from - nearest).LengthSquared() <= reach * reach)
                return true;
            corner += offset;
        }
        return inside;
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
