/*
 * Turns a raid's goods into offers on a shelf, with the price, limit and sold-out mark of the
 * moment. An offer opens the buying dialog, whose count goes to RaidShopItem.Buy.
 */
using Engine;

namespace Game.Screens;

/// <summary>Sells a raid's goods for its tokens.</summary>
public abstract class RaidShop(RaidMode raid) : PopupObjectParent
{
    [Wired]
    private Shelf shelf = null!;

    [Wired]
    private ExchangeBuyPopup buyDialog = null!;

    public override GameScenePopupIndex PopupId => raid.Shop;

    public override void OnShow() => shelf.Show(() => raid.Data.Shop.Select(OfferOf));

    private Offer OfferOf(RaidShopItem item)
    {
        var goods = item.GoodsIn(raid);
        return new(goods.Name, [goods.Reward], goods.Cost, () => buyDialog.Open(goods, Buy))
        {
            Note = goods.LimitText,
            IsSoldOut = goods.Remaining == 0,
        };

        // The item builds its goods anew and checks the count against them. The event follows only
        // a completed purchase, for a soul stone after the choice.
        void Buy(int count) => item.Buy(raid, count, () => GlobalEventModule.EmitEvent(ShopEvent.Changed));
    }
}

public sealed class RaidShopPopup() : RaidShop(RaidMode.World);

public sealed class TrialRaidShopPopup() : RaidShop(RaidMode.Trial);
