/*
 * Groups the item types that the inventory shows into goods, entry keys and tickets, and tells
 * whether a type belongs to one of them. The order within a list is the order of display.
 */
using static Game.Define.MoneyVisualType;

namespace Game;

/// <summary>The items that the inventory lists, in its order.</summary>
public static class InventorySections
{
    // csharpier-ignore
    public static IReadOnlyList<MoneyVisualType> Goods { get; } =
    [
        GoldenJewel, Mileage, Diamond, UnlightDiamond, Gold, MoneyVisualType.Dice, EnchantStone, BeyondStone, Part,
        CastleStone, HeroStone, SubArrowCost, SoulStoneShort, SoulStoneLong, SoulStoneMagic, SoulStoneCastle,
        SpiritStone, FightingCost, SpiritSoul, SpiritCore, CourageToken, OvercomeToken, ManaStone, CubeEnergy,
        MaterialHelmet, MaterialArmor, MaterialGlove, MaterialCape, MaterialBoots,
    ];

    /// <summary>
    /// GameManager.Change also reads this list to decide when to repair the key ledgers, so adding
    /// or removing a type here affects more than the display.
    /// </summary>
    public static IReadOnlyList<MoneyVisualType> EntryKeys { get; } =
    [CommandFlag, BountyEnter, CrackStone, RequestLetter, AdvanceHorn, MinePass, SpiritLandEnter];

    // csharpier-ignore
    public static IReadOnlyList<MoneyVisualType> Tickets { get; } =
    [
        RelicCost, WeaponSummonTicket, CoreSummonTicket, ZirerSummonTicket, PickupZirerSummonTicket, PartSummonTicket,
        SkillNormalSummonTicket, SkillSummonTicket1_Ranger, SkillSummonTicket2_Hunter, SkillSummonTicket3_Sniper,
        SkillSummonTicket4_Sharpshooter, SkillSummonTicket5_EagleEye, SkillSummonTicket6_Bowmaster,
        SkillSummonTicket7_Grandmaster,
    ];

    /// <summary>
    /// Having a balance isn't enough: Exp and StatPoint are held as numbers but stand in none of
    /// the lists, so they give false.
    /// </summary>
    public static bool IsInventoryCurrency(MoneyVisualType type) =>
        Goods.Contains(type) || EntryKeys.Contains(type) || Tickets.Contains(type);
}
