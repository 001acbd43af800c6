using Engine;

namespace Game.Screens;

/// <summary>The shop's ten tabs.</summary>
public sealed class ShopPopup : PopupObjectParent<ShopPopupArgs>
{
    [Wired]
    private UITabGroup rail = null!;

    [Wired]
    private BaseMoney currency = null!;

    [Wired]
    private Shelf dealShelf = null!,
        diamondShelf = null!,
        normalShelf = null!,
        mileageShelf = null!,
        benefitShelf = null!;

    [Wired]
    private PackagePanel packagePage = null!;

    [Wired]
    private ExchangeBuyPopup dialog = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.ShopPopup;

    public override void OnWake()
    {
        base.OnWake();
        rail.Init();
        rail.OnSelected.Add(ShowCurrency, this);
        GlobalEventModule.AddEvent(ShopEvent.Changed, HideEmptyTabs, this);
        dealShelf.Show(() => HotDeal.All.Where(deal => deal.IsPurchasable).Select(OfferOf));
        diamondShelf.Show(() => ShopProduct.DiamondPacks.Select(DiamondOffer));
        normalShelf.Show(() => ShopGoods.Normal.Select(goods => dialog.OfferOf(goods)));
        DB_PlayerGameData.Ins.clearStage.reporter.Add(_ => normalShelf.Redraw(), this); // its amounts grow
        mileageShelf.Show(() => ShopGoods.ForMileage.Select(goods => dialog.OfferOf(goods)));
        benefitShelf.Show(() => Benefits.Offered.Select(BenefitOffer));
    }

    public override void OnShow()
    {
        QVAnalytics.Ins.LogEventWithProgress("shop_view", ("panel", "shop"));
        Missions.Report(Deed.ShopVisit);
        HideEmptyTabs();
        if (Args != null)
            rail.Select(Args.Tab);
        else
            SelectDefaultTab();
        if (rail.Current == null)
            rail.SelectFirst();
    }

    public void OpenSeasonSale()
    {
        rail.Select<PackageTab>();
        packagePage.Select(PackageShelf.Season);
    }

    private static Offer OfferOf(HotDeal deal) =>
        Offer.Of(deal.Product) with
        {
            // A card has no room for the tickets of a VIP's day.
            Rewards = [.. Rewards.Merge(deal.Product.Rewards).Take(deal.Product.Contents.Length)],
            Buy = deal.ShowPopup,
            Picture = deal.Product.Picture,
            SecondsLeft = () => deal.SecondsLeft,
            Tag = Texts.Format("HotValue", deal.Efficiency),
        };

    private static Offer DiamondOffer(ShopProduct pack) =>
        Offer.Of(pack) with
        {
            Picture = pack.Picture,
            Tag = pack.CellKey == null ? "" : Texts.Get("ShopDoubled"),
        };

    private static Offer BenefitOffer(ShopProduct benefit) =>
        Offer.Of(benefit) with
        {
            Rewards = benefit.Contents,
            Info = benefit.Info,
            Note = ProductLimitType.AccountOnce.Left(benefit.CanBuy ? 1 : 0, 1),
            Tag = benefit == Benefits.Both && benefit.CanBuy ? Texts.Get("ShopSale") : "",
            LockedBecause = Benefits.IsLocked(benefit) ? Texts.Get("ShopGoblinLocked") : null,
        };

    private void SelectDefaultTab()
    {
        if (HotDealManager.HasPurchaseAbleHotDeal)
            rail.Select<HotDealTab>();
        else if (!QVAds.AreRemoved)
            rail.Select<BenefitTab>();
        else if (VipTier.Held == VipTier.Top)
            rail.Select<PackageTab>();
        else
            rail.SelectFirst();
    }

    private void HideEmptyTabs()
    {
        ShowTab(rail.GetTab<HotDealTab>()!, HotDealManager.HasPurchaseAbleHotDeal);
        ShowTab(rail.GetTab<BenefitTab>()!, !Benefits.OwnsAll);
        rail.ReselectIfCurrentLocked();

        static void ShowTab(UITab tab, bool isShown)
        {
            tab.SetLock(!isShown);
            tab.Object.SetActive(isShown);
        }
    }

    private void ShowCurrency(UITab tab)
    {
        if (tab.TabType is not BenefitTab)
            currency.ChangeType(tab.TabType is MileageTab ? MoneyVisualType.Mileage : MoneyVisualType.Diamond);
    }
}
