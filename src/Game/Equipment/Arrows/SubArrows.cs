using Engine;

namespace Game;

/// <summary>One of the five sub-arrows, which the archer fires beside the main attack.</summary>
public sealed class SubArrowDetailData
{
    [Names("term")]
    public string name { get; init; } = "";
    public Sprite? icon { get; init; }

    /// <summary>The damage at level 0, in percent of attack power.</summary>
    public float baseAtkPer { get; init; }

    /// <summary>Seconds between two shots, for each tier.</summary>
    public float[] cooltime { get; init; } = [];
}

/// <summary>What the one button of a sub-arrow does next.</summary>
public enum SubArrowStep
{
    Unlock,
    Level,
    Tier,
    None,
}

/// <summary>Sub-arrows count from 0 here; the cell of the equipped one holds that number plus one.</summary>
public static class SubArrows
{
    public const int Count = 5;
    public const int MaxTier = 10;
    public const int LevelsPerTier = 100;
    public const int FirstJob = 2;

    /// <summary>The tier of the first sub-arrow that opens the others.</summary>
    public const int TierThatOpensOthers = 2;

    private const int MaxLevel = MaxTier * LevelsPerTier;
    private const int UnlockPrice = 10_000;
    private const int StonesPerTierAboveLimit = 20;

    // From tier 1: the price of a level for each level held, and the stones (in grade D) for the next tier.
    private static readonly int[] LevelRates = [2, 4, 8, 16, 30, 60, 120, 200, 400, 1000];
    private static readonly int[] TierPrices = [5, 10, 50, 250, 1250, 6250, 31_250, 31_250, 156_250];

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static IReadOnlyList<SubArrowDetailData> Table => Assets.Table<SubArrowDetailData>();

    /// <summary>-1 while none is equipped.</summary>
    public static int Equipped => Data.subArrow.Value - 1;

    /// <summary>0 while locked.</summary>
    public static int Level(int number) => Data.subArrowLv[number].Value;

    /// <summary>0 while locked.</summary>
    public static int Tier(int number) => Math.Clamp(Data.subArrowT[number].Value, 0, MaxTier);

    /// <summary>Seconds between two shots; a locked one tells those of its first tier.</summary>
    public static float Cooldown(int number) => Table[number].cooltime[Math.Max(Tier(number), 1) - 1];

    /// <summary>
    /// The damage at the player's level and tier, in percent of attack power; 0 for an unknown number.
    /// </summary>
    public static float SubArrowDam(int number)
    {
        if (number < 0 || number >= Table.Count)
            return 0;
        var (level, tier) = (Level(number), Tier(number));
        var isInTier = level >= LevelsPerTier * (tier - 1) && level <= LevelsPerTier * tier;
        var growthPerLevel = isInTier ? 0.0001f * tier : 0;
        return Table[number].baseAtkPer * (growthPerLevel * level + 1) + level;
    }

    /// <summary>Whether the way to its unlocking is open, the price apart.</summary>
    public static bool IsOffered(int number) => number == 0 ? Jobs.Tier >= FirstJob : Tier(0) >= TierThatOpensOthers;

    public static bool IsUnlockable(int number) =>
        NextStep(number) == SubArrowStep.Unlock && IsOffered(number) && CostOf(number).CanPay;

    public static SubArrowStep NextStep(int number) =>
        Tier(number) == 0 ? SubArrowStep.Unlock
        : Level(number) < LevelsPerTier * Tier(number) ? SubArrowStep.Level
        : Tier(number) < MaxTier ? SubArrowStep.Tier
        : SubArrowStep.None;

    public static Cost CostOf(int number) =>
        NextStep(number) switch
        {
            SubArrowStep.Unlock when number > 0 => new(MoneyVisualType.SubArrowCost, UnlockPrice),
            SubArrowStep.Level => new(MoneyVisualType.SubArrowCost, LevelRates[Tier(number) - 1] * Level(number)),
            SubArrowStep.Tier => new(MoneyVisualType.BeyondStone, TierPrices[Tier(number) - 1]),
            _ => new(MoneyVisualType.SubArrowCost, 0),
        };

    /// <summary>Pays for the next step and takes it.</summary>
    public static bool Raise(int number)
    {
        var step = NextStep(number);
        if (step == SubArrowStep.None || (step == SubArrowStep.Unlock && !IsOffered(number)) || !CostOf(number).Pay())
            return false;
        if (step != SubArrowStep.Tier)
            Data.subArrowLv[number].Value++;
        if (step != SubArrowStep.Level)
            Data.subArrowT[number].Value++;
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.SubArrowMoneyChange);
        return true;
    }

    public static bool Equip(int number)
    {
        if (Tier(number) == 0 || Equipped == number)
            return false;
        Data.subArrow.Value = number + 1;
        QuestManager.Instance.ProgressQuest("EquipSidebArrow", 1);
        return true;
    }

    /// <summary>
    /// Earlier versions let them grow without limits. Lowers those, and refunds the cost of the removed steps.
    /// </summary>
    public static void FixSubArrowOverCap()
    {
        foreach (var level in Data.subArrowLv.Where(level => level.Value > MaxLevel))
        {
            long above = level.Value - MaxLevel;
            // 1000 + 1001 + … up to the last step.
            var levelsPaid = above * MaxLevel + above * (above - 1) / 2;
            Data.subArrowMoney.Value += 1000 * levelsPaid;
            level.Value = MaxLevel;
        }
        foreach (var tier in Data.subArrowT.Where(tier => tier.Value > MaxTier))
        {
            var stones = (long)DB_PlayerGameData.StoneGradeRatio[^1] * StonesPerTierAboveLimit * (tier.Value - MaxTier);
            ((IDBPrefNumber)Data.beyondStone).Value += stones;
            tier.Value = MaxTier;
        }
    }
}
