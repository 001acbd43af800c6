using Engine;

namespace Game;

public sealed class PathStep
{
    public MoneyVisualType Item { get; init; }
    public int Amount { get; init; }
}

/// <summary>A reward for every tenth stage of the first chapters, claimed in order. Steps count from 1.</summary>
public static class AdventurePath
{
    private const int StagesPerStep = 10;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static int TotalRewardCount => Assets.Table<PathStep>().Count;
    public static int Claimed => Math.Clamp(Data.pathRewardCount.Value, 0, TotalRewardCount);
    public static int Reached => Math.Min(Stages.Cleared / StagesPerStep, TotalRewardCount);

    /// <summary>The index of the stage that opens the step.</summary>
    public static int StageOf(int step) => step * StagesPerStep - 1;

    public static Reward RewardOf(int step)
    {
        var row = Assets.Table<PathStep>()[step - 1];
        return new(row.Item, row.Amount);
    }

    public static List<Reward> ClaimUpTo(int step)
    {
        if (step > Reached)
            return [];
        Data.pathRewardCount.Value = Claimed;
        var given = new StepClaims(Data.pathRewardCount, each => [RewardOf(each)], DiaGainSource.Event).ClaimUpTo(step);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.EventStageClearChange);
        return given;
    }
}
