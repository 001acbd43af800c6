/*
 * Carries out grants and deductions by finding the store that keeps each item. The overload with a
 * mode goes through Grant, which picks an unlock flag, a box, an ItemKind or, by way of Change, a
 * row of the Items table; the overload with an index goes to an ItemKind. Diamonds branch off into
 * ChangeDiamonds wherever they enter, because their ledgers must move together with the balance.
 * Balances live in Data and the books by source in Ledgers.Ins. Refusals are passed up as false,
 * many of them logged on the way by Refuse or Fail.
 */
using Engine;
using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>Every change of what the player holds. A refusal returns false and changes nothing.</summary>
public static partial class GameManager
{
    private const string GrantTag = nameof(GrantItemByType);
    /// <summary>
    /// Position of this one skill in the skill arrays of the saved state.
    /// </summary>
    private const int TimeAttackSkill = 1;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>Changes an item that needs no index. Diamonds are booked under Etc.</summary>
    public static bool GrantItemByType(MoneyVisualType type, decimal amount, MoneyApplyMode mode) =>
        Grant(type, amount, mode, allowNegative: false);

    /// <summary>Adds one particular bow, castle part, skill, companion, skin, frame or costume.</summary>
    public static bool GrantItemByType(MoneyVisualType type, int amount, int index)
    {
        // Zero is refused silently; a negative amount is logged first, and as Refuse returns
        // false, both end the same way.
        if (amount <= 0)
            return amount < 0 && Refuse($"The amount of {type} {index} is negative: {amount}.");
        // NeedsIndex is true only when ItemKind.Of found a kind, which is why the second arm can
        // drop the null check.
        return type switch
        {
            Diamond => GrantDiamond(amount, DiaGainSource.Etc),
            _ when NeedsIndex(type) => ItemKind.Of(type)!.Give(type, index, amount),
            _ => Refuse($"{type} is not granted by index ({index}, amount {amount})."),
        };
    }

    /// <summary>
    /// The test on the amount comes first, so zero or less returns false before the balance or the
    /// ledger is touched.
    /// </summary>
    public static bool GrantDiamond(int amount, DiaGainSource source) =>
        amount > 0 && ChangeDiamonds(amount, MoneyApplyMode.Add, Ledgers.Ins.GainedFrom(source));

    public static bool SpendDiamond(int amount, DiaSpendSource source) =>
        amount > 0 && ChangeDiamonds(amount, MoneyApplyMode.Subtract, Ledgers.Ins.SpentOn(source));

    /// <summary>
    /// The ledger of the source decides: if it can't take the refund, the lifetime counter below
    /// stays as it is.
    /// </summary>
    public static bool RefundDiamondSpend(int amount, DiaSpendSource source)
    {
        if (amount <= 0 || !Ledgers.Ins.RefundDiamonds(amount, source))
            return false;
        // Takes back part of what ChangeDiamonds counted: a spend of 300 raised the counter by
        // 300, and a refund of 100 passes -100.
        Ledgers.Ins.DiamondsSpent.Raise(-amount);
        return true;
    }

    /// <summary>A deduction ordered by mail: carried out even when it leaves a negative balance.</summary>
    public static bool ForceDeductByMail(MoneyVisualType type, decimal amount) =>
        amount > 0 && Grant(type, amount, MoneyApplyMode.Subtract, allowNegative: true);

    public static bool NeedsIndex(MoneyVisualType type) => ItemKind.Of(type) is { NeedsIndex: true };

    /// <summary>True with the given chance, 0 to 1 in steps of 0.00001.</summary>
    public static bool GetChanceRottery(float chance) => Chance.Int(1, 100_000) < (int)(chance * 100_000);

    /// <summary>Changes an item of the table, with all that follows from the change.</summary>
    internal static bool Change(MoneyVisualType type, decimal amount, MoneyApplyMode mode, bool allowNegative = false)
    {
        if (type == Diamond)
        {
            // Set also lands on the spent ledger here, without effect, since ChangeDiamonds books
            // nothing for Set.
            var ledger =
                mode == MoneyApplyMode.Add
                    ? Ledgers.Ins.GainedFrom(DiaGainSource.Etc)
                    : Ledgers.Ins.SpentOn(DiaSpendSource.Etc);
            return ChangeDiamonds(amount, mode, ledger, allowNegative);
        }
        // The repair has to come before TryApply, so that the change is made on repaired keys.
        if (InventorySections.EntryKeys.Contains(type))
            Ledgers.Ins.RepairEntryKeys();
        // An item without a row yields null, which counts as a refusal, so none of the follow-ups
        // below run.
        if (Items.Of(type)?.TryApply(amount, mode, allowNegative) != true)
            return false;
        // Only additions count towards the cumulative total; spending mileage doesn't lower it.
        if (type == Mileage && mode == MoneyApplyMode.Add)
            AddCumulativePayMileage(amount);
        if (type == RelicCost && mode != MoneyApplyMode.Set && amount > 0)
            RedDotManager.Instance.ForceEvaluateAll(RedDotType.RelicChange);
        return true;
    }

