using Engine;

namespace Game.Screens;

/// <summary>A line under a building's picture: a value that rises with its rank.</summary>
public sealed record BuildingStatLine(string Icon, string Name, Func<BuildingRank, string> ValueAt);

/// <param name="Tab">The name of the tab to open on, unless it is locked.</param>
public sealed record BuildingPopupArgs(GameScenePopupIndex Popup, string Tab) : PopupArgs(Popup);

/// <summary>
/// The popup of any building: its picture, rank rewards and upgrade. A building with more to offer adds tabs and pages
/// in its template, and derives from this class where they need code.
/// </summary>
public class BuildingPopup : PopupObjectParent<BuildingPopupArgs>
{
    /// <summary>Lets the player see the full gauge before the rank rises.</summary>
    private const float FinishDelaySeconds = 0.3f;

    [Wired("building")]
    private TerritoryBuildingType type;

    [Wired]
    private UITab manageTab = null!;

    [Wired]
    private BuildingPortrait buildingPortrait = null!;

    [Wired]
    private RankRewardRow[] rankReward = null!;

    [Wired]
    private BuildingMissionPanel missionPanel = null!;
    private Running upgrading;

    public override GameScenePopupIndex PopupId => Building.Popup;

    protected Building Building => Building.Of(type);

    [Wired("tabs")]
    protected UITabGroup Tabs { get; private set; } = null!;

    /// <summary>Up to two lines beneath the rank's bonus.</summary>
    protected virtual BuildingStatLine[] ExtraStats => [];

    /// <summary>Where the arrow points. It runs when the popup opens, a tab is chosen or a quest begins.</summary>
    protected virtual GuideRow[] Guidance => [];

    private BuildingStatLine Bonus =>
        new(
            Building.BonusStat == StatString.AttackPower ? "stat_attack" : "stat_skill",
            GameManager.GetStatName(Building.BonusStat),
            rank => NumberText.Percent(Building.BonusPercent(rank))
        );

    public override void OnWake()
    {
        base.OnWake();
        Tabs.Init();
        Tabs.OnSelected.Add(OnTabSelected, this);
        manageTab.Object.Get<RedDotBinder>()!.ChangeKey($"{Building.Badge}_MANAGE");
        Building.RankCell.reporter.Add(_ => OnRankChanged(), this);
        QuestManager.Instance.Started.Add(_ => PointTheWay(), this);
    }

    public override void OnShow()
    {
        Building.FinishUpgrade();
        RefreshPanel();
        Tabs.Select(manageTab);
        if (Args != null)
            Tabs.Select(Tabs.Object.Find(Args.Tab)!.Get<UITab>());
        FollowUpgrade();
        PointTheWay();
    }

    public override void OnRevealed() => RefreshPanel();

    /// <summary>A tab without a page stands for the popup that it opened over this one.</summary>
    public override void OnReturnedToTop()
    {
        if (Tabs.Current?.Content == null)
            Tabs.Select(manageTab);
    }

    public void Upgrade()
    {
        if (!Building.StartUpgrade())
            return;
        missionPanel.Show(Building);
        FollowUpgrade();
    }

    public void ClaimUpTo(BuildingRank rank)
    {
        Rewards.Show(Building.ClaimUpTo(rank));
        RefreshPanel();
    }

    /// <summary>What a click on one of the other tabs says instead of opening it; null opens it.</summary>
    protected virtual string? WhyLocked(UITab tab) => Building.IsBuilt ? null : Texts.Get("RequestUnlockBuilding");

    protected virtual void OnTabSelected(UITab tab)
    {
        PointTheWay();
        if (tab.Content == null)
            manageTab.Content!.SetActive(true); // stays in sight behind that tab's popup
        if (tab == manageTab)
            RefreshPanel();
    }

    private void PointTheWay()
    {
        if (Object.Active)
            Guide.React(Guidance);
    }

    private void RefreshPanel()
    {
        buildingPortrait.Show(Building, [Bonus, .. ExtraStats]);
        for (var i = 0; i < rankReward.Length; i++)
            rankReward[i].Show(Building, BuildingRank.D + i);
        missionPanel.Show(Building);
        foreach (var child in Tabs.Object.Children)
        {
            if (child.Get<UITab>() is { } tab && tab != manageTab)
                tab.LockBecause(WhyLocked(tab));
        }
    }

    /// <summary>Finishes a running upgrade on time, also when this popup has been closed meanwhile.</summary>
    private void FollowUpgrade()
    {
        upgrading.Stop();
        upgrading = Run(async ct =>
        {
            await Frames.Until(() => !Building.HasUpgrade || Building.CheckUpgrade, ct);
            await Frames.Delay(Clock.Real, FinishDelaySeconds, ct);
            Building.FinishUpgrade();
        });
    }

    private void OnRankChanged()
    {
        if (!Object.Active)
            return;
        RefreshPanel();
        buildingPortrait.Celebrate();
    }
}
