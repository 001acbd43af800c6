namespace Game;

/// <summary>Something that a raid's tokens buy.</summary>
public sealed class RaidShopItem
{
    public required Reward Reward { get; init; }

    /// <summary>The amount grows to this share of what the player earns of it in a day.</summary>
    public decimal DayShare { get; init; }
    public required int Price { get; init; }

    /// <summary>A castle skin counts as bought while it is owned.</summary>
    public required ProductLimitType Period { get; init; }

    /// <summary>Unique among the goods of a period: it chooses their counter, and a season good's limit.</summary>
    public required int ItemNumber { get; init; }

    private decimal Amount => Math.Max(Reward.Amount, Income.OfDay(Reward.Type, DayShare));

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    private (DB_PrefInt Bought, int Limit) Quota =>
        Period switch
        {
            ProductLimitType.Daily => (Data.worldRaidShopDayLimit[ItemNumber], DB_PlayerGameData.RaidShopMaxDayLimit),
            ProductLimitType.Weekly => (Data.worldRaidShopWeekLimit[ItemNumber], 1),
            ProductLimitType.Season => (
                Data.trialRaidShop2WeekLimit[Math.Max(0, ItemNumber - 1)],
                DB_PlayerGameData.GetTrialShopLimit(ItemNumber)
            ),
            _ => (Data.castleSkinHave[Reward.Index], 1),
        };

    public Goods GoodsIn(RaidMode raid) =>
        new(new Cost(raid.Data.Token, Price), Reward with { Amount = Amount }, Quota.Bought, Quota.Limit)
        {
            LimitType = Period,
        };

    /// <summary>Buys and shows the goods. A soul stone of choice is paid for only once it is chosen.</summary>
    /// <param name="bought">Runs when tokens and goods have changed hands.</param>
    public void Buy(RaidMode raid, int count, Action bought)
    {
        var goods = GoodsIn(raid);
        if (count < 1 || count > goods.MostBuyable)
            return;
        if (Reward.Type == MoneyVisualType.SelectSoulStone)
        {
            // The choice covers the shop, and nothing else spends tokens.
            Rewards.Choose(
                Reward.Times(count),
                _ =>
                {
                    goods.Cost.Times(count).Pay();
                    Quota.Bought.Value += count;
                    bought();
                }
            );
            return;
        }
        var purchase = Purchase.Buy(
            Period == ProductLimitType.AccountOnce ? goods with { Bought = null } : goods,
            count
        );
        Rewards.Show(purchase.Given);
        if (purchase.Outcome == PurchaseOutcome.Bought)
            bought();
    }
}
