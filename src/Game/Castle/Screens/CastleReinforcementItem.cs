/*
 * Describes one reinforcement for its row, whose button and price the base class handles. Values
 * are worked out as the level times the gain per level.
 */
using Engine;

namespace Game.Screens;

public sealed class CastleReinforcementItem : CastleTrackRow
{
    [Wired]
    private StatRow stat = null!;

    protected override CastleReinforcement Track => CastleReinforcement.All[Number];

    protected override void Describe()
    {
        var row = Track;
        // The inner wall raises the same stat, in points.
        stat.Name.Text = GameManager.GetStatName(row.Stat) + (row == CastleReinforcement.Core ? "(%)" : "");
        // Level 10 at 0.5 per level shows 5 and then 5.5. A due rank-up repeats the 5, since it
        // adds no level.
        stat.Show(At(row.Level), row.IsComplete ? Max : At(row.IsRankUpDue ? row.Level : row.Level + 1));

        string At(int level) => Format(row.PerLevel * level, row.IsPercent);
    }
}
