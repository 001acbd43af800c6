using Engine;

namespace Game.Battle;

/// <summary>The new battle power and how much it changed, for three seconds.</summary>
public sealed class PowerNote : Component
{
    private const float Stays = 3,
        Fades = 0.25f;
    private static readonly Color Gain = Color.Parse("#3fe05a"),
        Loss = Color.Parse("#ff6a5a");

    [Wired(".")]
    private Group group = null!;

    [Wired]
    private Label power = null!,
        change = null!;
    private Tween fade;

    public void Show(double now, double before)
    {
        power.Short(now);
        change.Short(Math.Abs(now - before), before: now >= before ? "+" : "-");
        change.Color = now >= before ? Gain : Loss;
        Object.SetActive(true);
        fade.Cancel();
        group.FadeTo(1, Fades, from: 0);
        fade = group.FadeTo(0, Fades, new TweenOptions(Delay: Stays, Done: () => Object.SetActive(false)));
    }
}
