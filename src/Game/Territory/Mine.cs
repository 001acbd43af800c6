using System.Collections.Immutable;

namespace Game;

/// <summary>The mine digs diamonds by the server's clock, also while the game is closed, until it is full.</summary>
public static class Mine
{
    private const int SecondsPerHour = 3600;

    // csharpier-ignore
    private static readonly ImmutableArray<MineStatData> ByRank =
        [new(0, 0), new(20, 2), new(40, 3), new(60, 4), new(80, 6), new(100, 8), new(120, 10), new(150, 12)];

    public static Building Building => Building.Of(TerritoryBuildingType.Mine);
    public static MineStatData CurrentStat => GetStatDataByRank(Building.Rank);

    /// <summary>The time since the last claim, up to the capacity. A mine that was never emptied is full.</summary>
    public static long CollectedSeconds =>
        QVTime.Ins.IsServerTimeSynced
            ? Math.Clamp(QVTime.Ins.GetServerEpochTime() - Math.Max(LastClaim.Value, 0), 0, CapacitySeconds)
            : 0;

    public static int CapacitySeconds => CurrentStat.MaxTime * SecondsPerHour;
    public static int AccumulatedDiamonds => (int)(CollectedSeconds * CurrentStat.ProductionPerHour / SecondsPerHour);
    public static bool IsRewardFull => Building.IsBuilt && CollectedSeconds == CapacitySeconds;
    public static bool HasRewardForRedDot => CollectedSeconds >= SecondsPerHour;

    private static DB_PrefLong LastClaim => DB_PlayerGameData.Ins.lastMineClaimTimeUtc;

    public static MineStatData GetStatDataByRank(BuildingRank rank) => ByRank[(int)rank];

    /// <summary>Pays the whole diamonds that have been dug, and starts from nothing. Returns what was given.</summary>
    public static List<Reward> Claim()
    {
        var given = Rewards.Pay(new Reward(MoneyVisualType.Diamond, AccumulatedDiamonds), DiaGainSource.Mine);
        if (given.Count == 0)
            return given;
        LastClaim.Value = QVTime.Ins.GetServerEpochTime();
        QuestManager.Instance.ProgressQuest("ReceiveMineReward", 1);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryMineChange);
        return given;
    }
}

/// <param name="MaxTime">The hours after which the mine is full.</param>
public readonly record struct MineStatData(int ProductionPerHour, int MaxTime);

internal sealed class MineReminder() : ReminderSource(ReminderKind.MineFull)
{
    public override long SecondsLeft =>
        QVTime.Ins.IsServerTimeSynced ? Mine.CapacitySeconds - Mine.CollectedSeconds : 0;
}
