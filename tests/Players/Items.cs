/*
 * Gives both players their currencies, materials and summon tickets from one table. A row holds
 * the money type, the midway amount and the veteran amount, and each method walks the table with
 * its own column. Amounts are decimals, which keep large sums such as 3.7e15 exact.
 */
using static Game.Define.MoneyVisualType;

namespace Game.Tests;

internal sealed class ItemsShare : PlayerShare
{
    // csharpier-ignore
    private static readonly (MoneyVisualType Type, decimal Midway, decimal Veteran)[] Holdings =
    [
        (Gold, 1.8e10m, 3.7e15m), (Diamond, 18_450, 412_800), (Mileage, 30, 365), (UnlightDiamond, 30, 840),
        (MoneyVisualType.Dice, 620, 48_000), (EnchantStone, 3.8e6m, 1.4e13m), (BeyondStone, 170, 88_000),
        (Part, 1.2e6m, 5e9m), (CastleStone, 40, 6600), (HeroStone, 450, 5e8m), (SubArrowCost, 620, 4.4e6m),
        (SoulStoneShort, 0, 3), (SoulStoneLong, 0, 2), (SoulStoneMagic, 0, 4), (SoulStoneCastle, 0, 1),
        (SpiritStone, 1.8e5m, 9.3e10m), (FightingCost, 0, 12_000), (SpiritSoul, 0, 11_500), (SpiritCore, 0, 40),
        (CourageToken, 300, 86_000), (OvercomeToken, 0, 6100), (CubeEnergy, 120, 3400), (RelicCost, 6, 42),
        (MaterialHelmet, 1.6e5m, 4e7m), (MaterialArmor, 3.9e6m, 6e7m), (MaterialGlove, 1e7m, 1.3e8m),
        (MaterialCape, 3.7e6m, 2e7m), (MaterialBoots, 6.5e4m, 1.5e7m),
        (WeaponSummonTicket, 35, 1240), (CoreSummonTicket, 20, 860), (PartSummonTicket, 10, 540),
        (ZirerSummonTicket, 12, 310), (PickupZirerSummonTicket, 3, 60), (SkillNormalSummonTicket, 25, 720),
    ];

    /// <summary>
    /// Add puts the amount on top of what is held, so applying this twice would double it. The data
    /// parameter is not used: Items.Of finds the holding, and must know the type of each row.
    /// </summary>
    public override void Midway(DB_PlayerGameData data) =>
        Array.ForEach(Holdings, held => Items.Of(held.Type)!.TryApply(held.Midway, MoneyApplyMode.Add));

    /// <summary>
    /// Same walk over the third column, so a new row serves both players at once.
    /// </summary>
    public override void Veteran(DB_PlayerGameData data) =>
        Array.ForEach(Holdings, held => Items.Of(held.Type)!.TryApply(held.Veteran, MoneyApplyMode.Add));
}
