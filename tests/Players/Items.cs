using static Game.Define;
using static Game.Define.MoneyVisualType;

namespace Game.Tests;

internal sealed class ItemsShare : PlayerShare
{
    // csharpier-ignore
    private static readonly (MoneyVisualType Type, decimal Midway, decimal Veteran)[] Holdings =
    [
        (Gold, 1.8e10m, 9.4e16m), (Diamond, 18_450, 412_800), (Mileage, 40, 1260), (UnlightDiamond, 30, 840),
        (MoneyVisualType.Dice, 620, 48_000), (EnchantStone, 2.3e5m, 7.7e11m), (BeyondStone, 64, 21_000),
        (Part, 52_600, 3.1e8m), (CastleStone, 74, 6600), (HeroStone, 5600, 2e9m), (SubArrowCost, 6250, 4.4e6m),
        (SoulStoneShort, 0, 3), (SoulStoneLong, 1, 2), (SoulStoneMagic, 0, 4), (SoulStoneCastle, 0, 1),
        (SpiritStone, 1.8e5m, 9.3e10m), (FightingCost, 0, 96_000), (SpiritSoul, 0, 5200), (SpiritCore, 0, 140),
        (CourageToken, 300, 86_000), (OvercomeToken, 0, 6100), (CubeEnergy, 120, 3400), (RelicCost, 6, 42),
        (MaterialHelmet, 120, 88_000), (MaterialArmor, 95, 91_000), (MaterialGlove, 140, 76_000),
        (MaterialCape, 60, 83_000), (MaterialBoots, 110, 79_000),
        (WeaponSummonTicket, 35, 1240), (CoreSummonTicket, 20, 860), (PartSummonTicket, 10, 540),
        (ZirerSummonTicket, 12, 310), (PickupZirerSummonTicket, 3, 60), (SkillNormalSummonTicket, 25, 720),
    ];

    public override void Midway(DB_PlayerGameData data) =>
        Array.ForEach(Holdings, held => Items.Of(held.Type)!.TryApply(held.Midway, MoneyApplyMode.Add));

    public override void Veteran(DB_PlayerGameData data) =>
        Array.ForEach(Holdings, held => Items.Of(held.Type)!.TryApply(held.Veteran, MoneyApplyMode.Add));
}
