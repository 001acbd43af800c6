namespace Game;

/// <summary>On the event bus after a purchase, and whenever else the offers have changed.</summary>
public enum ShopEvent
{
    Changed,
}

/// <summary>Applies a product that has been paid for. Its callers see to it that each order comes here once.</summary>
public static class PurchaseRewardDispatcher
{
    /// <returns>What the player was given, for the caller to show.</returns>
    public static List<Reward> Dispatch(string requestSku)
    {
        if (ShopProduct.Find(requestSku) is not { } product)
            return [];
        var rewards = product.IsMailed ? [] : product.Rewards; // they depend on what was owned before
        Record(product);
        var source = product.Kind == ProductKind.Subscription ? DiaGainSource.Subscribe : DiaGainSource.Iap;
        var given = Rewards.Pay(rewards, source);
        GlobalEventModule.EmitEvent(PlayerStat.OnTempStatChanged);
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        GlobalEventModule.EmitEvent(ShopEvent.Changed);
        return given;
    }

    private static void Record(ShopProduct product)
    {
        HotDeal.Of(product)?.MarkBought();
        switch (product.Kind)
        {
            case ProductKind.Package or ProductKind.StepUp:
                Package.Of(product).CountPurchase();
                break;
            case ProductKind.Vip:
                VipTier.Of(product.Number).Grant();
                break;
            case ProductKind.Subscription:
                Subscription.Of(product).Extend();
                break;
            case ProductKind.Pass or ProductKind.Diamonds:
                product.Cell?.Value = 1;
                break;
        }
    }
}
