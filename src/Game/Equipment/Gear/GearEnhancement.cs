namespace Game;

/// <summary>Raises the level of a bow or castle part for enhancement stones.</summary>
public static class GearEnhancement
{
    private const int LevelsPerRamp = 10;
    private const int ItemsPerGrade = 4;

    // By rarity.
    // csharpier-ignore
    private static readonly Curve[] Curves =
    [
        new(MaxLevel: 10,  Factor: 10,     FactorPerStar: 10,   Start: 1,          Slope: 0.2f),
        new(MaxLevel: 20,  Factor: 80,     FactorPerStar: 20,   Start: 10,         Slope: 0.4f),
        new(MaxLevel: 30,  Factor: 180,    FactorPerStar: 60,   Start: 100,        Slope: 0.7f),
        new(MaxLevel: 40,  Factor: 430,    FactorPerStar: 140,  Start: 1000,       Slope: 1.1f),
        new(MaxLevel: 60,  Factor: 1000,   FactorPerStar: 500,  Start: 10_000,     Slope: 1.3f),
        new(MaxLevel: 80,  Factor: 4000,   FactorPerStar: 1000, Start: 100_000,    Slope: 1.5f),
        new(MaxLevel: 100, Factor: 10_000, FactorPerStar: 0,    Start: 1_200_000,  Slope: 1.7f),
        new(MaxLevel: 100, Factor: 20_000, FactorPerStar: 0,    Start: 15_000_000, Slope: 2),
    ];

    // What each level multiplies the price of an SSS item by, in steps of ten levels.
    private static readonly float[] SssRamp = [1, 1, 1, 1.086f, 1.069f, 1.052f, 1.035f, 1.026f, 1.017f, 1.017f];

    public static int MaxLevel(Gear gear) => Curves[gear.Rarity].MaxLevel;

    public static bool CanRise(Gear gear) => gear.IsOwned && gear.Level.Value < MaxLevel(gear);

    /// <summary>The stones that the step up to that level takes, to seven significant digits.</summary>
    public static decimal CalEnhanceCost(Gear gear, int level)
    {
        var curve = Curves[gear.Rarity];
        var factor = curve.Factor + curve.FactorPerStar * (gear.Number % ItemsPerGrade);
        var ramp = gear.Rarity == (int)Rank.SSS ? GetSSSCostMult(level) : 1;
        return (decimal)(ramp * ((curve.Start + curve.Slope * level) * (level * factor)));
    }

    /// <summary>The price of the next levels, as far as the item can rise.</summary>
    public static Cost CostOf(Gear gear, int levels = 1)
    {
        var last = Math.Min(gear.EffectiveLevel + levels, MaxLevel(gear));
        decimal stones = 0;
        for (var level = gear.EffectiveLevel + 1; level <= last; level++)
            stones += CalEnhanceCost(gear, level);
        return new Cost(MoneyVisualType.EnchantStone, stones);
    }

    public static bool Enhance(Gear gear)
    {
        if (!CanRise(gear) || !CostOf(gear).Pay())
            return false;
        gear.Level.Value = gear.EffectiveLevel + 1;
        GearChanges.Announce(gear.Series);
        if (gear.Series.IsBow)
            QuestManager.Instance.ProgressQuest("UpgradeWeapon", 1);
        return true;
    }

    private static float GetSSSCostMult(int level)
    {
        float product = 1;
        for (var i = 0; i < SssRamp.Length; i++)
            product *= MathF.Pow(SssRamp[i], Math.Clamp(level - i * LevelsPerRamp, 0, LevelsPerRamp));
        return product;
    }

    private sealed record Curve(int MaxLevel, int Factor, int FactorPerStar, float Start, float Slope);
}
