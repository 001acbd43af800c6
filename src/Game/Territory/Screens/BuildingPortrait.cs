using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>A building in its landscape, with its rank and what this rank and the next one give.</summary>
public sealed class BuildingPortrait : Component
{
    [Wired]
    private Image landscape = null!;

    [Wired]
    private BuildingFigure figure = null!;

    [Wired]
    private Image rankBadge = null!;

    [Wired]
    private StatRow[] stat = null!;

    [Wired]
    private Image[] statIcon = null!;

    [Wired]
    private Particles confetti = null!;

    public void Show(Building building, BuildingStatLine[] stats)
    {
        landscape.Sprite = Sprites.Get($"region_{building.Region.ToString().ToLowerInvariant()}_scene");
        figure.Show(building);
        rankBadge.Show(BuildingFigure.RankBadge(building.Rank));
        for (var i = 0; i < stat.Length; i++)
        {
            stat[i].Object.Parent!.SetActive(i < stats.Length);
            if (i >= stats.Length)
                continue;
            var (icon, name, valueAt) = stats[i];
            statIcon[i].Sprite = Sprites.Get(icon);
            stat[i].Name.Text = name;
            stat[i].Show(valueAt(building.Rank), building.IsMax ? "" : valueAt(building.Rank + 1));
        }
    }

    /// <summary>The building springs up anew, as a page of a pop-up book does.</summary>
    public void Celebrate()
    {
        figure.Object.ScaleTo(Vector2.One, 0.45f, new TweenOptions(Ease.OutBack), new Vector2(1.1f, 0));
        rankBadge.Object.ScaleTo(1, 0.45f, new TweenOptions(Ease.OutBack), 2);
        confetti.Play();
        SoundManager.PlayInterface("SFX/BuildingSound");
        App.Current.Device.Vibrate(0.5f, 0.5f);
    }
}
