/*
 * Follows the castle's health every frame. The image lags behind and sways by one unit, while the
 * two labels show the true value at once, rounded down. fullY, taken in OnWake, is the height at
 * full health, from which the image sinks.
 */
using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The castle's health: red paper that sinks in its shield.</summary>
public sealed class CastleGauge : Component
{
    private const float SinkDepth = 88;
    private const float SinkPerSecond = 5;

    [Wired]
    private Box hpFrontImg = null!;

    [Wired]
    private Label hp_text = null!,
        hp_text_percent = null!;

    private float fullY;
    private float shownShare = 1;

    public override void OnWake()
    {
        base.OnWake();
        fullY = hpFrontImg.Place.Y;
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        var castle = Battlefield.Instance.castle.Entity;
        var sway = (float)Math.Sin(Time.RealNow * 1.7);
        // The cap keeps a long frame from overshooting the target.
        shownShare = float.Lerp(shownShare, castle.HealthShare, MathF.Min(1, SinkPerSecond * Time.RealDelta));
        // At half health the image lies 44 lower.
        hpFrontImg.Place = new Vector2(0, fullY - SinkDepth * (1 - shownShare) + sway);
        hp_text.Short(Math.Floor(castle.Stats.hp));
        hp_text_percent.Number("{0:0}%", MathF.Floor(castle.HealthShare * 100));
    }
}
