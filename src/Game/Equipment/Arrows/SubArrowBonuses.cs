namespace Game;

/// <summary>What all five sub-arrows give together, equipped or not. Bonuses are fractions.</summary>
public static class SubArrowBonuses
{
    // csharpier-ignore
    private static readonly (int TotalLevel, float Attack)[] LevelSteps =
    [
        (0, 0), (100, 0.1f), (200, 0.2f), (300, 0.3f), (500, 0.6f), (1000, 1), (1500, 1.5f), (2000, 2), (2500, 3),
        (3000, 4), (3500, 5), (4000, 10), (4500, 15), (5000, 20),
    ];
    private static readonly float[] AgilityByTier = [0, 0, 0.1f, 0.15f, 0.2f, 0.4f, 0.7f, 1, 1.5f, 2, 3];

    public static int TotalLevel
    {
        get
        {
            var total = 0;
            for (var number = 0; number < SubArrows.Count; number++)
                total += SubArrows.Level(number);
            return total;
        }
    }

    public static int MinTier
    {
        get
        {
            var lowest = SubArrows.MaxTier;
            for (var number = 0; number < SubArrows.Count; number++)
                lowest = Math.Min(lowest, SubArrows.Tier(number));
            return lowest;
        }
    }

    public static float Attack => LevelSteps[ReachedStep()].Attack;

    /// <summary>The step of the attack bonus that comes next; at the top, the last one.</summary>
    public static (int TotalLevel, float Attack) NextStep =>
        LevelSteps[Math.Min(ReachedStep() + 1, LevelSteps.Length - 1)];

    /// <summary>The agility that the five give when the lowest of them has this tier.</summary>
    public static float Synergy(int tier) => AgilityByTier[tier];

    private static int ReachedStep()
    {
        var total = TotalLevel;
        var step = LevelSteps.Length - 1;
        while (step > 0 && total < LevelSteps[step].TotalLevel)
            step--;
        return step;
    }
}
