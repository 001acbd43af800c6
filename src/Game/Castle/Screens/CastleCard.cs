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

    /// <param name="isOwn">Shows the player's own castle, and marks what cannot rise any more.</param>
    /// <param name="risenFrom">Marks what the castle has gained since this level.</param>
    public void Show(int level, bool isOwn = false, int? risenFrom = null)
    {
        var (now, top) = (CastleLevels.Of(level), CastleLevels.Of(CastleDatabase.MaxLevel));
        var before = CastleLevels.Of(risenFrom ?? level);
        figure.Figure.Data = Skeletons.Get(isOwn ? CastleDatabase.Figure : CastleDatabase.LevelFigure(level));
        title.Text = Texts.Format("GradeLevel", level);
        var percent = CastleLevels.GetSumDurability(level);
        ShowRow(
            durability,
            percent == 0 ? "-" : NumberText.SignedPercent(percent),
            isMax: isOwn && now == top,
            hasRisen: now != before
        );
        ShowSlots(ranged, now.RangedSlots, before.RangedSlots, top.RangedSlots);
        ShowSlots(melee, now.MeleeSlots, before.MeleeSlots, top.MeleeSlots);

        void ShowSlots(StatRow row, int slots, int slotsBefore, int most) =>
            ShowRow(row, slots == 0 ? "-" : $"x{slots}", isMax: isOwn && slots == most, hasRisen: slots > slotsBefore);
    }

    private static void ShowRow(StatRow row, string value, bool isMax, bool hasRisen)
    {
        if (isMax)
            value += MaxMark;
        row.Show(hasRisen ? "" : value, value);
    }
}
