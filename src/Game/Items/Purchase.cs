using Engine;

namespace Game;

/// <summary>Something for sale.</summary>
/// <param name="Bought">Counts the purchases; whoever owns the cell resets it.</param>
/// <param name="Limit">The most that <paramref name="Bought"/> may reach; 0 for no limit if there is no <see cref="LimitType"/>.</param>
public sealed record Goods(Cost Cost, Reward Reward, IDBPrefNumber? Bought = null, int Limit = 0)
{
    public DiaGainSource Source { get; init; } = DiaGainSource.Exchange;

    /// <summary>The period that the limit's label names.</summary>
    public ProductLimitType LimitType { get; init; }

    /// <summary>The prices of the first, second, … purchase of a period; the last holds for all later ones.</summary>
    public decimal[] CostTiers { get; init; } = [];

    /// <summary>Follows the item's name where that tells the amount, too: "Diamond 20,000".</summary>
    public string NameSuffix { get; init; } = "";

    public string Name => ItemTexts.Name(Reward.Type, Reward.Index) + NameSuffix;
    public string LimitText => LimitType.Left(Remaining, Limit);
    public int Remaining =>
        Limit == 0 && LimitType == ProductLimitType.Unlimited
            ? int.MaxValue
            : (int)Math.Max(0, Limit - (Bought?.Value ?? 0));

    /// <summary>Null when at least one can be bought.</summary>
    public string? RefusedBecause => Remaining == 0 ? Texts.Get("SoldOut") : CostOf(1).Shortage;

    /// <summary>The most that limit and balance allow now.</summary>
    public int MostBuyable
    {
        get
        {
            if (CostTiers is not [.., var last])
                return Math.Min(Remaining, Cost.AffordableCount);
            var count = Enumerable.Range(1, CostTiers.Length).Count(purchases => CostOf(purchases).CanPay);
            var more = count < CostTiers.Length ? 0 : (Items.Amount(Cost.Type) - CostOf(count).Amount) / last;
            return (int)Math.Min(Remaining, count + more);
        }
    }

    /// <summary>The price of the next purchases together.</summary>
    public Cost CostOf(int count)
    {
        if (CostTiers is not [.., var last])
            return Cost.Times(count);
        var tiers = CostTiers.Skip((int)(Bought?.Value ?? 0)).Take(count).ToArray();
        return Cost with { Amount = tiers.Sum() + last * (count - tiers.Length) };
    }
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
        var cost = goods.CostOf(count);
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
