/*
 * Shows the shop with each of its tabs, the purchase guides, the hot deals and the popups of
 * subscriptions and VIP. Most samples go through Popup, which calls StartOffers, opens the popup
 * and then taps the given controls in order. StartOffers writes the season, the VIP tier, the
 * tickets and the end times of the deals into global state, so it must precede the opening. The
 * monthly diamonds and the castle skin have setups of their own.
 */
using Engine;
using Game;
using Game.Tests;

namespace Gallery;

internal sealed class ShopSamples : SampleSet
{
    /// <summary>
    /// Each word makes both a title and a control name: "deal" gives the sample "popups/ShopPopup,
    /// deal", which taps "dealTab". An entry must therefore match a control in the popup.
    /// </summary>
    private static readonly string[] Tabs =
    [
        "deal",
        "jewel",
        "vip",
        "event",
        "month",
        "diamond",
        "package",
        "normal",
        "mileage",
        "benefit",
    ];

    /// <summary>
    /// StartOffers gives each of these a running end time. The HotDealPopup and HotDealVIPPopup
    /// samples take their products from this list, so a new one needs its product here as well.
    /// </summary>
    private static readonly string[] RunningDeals =
    [
        "pack_hotchapter1",
        "pack_hotlimited",
        "pack_hotadbless",
        "pack_hotawake20",
        "pack_hotvip7",
    ];

    public override IEnumerable<Sample> Samples =>
        [
            .. Tabs.Select(tab => Popup(GameScenePopupIndex.ShopPopup, $", {tab}", taps: $"{tab}Tab")),
            Popup(GameScenePopupIndex.ShopPopup, ", daily", null, "packageTab", "segment1"),
            Popup(
                GameScenePopupIndex.ShopPopup,
                ", quantity",
                null,
                "normalTab",
                "normalShelf/view/content/grid/card2/card/buyButton"
            ),
            Popup(GameScenePopupIndex.BuyGuidePopup, "", () => new BuyGuidePopupArgs(ShopProduct.Get("item_dia_04"))),
            Popup(
                GameScenePopupIndex.BuyGuidePopup,
                ", useless yet",
                () => new BuyGuidePopupArgs(ShopProduct.Get("pack_elweaponday1"))
            ),
            Popup(GameScenePopupIndex.BuyGuidePopup, ", vip", () => new BuyGuidePopupArgs(VipTier.Next.Product)),
            Popup(
                GameScenePopupIndex.BuyGuidePopup,
                ", costume",
                () => new BuyGuidePopupArgs(ShopProduct.Get("costume_01"))
            ),
            Popup(
                GameScenePopupIndex.BuyGuidePopup,
                ", castle skin",
                () => new BuyGuidePopupArgs(ShopProduct.Get("castleskin_01"))
            ),
            new("popups/CastlePopup, skin for sale", ShowSkinForSale) { Player = Players.Veteran },
            Popup(GameScenePopupIndex.GoldenJewelPopup, "", () => new GoldenJewelPopupArgs(3300)),
            Popup(GameScenePopupIndex.HotDealPopup, "", () => new HotDealPopupArgs(Deal("pack_hotchapter1"))),
            Popup(GameScenePopupIndex.HotDealPopup, ", companion", () => new HotDealPopupArgs(Deal("pack_hotawake20"))),
            Popup(GameScenePopupIndex.HotDealVIPPopup, "", () => new HotDealPopupArgs(Deal("pack_hotvip7"))),
            new(
                "popups/MonthlyDiamondPopup",
                game =>
                {
                    Subscription.Diamonds.Extend();
                    Open(game, GameScenePopupIndex.MonthlyDiamondPopup);
                }
            ),
            Popup(GameScenePopupIndex.MonthlyTicketPopup, ""),
            Popup(GameScenePopupIndex.VIPRewardPopup, ""),
            Popup(GameScenePopupIndex.BuffPopup, ", vip"),
            Popup(GameScenePopupIndex.GrowthSelectPopup, ", shop", taps: "shopButton"),
        ];

    /// <summary>
    /// The product must belong to a hot deal, as the result is used without a null check.
    /// </summary>
    private static HotDeal Deal(string product) => HotDeal.Of(ShopProduct.Get(product))!;

    private static Sample Popup(
        GameScenePopupIndex popup,
        string state,
        Func<PopupArgs>? args = null,
        params string[] taps
    ) =>
        new(
            $"popups/{popup}{state}",
            game =>
            {
                // The arguments come as a function so that they are made after StartOffers.
                // VipTier.Next, for example, is then read with the tier already at 6, not when the
                // list of samples is built. Without a function the popup's index itself is
                // converted to PopupArgs.
                StartOffers();
                Open(game, args?.Invoke() ?? popup);
                game.TapEach(taps);
            }
        );

    private static void ShowSkinForSale(TestGame game)
    {
        // The skin must not be owned when the popup opens, or it would not be for sale.
        DB_PlayerGameData.Ins.castleSkinHave[9].Value = 0;
        Open(game, GameScenePopupIndex.CastlePopup);
        game.Tap("skinTab");
        game.Seconds(0.4f);
        var card = game.Get<Box>("skin9");
        // The jump is made without animation, so the card is centred at once and not caught
        // halfway.
        card.Object.InParents<Scroll>()!.CenterOnItem(card, animation: false);
    }

    private static void StartOffers()
    {
        QVGameSetting.Ins.i_package_season_open = 1;
        DB_PlayerGameData.Ins.vipTier.Value = 6;
        DB_PlayerGameData.Ins.frontEnter.Value = 1;
        Subscription.Tickets.Extend();
        // Fifty seconds for each minute leave a deal five sixths of its length: one of 60 minutes
        // has 3000 seconds, or 50 minutes, to go.
        foreach (var deal in RunningDeals.Select(Deal))
            deal.Cell.Value = (int)QVTime.Ins.GetServerEpochTimeAfter(deal.Minutes * 50);
    }
}
