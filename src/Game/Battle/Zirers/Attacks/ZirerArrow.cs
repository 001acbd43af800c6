using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>
/// A pooled shot of a companion. It reports each monster that it touches, and its arrival at its aim; what a hit does
/// is up to whoever launched it.
/// </summary>
public sealed class ZirerArrow : Component
{
    private readonly List<Enemy> touched = [];

    [Wired]
    private SceneObject? look;

    [Wired]
    private Trail? trail;

    [Wired]
    private float radius = 0.1f;

    private ZirerFlight flight;
    private EnemyRef target;
    private Action<ZirerArrow, Enemy?> onHit = null!;
    private int hitsLeft;
    private float age;

    /// <summary>What a rolling castle adds to the speed of a shot.</summary>
    public static float CastleSpeed =>
        Battlefield.Instance.castle is { IsMoving: true } castle ? castle.CurrentSpeed : 0;

    public Zirer Owner { get; private set; } = null!;

    /// <summary>For the launcher's hit handler.</summary>
    public double Power { get; set; }

    /// <summary>Seconds for which it lies still and harmless before its flight.</summary>
    public float Delay { get; set; }

    /// <summary>Its first touch does not spend it: it strikes once more at its arrival.</summary>
    public bool FliesOn { get; set; }

    /// <summary>False for a shot that only its arrival sets off.</summary>
    public bool HitsOnTouch { get; set; }

    /// <summary>It has dealt its last hit, or has arrived.</summary>
    public bool IsSpent => hitsLeft == 0;

    /// <param name="hit">Gets the monster, or null at an arrival whose target is gone. Pass a static delegate.</param>
    /// <param name="hits">How many it deals before it is spent.</param>
    public void Launch(ZirerFlight way, Enemy? at, Action<ZirerArrow, Enemy?> hit, int hits = 1)
    {
        flight = way with { Speed = way.Speed + CastleSpeed };
        target = new EnemyRef(at);
        onHit = hit;
        hitsLeft = hits;
        age = -Delay;
        Object.Angle = (way.To - way.From).Angle();
        look?.SetActive(SettingPopup.IsOnZirerArrowEffect && flight.Seconds > 0);
    }

    /// <summary>Gives it back to the pool, without any effect.</summary>
    public void End() => FadingTrail.Return(Object, trail);

    public override void OnUpdate()
    {
        base.OnUpdate();
        age += Time.Delta;
        if (age < 0)
            return;
        var (from, to) = (Object.Position, flight.At(age));
        if (to != from)
            Object.Angle = (to - from).Angle();
        var hasArrived = age >= flight.Seconds && flight.Path != FlightPath.Pierce;
        if (HitsOnTouch)
            Touch(from, hasArrived ? flight.To : to);
        if (IsLive)
            Object.Position = to;
        if (hasArrived && hitsLeft > 0 && IsLive)
            Arrive();
        if ((IsSpent && !flight.LeavesView) || (age >= flight.Seconds && CameraController.HasLeftView(Object.Position)))
            End();
    }

    public override void OnDisable()
    {
        if (ZirerManager.HasInstance)
            ZirerManager.Instance.Arrows.Remove(this);
        base.OnDisable();
    }

    internal void Init(Zirer owner)
    {
        Owner = owner;
        Delay = 0;
        HitsOnTouch = true;
        FliesOn = false;
        touched.Clear();
        ZirerManager.Instance.Arrows.Add(this);
    }

    // It strikes where its edge meets a body, not where the frame ends: else an area would cover more in long frames.
    private void Touch(Vector2 from, Vector2 to)
    {
        using var found = ZirerTargets.Along(from, to, radius);
        while (hitsLeft > 0 && HitsOnTouch && IsLive && FirstContact(found.Enemies, from, to) is var (enemy, share))
        {
            touched.Add(enemy);
            if (FliesOn)
                HitsOnTouch = false;
            else
                hitsLeft--;
            var center = Vector2.Lerp(from, to, share);
            var toBody = enemy.AimPoint - center;
            Object.Position = center + toBody * Math.Min(1, radius / toBody.Length());
            onHit(this, enemy);
        }
    }

    /// <summary>Of several that it touches at once, the one at which it was aimed.</summary>
    private (Enemy Enemy, float Share)? FirstContact(List<Enemy> enemies, Vector2 from, Vector2 to)
    {
        (Enemy Enemy, float Share)? first = null;
        foreach (var enemy in enemies)
        {
            if (touched.Contains(enemy))
                continue;
            var share = ContactShare(enemy, from, to);
            if (first == null || share < first.Value.Share || (share == first.Value.Share && enemy == target.Living))
                first = (enemy, share);
        }
        return first;
    }

    /// <summary>The share of its way after which it begins to touch a body; 0 if it does so from the start.</summary>
    private float ContactShare(Enemy enemy, Vector2 from, Vector2 to)
    {
        var (way, offset) = (to - from, enemy.AimPoint - from);
        var (reach, along, length) = (radius + enemy.HitRadius, Vector2.Dot(offset, way), way.LengthSquared());
        var gap = offset.LengthSquared() - reach * reach;
        if (gap <= 0 || length == 0)
            return 0;
        return Math.Clamp((along - MathF.Sqrt(Math.Max(0, along * along - length * gap))) / length, 0, 1);
    }

    private void Arrive()
    {
        hitsLeft = 0;
        Object.Position = flight.To;
        onHit(this, target.Living);
    }
}
