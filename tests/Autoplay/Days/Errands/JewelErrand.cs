/*
 * Collects the shop's two gifts, then makes at most one purchase. While adFree is 0, that is only
 * the advertisement skip, so the jewels add up until it can be paid for.
 */
using Game;

namespace Autoplay;

/// <summary>Saves golden jewels for the end of advertisements, and then buys diamonds with them.</summary>
internal sealed class JewelErrand(Hand hand) : Errand(hand)
{
    protected override void Do()
    {
        if (!Open("baseMenuList/shop"))
            return;
        if (Click("diamondTab"))
            Click("diamondGift");
        if (Click("packageTab"))
            Click("packageGift");
        if (Data.adFree.Value == 0)
            Buy("benefitTab", ShopProduct.Get("function_adskip"));
        else
            Buy("diamondTab", ShopProduct.DiamondPacks.First());
    }

    private void Buy(string tab, ShopProduct product)
    {
        if (product.Cost.CanPay && Click(tab) && ClickOffer(product.Name) && Click(Sight.Button("buyButton")))
            Hand.Wait(Hand.ThinkingSeconds);
    }
}
