using Engine;

namespace Game;

/// <summary>A bracket of stages and what it pays each day. The brackets follow each other without a gap.</summary>
public sealed class RankingRewardData
{
    /// <summary>The bracket's last stage, counted from 0.</summary>
    public required int ToGlobal { get; init; }
    public required int Diamonds { get; init; }
    public required int Tickets { get; init; }

    public Reward[] Rewards =>
        [new(MoneyVisualType.Diamond, Diamonds), new(MoneyVisualType.ZirerSummonTicket, Tickets)];

    /// <summary>The bracket's first stage.</summary>
    public int FromGlobal =>
        StageRankRewards.Table.LastOrDefault(bracket => bracket.ToGlobal < ToGlobal) is { } before
            ? before.ToGlobal + 1
            : 0;

    /// <summary>Its first and its last stage: "8-1 – 8-25".</summary>
    public string Range => $"{Stages.Number(FromGlobal)} – {Stages.Number(ToGlobal)}";
}

/// <summary>The daily reward for the highest cleared stage.</summary>
public static class StageRankRewards
{
    public static IReadOnlyList<RankingRewardData> Table => Assets.Table<RankingRewardData>();
    public static bool IsClaimed => Data.hasDailyRankReward.Value != 0;

    /// <summary>Null while no stage is cleared.</summary>
    public static RankingRewardData? Own =>
        Data.clearStage.Value is >= 0 and var stage ? Table.FirstOrDefault(bracket => stage <= bracket.ToGlobal) : null;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>Returns what was given.</summary>
    public static List<Reward> Claim()
    {
        if (IsClaimed || Own is not { } bracket)
            return [];
        Data.hasDailyRankReward.Value = 1;
        var given = Rewards.Pay(bracket.Rewards);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.RankChange);
        return given;
    }
}
