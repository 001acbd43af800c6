using Engine;

namespace Game.Screens;

/// <summary>One star of the constellation, with what it gives and the line to the star before it.</summary>
public sealed class GuardianStar : Component
{
    [Wired]
    private SceneObject lit = null!;

    [Wired]
    private Image statIcon = null!;

    [Wired]
    private Label gain = null!;

    [Wired]
    private Panel line = null!;

    public void Show(int level, bool isLit, GuardianStar? previous)
    {
        var (stat, amount) = Observatory.GainOf(level);
        lit.SetActive(isLit);
        gain.Text = Gain(stat, amount);
        statIcon.Sprite = Sprites.Get(
            stat switch
            {
                StatString.CriticalP => "stat_crit_rate",
                StatString.CriticalD => "stat_crit_damage",
                _ => "stat_move",
            }
        );
        line.Object.SetActive(previous != null);
        if (previous == null)
            return;
        var way = previous.Object.LocalPosition - Object.LocalPosition;
        line.Box.Size = line.Box.Size with { X = way.Length() - 2 * line.Box.Place.X };
        line.Object.Parent!.LocalAngle = way.Angle();
        line.Color = isLit ? Palette.Gold : Palette.SlateLightest;
    }

    public void Sparkle() => lit.ScaleTo(1, 0.3f, new TweenOptions(Ease.OutBack), 2.2f);

    internal static string Gain(StatString stat, double amount) =>
        stat == StatString.Dexterity ? $"+{NumberText.Full(amount)}" : NumberText.SignedPercent(amount * 100, 0);
}
