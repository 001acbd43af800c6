namespace Game;

public static class PriceOfCost
{
    /// <summary>Shows the item's icon and the amount, in red while the player has too little.</summary>
    public static void Show(this Price price, Cost cost) =>
        price.Show(
            ItemSpriteSo.GetItemSprite(cost.Type),
            ItemTexts.Amount(cost.Type, cost.Amount),
            !cost.CanPay,
            isDear: cost is { Type: MoneyVisualType.Diamond or MoneyVisualType.GoldenJewel, Amount: > 0 }
        );

    /// <summary>The same as "held / price".</summary>
    public static void ShowAgainstHeld(this Price price, Cost cost, string separator = " / ") =>
        price.Show(
            ItemSpriteSo.GetItemSprite(cost.Type),
            ItemTexts.Short(Items.Amount(cost.Type), 1) + separator + ItemTexts.Short(cost.Amount, 1),
            !cost.CanPay
        );
}
