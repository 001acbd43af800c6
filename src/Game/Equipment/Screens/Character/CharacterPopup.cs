/*
 * Hosts six tabbed pages and keeps the currency counter and the tutorial hints in step with the
 * page on show. OnShow sets the locks and picks the page from the popup's arguments; a change of
 * tab then arrives in OnPageShown, which sets the counter and calls Lead. Lead hands the PageShown
 * rows to the guide, and most of their actions compare Current with the page they need: on another
 * page they point at its tab, on the right one at the control.
 */
using Engine;
using Game.Battle;
using static Game.Define;
using static Game.Define.Tutorial;

namespace Game.Screens;

/// <summary>The six pages about the archer. A <see cref="PageRequest"/> names the page to open on.</summary>
public sealed class CharacterPopup : PopupObjectParent
{
    /// <summary>
    /// The values are cast to and from the index of a tab, so their order must match the order of
    /// the tabs in the scene.
    /// </summary>
    public enum Page
    {
        Info,
        Gold,
        Points,
        Job,
        Costumes,
        Abilities,
    }

    private static readonly Tutorial[] GoldSteps = [UpgradeGoldAtk, UpgradeGoldAtk2, UpgradeGoldAtk3, UpgradeGoldAspd];
    private static readonly Tutorial[] JobSteps = [UpgradeJob, UpgradeJob2];

    [Wired]
    private UITabGroup tabs = null!;

    [Wired]
    private UITab goldTab = null!,
        costumesTab = null!;

    [Wired]
    private BaseMoney pageCurrency = null!;

    [Wired]
    private GrowthPopup goldPage = null!;

    [Wired]
    private JobUpgrade jobPage = null!;

    [Wired]
    private StatusInfoPanel bubble = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.CharacterPopup;

    [Wired]
    public PerkPanel PerkPanel { get; private set; } = null!;

    [Wired]
    public JobTrialPanel JobTrial { get; private set; } = null!;

    [Wired]
    public PromotionPanel Promotion { get; private set; } = null!;

    [Wired]
    public CostumeZoom Zoom { get; private set; } = null!;

    private Page Current => (Page)tabs.Current!.Object.Index;

    /// <summary>
    /// Several rows can share a tutorial. UpgradeJob, for instance, has one row that points the
    /// way, one that masks the Job tab while another page is open, and one that shows the held line
    /// on the Job page. The actions read Current when they run, not when the rows are built.
    /// </summary>
    private GuideRow[] PageShown =>
        [
            new(GoldSteps, Done: false, () => GuideTo(Page.Gold, GuideTarget.GoldTab, goldPage.GuideOnPage)),
            new([UpgradeStat], Done: false, () => GuideTo(Page.Points, GuideTarget.PointsTab, GuideTarget.RaiseStat)),
            new(
                [AchieveStat],
                Done: false,
                () => GuideTo(Page.Points, GuideTarget.PointsTab, GuideTarget.RaiseStatAll)
            ),
            new(JobSteps, Done: false, GuideToTrial),
            new(
                [RerollAbility],
                Done: false,
                () => GuideTo(Page.Abilities, GuideTarget.AbilityTab, GuideTarget.Reroll)
            ),
            new([.. JobSteps, RerollAbility], Done: true, Guide.HidePing),
            new([UpgradeGoldAtk], Done: false, () => MaskTabUnlessOn(Page.Gold, GuideTarget.GoldTab)),
            new([UpgradeJob], Done: false, () => MaskTabUnlessOn(Page.Job, GuideTarget.JobTab)),
            new([UpgradeJob], Done: false, () => TalkOn(Page.Job)),
            new([UpgradeStat], Done: false, () => TalkOn(Page.Points)),
        ];

    public override void OnWake()
    {
        base.OnWake();
        tabs.Init();
        tabs.OnSelected.Add(_ => OnPageShown(), this);
        Talk.Instance.Ended.Add(() => Guide.React([new([UpgradeJob], Done: false, MaskTrialIfOpen)]), this);
    }

    public override void OnShow()
    {
        // The locks come before the choice of page, which reads IsLocked and falls back to Info
        // for a locked tab.
        goldTab.LockBecause(Unlocks.WhyLocked(GoldUpgrades.FirstQuest));
        costumesTab.LockBecause(Unlocks.WhyLocked(Jobs.FirstQuestAfterPromotion));
        // The end of a trial leads to the Job page. Otherwise a PageRequest names the page, and
        // with other arguments or none the page is 0, which is Info.
        var trial = _myArgs as JobChallengeEnd;
        var page = trial != null ? (int)Page.Job : (_myArgs as PageRequest)?.Page ?? 0;
        var tab = tabs.Object.Children[page].Get<UITab>()!;
        var before = tabs.Current;
        tabs.Select(tab.IsLocked ? (int)Page.Info : tab.Object.Index);
        // When the popup reopens on the page it showed last, the tab does not change, so the
        // counter and the hints are refreshed by hand instead of through OnSelected.
        if (tabs.Current == before)
            OnPageShown();
        if (trial is { IsPromoted: true })
            Promotion.Open();
    }

    public override void OnHide() => bubble.Close();

    public void SelectTab(Page page) => tabs.Select((int)page);

    /// <summary>Points at what the current quest needs next in this popup.</summary>
    public void Lead() => Guide.React(PageShown);

    public void Explain(string title, string text) => bubble.Open(bubble.StartPosition, title, text);

    private void OnPageShown()
    {
        // Info, Gold and Job have no case of their own and fall through to gold.
        pageCurrency.ChangeType(
            Current switch
            {
                Page.Points => MoneyVisualType.StatPoint,
                Page.Costumes => MoneyVisualType.GoldenJewel,
                Page.Abilities => MoneyVisualType.Dice,
                _ => MoneyVisualType.Gold,
            }
        );
        Lead();
    }

    private void GuideTo(Page page, GuideTarget tab, GuideTarget control) =>
        GuideTo(page, tab, () => Guide.Ping(control));

    private void GuideTo(Page page, GuideTarget tab, Action onPage)
    {
        if (Current == page)
            onPage();
        else
            Guide.Ping(tab, 0.2f);
    }

    /// <summary>
    /// Points at nothing while a trial runs. With enough speed the way leads to the challenge
    /// button. Without it, the Gold page points at the purchase of speed, and any other page leads
    /// to the Job tab and, once there, to the unmet speed condition.
    /// </summary>
    private void GuideToTrial()
    {
        if (JobTrialPanel.IsChallengeInProgress)
            return;
        if (!JobUpgrade.LacksSpeed)
            GuideTo(Page.Job, GuideTarget.JobTab, GuideTarget.JobChallenge);
        else if (Current == Page.Gold)
            Guide.Ping(GuideTarget.BuySpeed);
        else
            GuideTo(Page.Job, GuideTarget.JobTab, () => Guide.Ping(jobPage.SpeedCondition));
    }

    private void TalkOn(Page page)
    {
        if (Current == page)
            Guide.ShowHeldLine();
    }

    // A mask on a button that is off would lock the player in.
    private void MaskTrialIfOpen()
    {
        // Tested when the talk ends, because by then the popup may be hidden or on another page.
        if (Object.Active && Current == Page.Job && Jobs.CheckCanUpgradeJob())
            Guide.Mask(GuideTarget.JobChallenge);
    }

    private void MaskTabUnlessOn(Page page, GuideTarget tab)
    {
        if (Current != page)
            Guide.Mask(tab);
    }
}
