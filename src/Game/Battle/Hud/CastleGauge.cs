using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The castle's health: red paper that sinks in its shield.</summary>
public sealed class CastleGauge : Component
{
    private const float Depth = 88,
        Speed = 5;

    [Wired]
    private Box hpFrontImg = null!;

    [Wired]
    private Label hp_text = null!,
        hp_text_percent = null!;
    private float home,
        share = 1,
        shown = 1,
        sway;
    private double most;

    public override void OnWake()
    {
        base.OnWake();
        home = hpFrontImg.Place.Y;
        GlobalEventModule.AddEvent(CastleEvent.HealthChanged, ShowCastle);
    }

    public void Show(float share, double most) => (this.share, this.most) = (Math.Clamp(share, 0, 1), most);

    public override void OnUpdate()
    {
        base.OnUpdate();
        sway += Time.RealDelta;
        shown += (share - shown) * MathF.Min(1, Speed * Time.RealDelta);
        hpFrontImg.Place = new Vector2(0, home - Depth * (1 - shown) + MathF.Sin(sway * 1.7f));
        hp_text.Short(most * shown);
        hp_text_percent.Number("{0:0}%", MathF.Round(shown * 100));
    }

    private void ShowCastle()
    {
        var stats = StatManager.Instance.Stats;
        Show((float)(stats.hp / stats.MaxHp), stats.MaxHp);
    }
}
