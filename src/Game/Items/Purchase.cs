namespace Game;

/// <summary>Something for sale.</summary>
/// <param name="Bought">Counts the purchases; whoever owns the cell resets it.</param>
/// <param name="Limit">The most that <paramref name="Bought"/> may reach; 0 for no limit.</param>
public sealed record Goods(Cost Cost, Reward Reward, IDBPrefNumber? Bought = null, int Limit = 0)
{
    public DiaGainSource Source { get; init; } = DiaGainSource.Exchange;

    public int Remaining => Limit == 0 ? int.MaxValue : (int)Math.Max(0, Limit - (Bought?.Value ?? 0));

    /// <summary>The most that limit and balance allow now.</summary>
    public int MostBuyable => Math.Min(Remaining, Cost.AffordableCount);
}

public enum PurchaseOutcome
{
    Bought,
    SoldOut,
    TooPoor,
    Refused,
}

/// <summary>A purchase and what it gave. Unless it was bought, the player holds what they held before.</summary>
public sealed record Purchase(PurchaseOutcome Outcome, IReadOnlyList<Reward> Given)
{
    public static Purchase Buy(Goods goods, int count = 1)
    {
        if (count < 1)
            return new(PurchaseOutcome.Refused, []);
        if (count > goods.Remaining)
            return new(PurchaseOutcome.SoldOut, []);
        var cost = goods.Cost.Times(count);
        if (!cost.Pay())
            return new(PurchaseOutcome.TooPoor, []);
        var given = Rewards.Pay(goods.Reward.Times(count), goods.Source);
        if (given.Count == 0)
        {
            cost.Refund();
            return new(PurchaseOutcome.Refused, []);
        }
        if (goods.Bought is { } bought)
            bought.Value += count;
        return new(PurchaseOutcome.Bought, given);
    }
}
