namespace Game;

/// <summary>What affinity gives a species. The step of the current band counts for all its levels.</summary>
public static class ZirerAffinityLevelData
{
    private const int LevelsPerBand = 20;
    private const float StepPerBand = 0.01f;

    public static float GetUpgradeValue(int number) =>
        Level(number) is > 0 and <= ZirerAffinity.MaxLevel and var level
            ? ((level - 1) / LevelsPerBand + 1) * StepPerBand
            : 0;

    /// <summary>1 while the stats are limited, as in a trial raid.</summary>
    public static float GetBoundMultiplier(int number) =>
        StatManager.Instance.Stats.IsLimited ? 1 : GetUpgradeValue(number) * Level(number) + 1;

    private static int Level(int number) => DB_PlayerGameData.Ins.GetZirerAffinityLv(number);
}
