using System.Numerics;

namespace Engine;

/// <summary>A shape where it stands: its middle, the half axes of its box, and the radius around that.</summary>
internal readonly struct Footprint(Vector2 middle, Vector2 along, Vector2 up, float radius)
{
    public readonly Vector2 Middle = middle;
    private readonly Vector2 along = along,
        up = up;
    private readonly float radius = radius;

    public static Footprint Of(Shape shape, Vector2 offset, in Matrix3x2 matrix)
    {
        var (x, y) = (new Vector2(matrix.M11, matrix.M12), new Vector2(matrix.M21, matrix.M22));
        var scale = MathF.Sqrt(Math.Max(x.LengthSquared(), y.LengthSquared()));
        return new Footprint(
            Vector2.Transform(offset, matrix),
            x * shape.Half.X,
            y * shape.Half.Y,
            shape.Radius * scale
        );
    }

    /// <summary>How far it reaches from its middle, sideways and upward.</summary>
    public Vector2 Reach => Vector2.Abs(along) + Vector2.Abs(up) + new Vector2(radius);

    public Footprint MovedBy(Vector2 way) => new(Middle + way, along, up, radius);

    public bool Overlaps(in Footprint other)
    {
        var gap = other.Middle - Middle;
        var reach = radius + other.radius;
        if (along == Vector2.Zero && up == Vector2.Zero && other.along == Vector2.Zero && other.up == Vector2.Zero)
            return gap.LengthSquared() <= reach * reach;
        return IsNear(gap, [along, up, other.along, other.up], reach);
    }

    // Two boxes overlap when the gap between their middles lies within the sum of both: a shape whose sides are
    // all their axes, in order of direction. Round corners allow a distance to it.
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
            var way = axes[side % count] * (side < count ? 2 : -2);
            var from = gap - corner;
            inside &= Cross(way, from) > 0;
            var nearest = way * Math.Clamp(Vector2.Dot(from, way) / way.LengthSquared(), 0, 1);
            if ((from - nearest).LengthSquared() <= reach * reach)
                return true;
            corner += way;
        }
        return inside;
    }

    private static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}
