using System.Numerics;

namespace Engine;

/// <summary>The way its object came, fading. It is recorded whenever it is drawn, so it costs nothing unseen.</summary>
public sealed class Trail : Visual
{
    /// <summary>More knots than this show no rounder way.</summary>
    private const int Knots = 24;

    private readonly List<(Vector2 Place, double Since)> way = [];

    /// <summary>How long a place of the way stays.</summary>
    public float Seconds { get; set; } = 0.3f;

    public float Width { get; set; } = 0.1f;

    /// <summary>The width at the far end.</summary>
    public float EndWidth { get; set; }

    /// <summary>The colour at the far end.</summary>
    public Color End { get; set; } = new(1, 1, 1, 0);

    public override Rect Bounds => new(-Width / 2, -Width / 2, Width, Width);

    public void Clear() => way.Clear();

    public override void OnEnable()
    {
        base.OnEnable();
        Clear();
    }

    internal override bool IsIn(Rect view)
    {
        Forget(Now);
        var (min, max) = (Object.Position, Object.Position);
        foreach (var (place, _) in way)
            (min, max) = (Vector2.Min(min, place), Vector2.Max(max, place));
        var half = new Vector2(Width / 2);
        return Rect.Between(min - half, max + half).Overlaps(view);
    }

    protected internal override void Draw(Painter painter)
    {
        var now = Now;
        Forget(now);
        Record(Object.Position, now);
        var band = new Band(painter, Look);
        for (var i = way.Count - 1; i >= 0; i--)
        {
            var age = (float)((now - way[i].Since) / Seconds);
            band.To(way[i].Place, float.Lerp(Width, EndWidth, age), Color.Lerp(Color, End, age));
        }
        band.End();
    }

    // The last knot goes along with the object and begins to age where that stops.
    private void Record(Vector2 place, double now)
    {
        if (way.Count > 0 && way[^1].Place == place)
            return;
        if (way.Count > 1 && way[^1].Since - way[^2].Since < Seconds / Knots)
            way[^1] = (place, now);
        else
            way.Add((place, now));
    }

    private void Forget(double now)
    {
        var old = 0;
        while (old < way.Count && now - way[old].Since >= Seconds)
            old++;
        if (old > 0)
            way.RemoveRange(0, old);
    }
}
