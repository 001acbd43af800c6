using Engine;

namespace Game.Screens;

/// <summary>The banners of one block.</summary>
public sealed class SummonPopup : PopupObjectParent<SummonPopupArgs>
{
    internal const string SummonMusic = "BGM/Summon";
    private const int BlockCount = 3;

    [Wired]
    private SummonBannerView bannerView = null!;

    [Wired]
    private Scroll rail = null!;

    [Wired]
    private Template pictureTab = null!,
        plainTab = null!;

    [Wired]
    private BaseMoney ticketCounter = null!;

    [Wired]
    private SceneObject piecesCounter = null!;

    [Wired]
    private SummonLevelBar kindLevel = null!,
        bannerLevel = null!;

    [Wired]
    private Label skillNote = null!,
        closedNote = null!;

    [Wired]
    private RedDotBinder kindRewards = null!,
        bannerRewards = null!;

    [Wired]
    private BaseSummonButton adButton = null!,
        tenButton = null!,
        thirtyButton = null!;

    [Wired]
    private Label previousName = null!,
        nextName = null!;

    [Wired]
    private SummonRatesPanel rates = null!;

    [Wired]
    private SummonRewardPanel rewards = null!;

    [Wired]
    private SummonStage stage = null!;

    private readonly List<SummonTab> tabs = [];
    private readonly Dictionary<SummonBlock, SummonBanner> lastShown = [];

    /// <summary>The server features other companions now.</summary>
    private bool isStale;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.SummonPopup;
    public override string Music => SummonMusic;
    public SummonBanner Banner { get; private set; } = null!;

    public override void OnInitialize()
    {
        stage.Closed.Add(OnResultClosed, this);
        rewards.Claimed.Add(Redraw, this);
        GlobalEventModule.AddEvent(DataChanged.OnGameSettingChanged, () => isStale = true, this);
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (!isStale || stage.IsShown)
            return;
        ModalPanel.HideAll(Object);
        ShowBlock(Banner);
    }

    public override void OnShow()
    {
        stage.Hide(); // a click may have started a summon while the popup was closing
        var wanted = Args?.Banner ?? FirstToShow(Args?.Block ?? SummonBlock.Skills);
        ShowBlock(SummonBanners.WhyLocked(wanted.Block) == null ? wanted : FirstToShow(SummonBlock.Skills));
    }

    public override void OnHide() => stage.Hide();

    public override void HidePopup()
    {
        if (!stage.IsSummoning)
            base.HidePopup();
    }

    /// <param name="direction">1 or -1.</param>
    public void MoveBlock(int direction)
    {
        var block = Neighbour(direction);
        if (SummonBanners.WhyLocked(block) is { } reason)
            Refusal.Show(reason);
        else if (!stage.IsSummoning)
            ChangePage(() => ShowBlock(FirstToShow(block)));
    }

    public void Summon(BaseSummonButton button) => stage.Summon(button.Order);

    public void OpenRates() => rates.Open(Banner);

    public void OpenKindRewards() => rewards.Open(Banner.Levels!);

    public void OpenBannerRewards() => rewards.Open(((FeaturedBanner)Banner).OwnLevel);

    private SummonBlock Neighbour(int direction) =>
        (SummonBlock)(((int)Banner.Block + direction + BlockCount) % BlockCount);

    private SummonBanner FirstToShow(SummonBlock block) =>
        SummonGuide.BannerOfQuest(block)
        ?? (block == SummonBlock.Companions ? SummonBanners.LeadingCompanions() : lastShown.GetValueOrDefault(block))
        ?? SummonBanners.Offered(block)[0];

    /// <summary>A banner that is gone or locked gives way to the nearest open one before it.</summary>
    private void ShowBlock(SummonBanner wanted)
    {
        isStale = false;
        var offered = SummonBanners.Offered(wanted.Block);
        rail.Content.Object.DestroyChildren();
        tabs.Clear();
        foreach (var banner in offered)
        {
            var tab = (banner is SkillBanner ? plainTab : pictureTab).Create<SummonTab>(rail.Content.Object);
            tab.Show(banner, OnTabClicked);
            tabs.Add(tab);
        }
        var open = offered.Where(banner => banner.LockedBecause == null);
        Select(open.Where(banner => banner.Id <= wanted.Id).MaxBy(banner => banner.Id)!);
        ShowTab(tabs[offered.IndexOf(Banner)].Object.Get<Box>()!);
        previousName.Text = BannerLook.NameOf(Neighbour(-1));
        nextName.Text = BannerLook.NameOf(Neighbour(1));
    }

    /// <summary>Stays at the top if the tab is in sight there, since the first one has the free summon.</summary>
    private void ShowTab(Box tab)
    {
        rail.ScrollToTop(animation: false);
        if (tab.In(rail.View).Bottom < rail.View.Rect.Bottom)
            rail.CenterOn(tab, seconds: 0);
    }

    private void OnTabClicked(SummonBanner banner)
    {
        if (!stage.IsSummoning && banner.IsOffered)
            Select(banner);
    }

    private void Select(SummonBanner banner)
    {
        Banner = lastShown[banner.Block] = banner;
        tabs.ForEach(tab => tab.SetSelected(tab.Banner == banner));
        var (_, adKey, rewardKey) = SummonBadges.KeysOf(banner);
        adButton.Object.Get<RedDotBinder>()!.ChangeKey(adKey);
        kindRewards.ChangeKey(rewardKey);
        tenButton.Object.Get<GuideAnchor>()!.Target = SummonGuide.ButtonOf(banner.Block);
        ticketCounter.Object.SetActive(banner.Ticket != null);
        ticketCounter.ChangeType(banner.Ticket ?? MoneyVisualType.Null);
        piecesCounter.SetActive(banner is SkillBanner);
        adButton.Object.SetActive(banner.AdDraws != null);
        bannerView.Show(banner, BannerLook.Of(banner, (banner as FeaturedBanner)?.AnySpecies()));
        Redraw();
        SummonGuide.OnBannerShown(banner);
    }

    private void Redraw()
    {
        kindLevel.Object.SetActive(Banner.Levels != null);
        skillNote.Object.SetActive(Banner.Levels == null);
        if (Banner.Levels is { } levels)
            kindLevel.Show(levels);
        bannerLevel.Object.SetActive(Banner is FeaturedBanner);
        if (Banner is FeaturedBanner featured)
        {
            bannerLevel.Show(featured.OwnLevel);
            bannerRewards.ChangeKey(featured.BadgeKey);
        }
        closedNote.Text = Banner.ClosedBecause ?? "";
        closedNote.Object.Parent!.SetActive(closedNote.Text != "");
        adButton.Show(Banner);
        tenButton.Show(Banner);
        thirtyButton.Show(Banner);
    }

    private void OnResultClosed()
    {
        ShowBlock(Banner);
        SummonGuide.OnResultClosed();
    }
}
