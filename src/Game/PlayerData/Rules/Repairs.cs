namespace Game;

// Migrations of values saved by earlier versions. They run whenever the game scene loads, and are idempotent.
public sealed partial class DB_PlayerGameData
{
    /// <summary>
    /// What <see cref="MigrateGradedStonesToUnified"/> turned into castle stones in this run, for the player's notice.
    /// </summary>
    public long pendingStoneConvertCastle { get; set; }

    /// <summary>The beyond stones from the same migration.</summary>
    public long pendingStoneConvertBeyond { get; set; }

    /// <summary>Converts the graded stones of earlier versions to ungraded ones.</summary>
    public void MigrateGradedStonesToUnified()
    {
        pendingStoneConvertCastle += Unify(forgeStone, castleStone);
        pendingStoneConvertBeyond += Unify(limitStone, beyondStone);

        static long Unify(DB_PrefInt[] graded, DB_PrefInt unified)
        {
            long sum = 0;
            foreach (var (stones, worth) in graded.Zip(StoneGradeRatio).Where(grade => grade.First.Value > 0))
            {
                var gain = (long)stones.Value * worth;
                Add(unified, gain);
                stones.Value = 0;
                sum += gain;
            }
            return sum;
        }
    }

    /// <summary>VIP players get the frames of their tier, and wear the best when they wear none.</summary>
    public void MigrateVipProfileFrame()
    {
        var tier = vipTier.Value;
        if (tier < 1)
            return;
        GrantVipProfileFrames(tier);
        if (equippedProfileFrameKey.Value == 0)
            equippedProfileFrameKey.Value = GetVipProfileFrameKey(tier);
    }

    private static void Add(IDBPrefNumber cell, long amount) => cell.Value += amount;
}
