namespace Game;

/// <summary>The stars of the observatory: most give dexterity, every fifth a critical stat.</summary>
public static class Observatory
{
    public const int MaxLevel = 400;
    public const int StarsPerTier = 10;

    private const int MostDexterity = 30;
    private const int StepsForBadge = 5;

    public static int Level => DB_PlayerGameData.Ins.observatoryLevel.Value;
    public static bool IsMax => Level >= MaxLevel;
    public static Cost NextCost => new(MoneyVisualType.HeroStone, GetCost(Level));
    public static bool SuggestsLevelUp => !IsMax && DB_PlayerGameData.Ins.jobStone.Value >= GetNeedStat5(Level);

    public static int GetDexIncrease(int level) => Math.Min((level - 1) / StarsPerTier + 1, MostDexterity);

    /// <summary>What the star of a level adds: points of dexterity, or a fraction, where 0.1 is 10 %.</summary>
    public static (StatString Stat, double Amount) GainOf(int level) =>
        (level % StarsPerTier) switch
        {
            0 => (StatString.CriticalD, 0.2),
            5 => (StatString.CriticalP, 0.1),
            _ => (StatString.Dexterity, GetDexIncrease(level)),
        };

    /// <summary>What all stars up to a level add to a stat.</summary>
    public static double Total(StatString stat, int level)
    {
        var total = 0.0;
        for (var star = 1; star <= level; star++)
        {
            var gain = GainOf(star);
            total += gain.Stat == stat ? gain.Amount : 0;
        }
        return total;
    }

    /// <summary>The hero stones for the step from this level to the next.</summary>
    public static long GetCost(int level) => (long)(160 * MathF.Pow(1.075f, level - 1));

    public static long GetNeedStat5(int level)
    {
        var sum = 0L;
        for (var step = level; step < level + StepsForBadge && step <= MaxLevel; step++)
            sum += GetCost(step);
        return sum;
    }

    public static bool LevelUp()
    {
        if (IsMax || !NextCost.Pay())
            return false;
        DB_PlayerGameData.Ins.observatoryLevel.Value++;
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryObservatoryChange);
        QuestManager.Instance.ProgressQuest("UpgradeGuardianStar", 1);
        return true;
    }
}

internal sealed class ObservatoryUpgradeStat : PStatCalculator
{
    private static readonly StatString[] Gains = [StatString.Dexterity, StatString.CriticalP, StatString.CriticalD];

    public override void SumStat(PlayerStats stats)
    {
        foreach (var stat in Gains)
            stats.GetStat(stat).Modifier += Observatory.Total(stat, Observatory.Level);
    }
}
