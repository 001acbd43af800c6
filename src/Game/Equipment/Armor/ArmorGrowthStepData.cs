using Engine;

namespace Game;

/// <summary>One of the steps that every armor piece advances through. Values are percent.</summary>
public sealed class ArmorGrowthStepData
{
    public int Tier { get; init; }
    public int AdvanceStep { get; init; }

    /// <summary>A piece keeps its level when it advances, so this caps the one running level.</summary>
    public int MaxLevel { get; init; }
    public float AttackAndHp { get; init; }
    public float CritRate { get; init; }
    public float CritDamage { get; init; }
    public float AttackSpeed { get; init; }
    public float TierCoefficient { get; init; }
    public float GradeCoefficient { get; init; }

    // What the set gives while its least advanced piece stands at this step.
    public float SetPenetration { get; init; }
    public float SetAttack { get; init; }
    public float SetDefense { get; init; }

    public static IReadOnlyList<ArmorGrowthStepData> Table => Assets.Table<ArmorGrowthStepData>();

    /// <summary>Tiers 0 and 1 share the lowest grade.</summary>
    public Rank Grade => (Rank)Math.Max(Tier - 1, 0);

    /// <summary>"D" before the first advance, then "D +1", "C +1", "C +2" and so on.</summary>
    public string Label => Tier == 0 ? $"{Grade}" : $"{Grade} +{AdvanceStep + 1}";

    /// <summary>The price of leaving this step: half its level cap in stones of its grade.</summary>
    public Cost AdvanceCost =>
        new(MoneyVisualType.BeyondStone, MaxLevel / 2 * DB_PlayerGameData.StoneGradeRatio[(int)Grade]);

    /// <summary>The row of a saved state; a step outside its tier counts as the nearest inside.</summary>
    public static int GetGrowthStepIndex(int tier, int advanceStep)
    {
        var table = Table;
        var index = table.Count - 1;
        while (
            index > 0 && (table[index].Tier, table[index].AdvanceStep).CompareTo((tier, Math.Max(advanceStep, 0))) > 0
        )
            index--;
        return index;
    }

    public float ValueAt(StatString stat, int level)
    {
        var start = stat switch
        {
            StatString.CriticalP => CritRate,
            StatString.CriticalD => CritDamage,
            StatString.AttackSpeed => AttackSpeed,
            _ => AttackAndHp,
        };
        return GradeCoefficient * (start * (TierCoefficient * Math.Clamp(level, 0, MaxLevel) / 100 + 1));
    }
}
