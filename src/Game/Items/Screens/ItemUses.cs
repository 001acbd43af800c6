using Engine;
using static Game.Define.MoneyVisualType;

namespace Game.Screens;

/// <summary>What every shop says of an item that would be wasted on the player.</summary>
public static class ItemUses
{
    /// <summary>Why the item is of no use now; null for one that is.</summary>
    public static string? WhyUseless(MoneyVisualType item) =>
        item switch
        {
            FightingCost => Fighting.LockedBecause,
            SS_RandomSkill_Mile => SkillArrows.WhyNoCopies(Rank.SS),
            SpiritStone => WhyNoCompanion(ZirerAffinity.CanRise),
            SpiritCore or SpiritSoul => WhyNoCompanion(ZirerWeaponUpgrades.IsOpen),
            _ => Dungeons.All.FirstOrDefault(dungeon => dungeon.Key == item)?.LockedBecause
                ?? SummonBanners.WhyUseless(item),
        };

    /// <summary>The same for goods handed over at once. Keys within the daily refill are worth nothing tomorrow.</summary>
    public static string? WhyUseless(Reward bought) =>
        WhyUseless(bought.Type)
        ?? (
            InventorySections.EntryKeys.Contains(bought.Type)
            && Items.Amount(bought.Type) + bought.Amount <= PeriodicRefresh.DailyKeys
                ? Texts.Format("KeyForToday", PeriodicRefresh.DailyKeys)
                : null
        );

    private static string? WhyNoCompanion(Func<int, bool> canUse) =>
        ZirerDatabase.Instance.GetReleasedZirersByRank(ZirerRank.SSS).Any(canUse) ? null : Texts.Get("NoCompanionUses");
}