    private static bool Grant(MoneyVisualType type, decimal amount, MoneyApplyMode mode, bool allowNegative)
    {
        // Clamping keeps the sign from reversing the mode: subtracting -5 becomes subtracting 0,
        // not a gain of 5.
        if (amount < 0)
        {
            Log.Warn(GrantTag, $"The amount of {type} is negative and counts as 0: {amount}, {mode}.");
            amount = 0;
        }
        // The arms are tried from the top, so boxes that open at once are caught before kinds, and
        // kinds before the table. ManaStone has a row in the table but is kept out of that arm and
        // ends in Fail.
        return type switch
        {
            Null => true,
            GoldenJewel => LeaveToServer(),
            AdRemove => Unlock(Data.adFree),
            BuffInfinity => Unlock(Data.buffInfinityItem),
            AutoHuntingTreasureGoblin => Unlock(Data.skipTreasureGoblin),
            TimeAttack_SSS_Skill => GiveTimeAttackSkill(amount, mode),
            >= DebugPassDay and <= DebugArchive => DebugItems.Apply(type),
            _ when RandomRewards.OpensWhenGranted(type) => GrantRandom(type, amount, mode),
            _ when ItemKind.Of(type) is { } kind => kind.NeedsIndex
                ? Fail($"{type} needs an index.")
                : kind.Give(type, index: -1, amount: 1),
            not ManaStone when Items.Of(type) != null => Change(type, amount, mode, allowNegative),
            _ => Fail($"{type} has no grant rule ({amount}, {mode})."),
        };
    }

    /// <summary>
    /// A deduction by mail of 50 adds 50 to the item's own spent total and to the given ledger, but
    /// leaves DiamondsSpent alone.
    /// </summary>
    private static bool ChangeDiamonds(decimal amount, MoneyApplyMode mode, Balance ledger, bool allowNegative = false)
    {
        Ledgers.Ins.RepairDiamonds();
        if (!Items.Of(Diamond)!.TryApply(amount, mode, allowNegative))
            return false;
        if (mode != MoneyApplyMode.Set)
            ledger.AddSaturating(amount);
        // A deduction by mail is not the player's spending.
        if (mode == MoneyApplyMode.Subtract && !allowNegative)
            Ledgers.Ins.DiamondsSpent.Raise((int)amount);
        return true;
    }

    private static bool GrantRandom(MoneyVisualType box, decimal amount, MoneyApplyMode mode)
    {
        // The upper limit protects the cast below, which throws for a decimal beyond the range of
        // int.
        if (mode != MoneyApplyMode.Add || amount > int.MaxValue)
            return Refuse($"{box} can only be added, in a number that fits: {amount}, {mode}.");
        var count = (int)Math.Round(amount, MidpointRounding.AwayFromZero);
        // Success means that Open returned exactly one result for each box asked for.
        return RandomRewards.Open(box, count).Count == count;
    }

    /// <summary>
    /// The sum is capped as a decimal before the cast, so it can't overflow: 10 below the cap, an
    /// amount of 25.5 rounds to 26 and ends at the cap.
    /// </summary>
    private static void AddCumulativePayMileage(decimal amount)
    {
        const int most = DB_PlayerGameData.MaxCumulativeNeededMile;
        var count = Data.cumulativePayMileageCount;
        if (count.Value < most)
            count.Value = (int)Math.Min(count.Value + Math.Round(amount, MidpointRounding.AwayFromZero), most);
    }

    /// <summary>
    /// Writing 1 again changes nothing, so a repeated unlock also succeeds.
    /// </summary>
    private static bool Unlock(DB_PrefInt flag)
    {
        flag.Value = 1;
        return true;
    }

    private static bool GiveTimeAttackSkill(decimal amount, MoneyApplyMode mode)
    {
        Balance copies = Data.skill7HaveCount[TimeAttackSkill];
        Balance level = Data.skillLevel[TimeAttackSkill];
        Data.skillGrade[TimeAttackSkill].Value = (int)Rank.SSS;
        if (!copies.TryApply(amount, mode) || !level.TryApply(amount, mode))
            return false;
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.TerritoryArchivesSkillChange);
        return true;
    }

    /// <summary>
    /// Returns true so that the caller treats the grant as dealt with, though no local balance
    /// moves.
    /// </summary>
    private static bool LeaveToServer()
    {
        Log.Warn(GrantTag, "Golden jewels are kept by the server.");
        return true;
    }

    private static bool Refuse(string reason)
    {
        Log.Warn(GrantTag, reason);
        return false;
    }

    private static bool Fail(string reason)
    {
        Log.Error(GrantTag, reason);
        return false;
    }
}
