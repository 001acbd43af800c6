using Engine;

namespace Game.Screens;

/// <summary>The castle at one level: its picture, durability and places for companions.</summary>
public sealed class CastleCard : Component
{
    private const string MaxMark = " <color=#FFD700>(MAX)</color>";

    [Wired]
    private SceneFigure figure = null!;

    [Wired]
    private Label title = null!;

    [Wired]
    private StatRow durability = null!,
        ranged = null!,
        melee = null!;

    public void Show(int level, string heading, int durabilityPercent, string? figureName = null)
    {
        var (row, top) = (CastleLevels.Of(level), CastleLevels.Of(CastleDatabase.MaxLevel));
        figure.Figure.Data = Skeletons.Get(figureName ?? CastleDatabase.LevelFigure(level));
        title.Text = heading;
        durability.Show(durabilityPercent == 0 ? "-" : $"+{durabilityPercent}%{(row == top ? MaxMark : "")}");
        ranged.Show(Slots(row.RangedSlots, top.RangedSlots));
        melee.Show(Slots(row.MeleeSlots, top.MeleeSlots));
    }

    private static string Slots(int count, int most) => count == 0 ? "-" : $"x{count}{(count == most ? MaxMark : "")}";
}
