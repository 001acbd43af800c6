using System.Collections.Immutable;

namespace Game;

/// <summary>One of the five pieces of armor, as the player has it. Each adds one stat.</summary>
public sealed record ArmorPiece(int Number, StatString Stat, MoneyVisualType Material)
{
    public static ImmutableArray<ArmorPiece> All { get; } =
    [
        new(0, StatString.CriticalD, MoneyVisualType.MaterialHelmet),
        new(1, StatString.MaxHp, MoneyVisualType.MaterialArmor),
        new(2, StatString.AttackPower, MoneyVisualType.MaterialGlove),
        new(3, StatString.CriticalP, MoneyVisualType.MaterialCape),
        new(4, StatString.AttackSpeed, MoneyVisualType.MaterialBoots),
    ];

    /// <summary>The step of the least advanced piece, which decides the set's bonus.</summary>
    public static int LowestStepIndex
    {
        get
        {
            var lowest = int.MaxValue;
            foreach (var piece in All)
                lowest = Math.Min(lowest, piece.StepIndex);
            return lowest;
        }
    }

    public static ArmorGrowthStepData SetStep => ArmorGrowthStepData.Table[LowestStepIndex];

    public string NameTerm => $"ArmorName{Number}";
    public int Level => Data.armorEquipLevel[Number].Value;
    public ArmorGrowthStepData Step => ArmorGrowthStepData.Table[StepIndex];

    /// <summary>Null at the last step.</summary>
    public ArmorGrowthStepData? NextStep => ArmorGrowthStepData.Table.ElementAtOrDefault(StepIndex + 1);

    /// <summary>In percent.</summary>
    public float Value => Step.ValueAt(Stat, Level);

    /// <summary>The value after the next level or, at the cap, the next advance; null when neither is left.</summary>
    public float? NextValue => Level < Step.MaxLevel ? Step.ValueAt(Stat, Level + 1) : NextStep?.ValueAt(Stat, Level);

    public Cost EnhanceCost => new(Material, GetEnhanceCost(Level));

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    private int StepIndex =>
        ArmorGrowthStepData.GetGrowthStepIndex(
            Data.armorEquipTier[Number].Value,
            Data.armorEquipStarForce[Number].Value
        );

    /// <summary>The material that leads from this level to the next; every tenth level costs double.</summary>
    public static long GetEnhanceCost(long level) =>
        level * (level + 1) * (level + 1) * (level % 10 == 0 ? 10 : 5) + 10;
}
