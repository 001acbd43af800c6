/*
 * Adds up what the castle gives to the player's stats. SumStat goes through four sources in turn:
 * the durability of the castle level, the pieces, the reinforcements and the owned skins. All of
 * them add to what the given PlayerStats already holds.
 */
namespace Game;

/// <summary>The castle's level, pieces, reinforcement and owned skins.</summary>
public sealed class CastleStats : PStatCalculator
{
    public override void SumStat(PlayerStats stats)
    {
        stats.AddPercent(StatString.MaxHp, CastleLevels.GetSumDurability(CastleDatabase.CurLevel));
        foreach (var piece in CastlePiece.All)
            AddPiece(stats, piece);
        foreach (var row in CastleReinforcement.All)
        {
            var stat = stats.GetStat<MainStat>(row.Stat);
            // A percent row is scaled to a fraction: level 5 at 2 per level adds 0.1 to
            // UpgradesMult, whereas a flat row adds 10 to Upgrades.
            if (row.IsPercent)
                stat.UpgradesMult += row.Level * row.PerLevel * 0.01;
            else
                stat.Upgrades += row.Level * row.PerLevel;
        }
        var skins = CastleSkins.All;
        for (var i = 0; i < skins.Count; i++)
        {
            if (CastleSkins.IsOwned(i))
                stats.AddPercent(skins[i].Stat, skins[i].Percent);
        }
    }

    private static void AddPiece(PlayerStats stats, CastlePiece piece)
    {
        // At level 0 a piece gives nothing, not even a rank bonus.
        if (piece.Level <= 0)
            return;
        var keys = piece.Info.Stats;
        for (var i = 0; i < keys.Length; i++)
        {
            var total = piece.EnhanceStat(i, piece.Level) + piece.RankUpBonus(i, piece.Rank);
            if (keys[i] == StatString.DPenetration) // in points
                stats.GetStat(keys[i]).Modifier += total;
            else
                stats.AddPercent(keys[i], total);
        }
    }
}
