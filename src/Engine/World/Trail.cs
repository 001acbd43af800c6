using System.Numerics;

namespace Engine;

/// <summary>
/// A fading trail behind its object. Points are recorded only when it is drawn, so it costs nothing while unseen.
/// </summary>
public sealed class Trail : Visual
{
    /// <summary>More points than this do not look any smoother.</summary>
    private const int MaxPoints = 24;

    private List<(Vector2 Place, double Since)> points = [];

    /// <summary>The lifetime of each point.</summary>
    public float Seconds { get; set; } = 0.3f;

    public float Width { get; set; } = 0.1f;

    /// <summary>The width at the far end.</summary>
    public float EndWidth { get; set; }

    /// <summary>The colour at the far end.</summary>
    public Color End { get; set; } = new(1, 1, 1, 0);

    /// <summary>Nothing of it is left, or nobody has seen it yet.</summary>
    public bool IsEmpty => points.Count == 0;

    public override Rect Bounds => new(-Width / 2, -Width / 2, Width, Width);

    public void Clear() => points.Clear();

    /// <summary>Becomes the end of another trail, which starts anew. It fades where it is.</summary>
    public void TakeOver(Trail other)
    {
        (points, other.points) = (other.points, points);
        other.Clear();
        (Seconds, Width, EndWidth) = (other.Seconds, other.Width, other.EndWidth);
        (Color, End, Order) = (other.Color, other.End, other.Order);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Clear();
    }

    internal override bool IsIn(Rect view)
    {
        RemoveExpired(Now);
        var min = Object.Position;
        var max = Object.Position;
        foreach (var (place, _) in points)
        {
            min = Vector2.Min(min, place);
            max = Vector2.Max(max, place);
        }
        var half = new Vector2(Width / 2);
        return Rect.Between(min - half, max + half).Overlaps(view);
    }

    protected internal override void Draw(Painter painter)
    {
        var now = Now;
        RemoveExpired(now);
        Record(Object.Position, now);
        var strip = new StripBuilder(painter, Look);
        for (var i = points.Count - 1; i >= 0; i--)
        {
            var age = (float)((now - points[i].Since) / Seconds);
            strip.To(points[i].Place, float.Lerp(Width, EndWidth, age), Color.Lerp(Color, End, age));
        }
        strip.End();
    }

    // The last point moves with the object, and starts to age when the object stops.
    private void Record(Vector2 place, double now)
    {
        if (points.Count > 0 && points[^1].Place == place)
            return;
        if (points.Count > 1 && points[^1].Since - points[^2].Since < Seconds / MaxPoints)
            points[^1] = (place, now);
        else
            points.Add((place, now));
    }

    private void RemoveExpired(double now)
    {
        var old = 0;
        while (old < points.Count && now - points[old].Since >= Seconds)
            old++;
        if (old > 0)
            points.RemoveRange(0, old);
    }
}
