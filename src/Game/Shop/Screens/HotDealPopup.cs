using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>Sells a hot deal, and closes when that ends.</summary>
public class HotDealPopup : PopupWithArgs<HotDealPopupArgs>
{
    /// <summary>Whoever clicks here and there on the field hits "Buy", and then "Yes", before he has seen either.</summary>
    private const double UnseenSeconds = 1;

    [Wired]
    private SceneFigure person = null!;

    [Wired]
    private ZirerIllustLoader companion = null!;

    [Wired]
    private Label productName = null!,
        efficiency = null!;

    [Wired]
    private Countdown timeLeft = null!;

    [Wired]
    private RewardRow preview = null!;

    [Wired]
    private PushButton buyButton = null!;

    [Wired]
    private Price price = null!;
    private double sellsFrom;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.HotDealPopup;
    public override PopupOpenMode OpenMode => PopupOpenMode.Overlay;

    public override void OnInitialize() => buyButton.Clicked.Add(Buy, this);

    public override void OnShow() => Show(Args.Deal);

    // Only the popup on top can close, and the player may have fetched jewels meanwhile.
    public override void OnReturnedToTop() => OnShow();

    // Until now its pictures were loading, out of sight.
    public override Tween PlayOpenAnimation(float seconds)
    {
        sellsFrom = Args.IsUnasked ? Time.RealNow + UnseenSeconds : 0;
        return base.PlayOpenAnimation(seconds);
    }

    protected virtual void Show(HotDeal deal)
    {
        deal.Open();
        productName.Text = deal.Product.Name;
        efficiency.Text = Texts.Format("HotValue", deal.Efficiency);
        preview.Show(Rewards.Merge(deal.Product.Rewards));
        price.Show(deal.Product.Cost);
        timeLeft.Show(() => deal.SecondsLeft, ended: HidePopup);
        person.Object.SetActive(deal.Figure != null);
        companion.Object.SetActive(deal.Figure == null);
        if (deal.Figure == null)
        {
            companion.Load(deal.Zirer);
            return;
        }
        person.Figure.Data = Skeletons.Get(deal.Figure);
        person.Figure.Loop("idle");
    }

    // It asks, since it has opened by itself, perhaps under a click that was meant for the battle.
    private void Buy()
    {
        if (Args.Deal is not { IsPurchasable: true, Product: var product } deal)
            return;
        if (Time.RealNow < sellsFrom)
        {
            sellsFrom = Time.RealNow + UnseenSeconds;
            Refusal.Show(Texts.Get("ConfirmAfterPause"));
            return;
        }
        var costsJewels = product.Currency == MoneyVisualType.GoldenJewel;
        if (costsJewels && !product.CheckJewels())
            return;
        if (product.Cost.Shortage is { } reason)
        {
            Refusal.Show(reason);
            return;
        }
        UI_PopUp.AskToPay(
            Texts.Get("ShopBuy"),
            Texts.Format(
                costsJewels ? "PassBuyMessage" : "DiamondBuyMessage",
                ItemTexts.Amount(product.Currency, product.Price),
                product.Name
            ),
            () => PopupManager.Instance.HidePopup(PopupId, onComplete: Order)
        );

        void Order()
        {
            if (costsJewels)
                product.Order();
            else if (!deal.BuyOnDevice())
                BaseSimpleToastManager.Instance.SetToast("ShopUnknownProduct"); // it has ended meanwhile
        }
    }
}

/// <summary>The hot deal of a VIP tier, with the tier's emblem and percentages.</summary>
public sealed class HotDealVIPPopup : HotDealPopup
{
    [Wired]
    private Image emblem = null!;

    [Wired]
    private VipPerks perks = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.HotDealVIPPopup;

    protected override void Show(HotDeal deal)
    {
        base.Show(deal);
        var tier = VipTier.Of(deal.Product.Number);
        emblem.Sprite = deal.Product.Icon;
        perks.Show(tier, tier);
    }
}
