using static Game.Define.MoneyVisualType;
using static Game.ProductLimitType;

namespace Game;

/// <summary>
/// What the shop sells for diamonds and for mileage. A row's position is the index of its counter, if it has one.
/// </summary>
public static class ShopGoods
{
    /// <summary>Of a day's income: what 1,500 diamonds buy of a material.</summary>
    private const decimal MaterialShare = 0.1m;

    /// <summary>Among the normal goods.</summary>
    private const int DiceRow = 5;

    private static readonly decimal[] SoulStonePrices = [3000, 5000, 7000];

    public static bool HasBoughtDice => Data.normalShopPurchaseCount[DiceRow].Value > 0;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    // csharpier-ignore
    public static Goods[] Normal => Table(Diamond, Data.normalShopPurchaseCount,
        (CommandFlag,  1, 800,  Daily, 1),
        (CrackStone,   1, 2000, Daily, 1),
        (AdvanceHorn,  1, 1000, Daily, 2),
        (EnchantStone, Income.OfDay(EnchantStone, MaterialShare), 1500, Unlimited, 0),
        (SpiritStone,  Income.OfDay(SpiritStone, MaterialShare),  1500, Unlimited, 0),
        (Dice,         1000,                                      500,  Unlimited, 0),
        (Part,         Income.OfDay(Part, MaterialShare),         1500, Unlimited, 0));

    // csharpier-ignore
    public static Goods[] ForMileage => Table(Mileage, Data.mileageShopPurchaseCount,
        (CommandFlag,          1,     50,   Weekly,    50),
        (CrackStone,           1,     100,  Weekly,    30),
        (AdvanceHorn,          1,     30,   Weekly,    100),
        (SS_RandomWeapon_Mile, 1,     3000, Weekly,    10),
        (SS_RandomCore_Mile,   1,     3000, Weekly,    10),
        (SS_RandomSkill_Mile,  1,     3000, Daily,     3),
        (CastleStone,          15625, 100,  Daily,     10),
        (BeyondStone,          15625, 100,  Daily,     10),
        (SoulStoneShort,       1,     3000, Weekly,    10),
        (SoulStoneLong,        1,     3000, Weekly,    10),
        (SoulStoneMagic,       1,     3000, Weekly,    10),
        (SoulStoneCastle,      1,     3000, Weekly,    10),
        (Diamond,              20000, 1000, Unlimited, 0));

    private static Goods[] Table(
        MoneyVisualType currency,
        DB_PrefInt[] counters,
        params (MoneyVisualType Item, decimal Amount, int Price, ProductLimitType Period, int Limit)[] rows
    ) =>
        [
            .. rows.Select(
                (row, i) =>
                    new Goods(
                        new(currency, row.Price, DiaSpendSource.Shop),
                        new(row.Item, row.Amount),
                        counters.ElementAtOrDefault(i),
                        row.Limit
                    )
                    {
                        LimitType = row.Period,
                        NameSuffix = currency == Mileage && row.Amount > 1 ? $" {NumberText.Full(row.Amount)}" : "",
                        CostTiers = row.Item is >= SoulStoneShort and <= SoulStoneCastle ? SoulStonePrices : [],
                    }
            ),
        ];
}
