using Engine;

namespace Game;

/// <param name="Multiplier">What the stake is worth once this stage's box is survived.</param>
public sealed record LuckyBoxStage(decimal Multiplier, float ExplosionChance);

/// <summary>A row's position is the index of its counter and of its settings.</summary>
public sealed record LuckyBoxShopItem(MoneyVisualType Item, int Amount, int Cost);

/// <summary>The lucky box's tables, as the server's settings change them.</summary>
public static class LuckyBox
{
    public const MoneyVisualType Chips = MoneyVisualType.LuckyBoxCoin;
    public const MoneyVisualType Coins = MoneyVisualType.LuckyBoxChangeCoin;
    private const int HighestStake = 2000;
    private const int HighestLimit = 255;

    public static bool IsOpen => Settings.i_mg_01_open == 1;
    public static int StageCount => Assets.Table<LuckyBoxStage>().Count;
    public static int MostToStake => (int)Math.Min(HighestStake, Items.Amount(Chips));

    /// <summary>This week's goods. One whose limit the server set to 0 is sold out.</summary>
    public static IEnumerable<Goods> Stock => Assets.Table<LuckyBoxShopItem>().Select(GoodsOf);

    private static QVGameSetting Settings => QVGameSetting.Ins;

    /// <param name="number">From 1.</param>
    public static LuckyBoxStage Stage(int number)
    {
        var row = Assets.Table<LuckyBoxStage>()[number - 1];
        var multiplier = Settings.f_mg_01_multiplier[number - 1];
        var percent = Settings.f_mg_01_explosion_per[number - 1];
        return new LuckyBoxStage(
            multiplier > 0 ? (decimal)multiplier : row.Multiplier,
            percent < 0 ? row.ExplosionChance : Math.Min(1, percent / 100)
        );
    }

    private static Goods GoodsOf(LuckyBoxShopItem row, int slot)
    {
        var price = Settings.i_mg_01_shop_cost[slot] is > 0 and var serverPrice ? serverPrice : row.Cost;
        var limit = Math.Clamp(Settings.i_mg_01_shop_max[slot], 0, HighestLimit);
        return new(new(Coins, price), new(row.Item, row.Amount), DB_PlayerGameData.Ins.mg01S[slot], limit)
        {
            LimitType = ProductLimitType.Weekly,
        };
    }
}
