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

    /// <param name="risenFrom">Marks what the castle has gained since this level.</param>
    public void Show(int level, string? figureName = null, int? risenFrom = null)
    {
        var (now, top) = (CastleLevels.Of(level), CastleLevels.Of(CastleDatabase.MaxLevel));
        var before = CastleLevels.Of(risenFrom ?? level);
        figure.Figure.Data = Skeletons.Get(figureName ?? CastleDatabase.LevelFigure(level));
        title.Text = Texts.Format("GradeLevel", level);
        var percent = CastleLevels.GetSumDurability(level);
        ShowRow(durability, percent == 0 ? "-" : $"+{percent}%", isMax: now == top, hasRisen: now != before);
        ShowSlots(ranged, now.RangedSlots, before.RangedSlots, top.RangedSlots);
        ShowSlots(melee, now.MeleeSlots, before.MeleeSlots, top.MeleeSlots);
    }

    private static void ShowSlots(StatRow row, int now, int before, int most) =>
        ShowRow(row, now == 0 ? "-" : $"x{now}", isMax: now == most, hasRisen: now > before);

    private static void ShowRow(StatRow row, string value, bool isMax, bool hasRisen)
    {
        if (isMax)
            value += MaxMark;
        row.Show(hasRisen ? "" : value, value);
    }
}
