/*
 * Hosts the pages about the archer, chooses the one to open and leads the player through the
 * quests that are done here. Showing the popup sets the tab locks, selects a page and ends in
 * OnPageShown, which sets the currency on display and calls Lead. Lead hands the table of guide
 * rows to Guide, whose actions point at a tab while the player is elsewhere and at a control once
 * the page is right. Changing the tab runs the same path again, so the hint moves on with the
 * player.
 */
using Engine;
using static Game.Define.Tutorial;

namespace Game.Screens;

/// <summary>The six pages about the archer.</summary>
public sealed class CharacterPopup : PopupObjectParent<CharacterPopupArgs>
{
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

    /// <summary>Whether attack can be bought for another try at a lost trial.</summary>
    private bool LacksPower =>
        !goldTab.IsLocked
        && GoldUpgrades.IsOpen(GoldUpgrades.Of(StatString.AttackPower))
        && DB_PlayerGameData.Ins.powerPoint.Value < DB_PlayerGameData.Ins.nextTrialPower.Value;

    /// <summary>
    /// The tab's place among its siblings is cast to the enum, so the tabs in the scene must stand
    /// in the order of CharacterTab.
    /// </summary>
    private CharacterTab Current => (CharacterTab)tabs.Current!.Object.Index;

    /// <summary>
    /// Built anew at each read. The same tutorial step appears in several rows, for a ping, a mask
    /// and a talk line, and each action checks the current page for itself.
    /// </summary>
    private GuideRow[] PageShown =>
        [
            new(GoldSteps, Done: false, () => GuideTo(CharacterTab.Gold, GuideTarget.GoldTab, goldPage.GuideOnPage)),
            new(
                [UpgradeStat],
                Done: false,
                () => GuideTo(CharacterTab.Points, GuideTarget.PointsTab, GuideTarget.RaiseStat)
            ),
            new(
                [AchieveStat],
                Done: false,
                () => GuideTo(CharacterTab.Points, GuideTarget.PointsTab, GuideTarget.RaiseStatAll)
            ),
            new(JobSteps, Done: false, GuideToTrial),
            new(
                [RerollAbility],
                Done: false,
                () => GuideTo(CharacterTab.Abilities, GuideTarget.AbilityTab, GuideTarget.Reroll)
            ),
            new([.. JobSteps, RerollAbility], Done: true, Guide.HidePing),
            new([UpgradeGoldAtk], Done: false, () => MaskTabUnlessOn(CharacterTab.Gold, GuideTarget.GoldTab)),
            new([UpgradeJob], Done: false, () => MaskTabUnlessOn(CharacterTab.Job, GuideTarget.JobTab)),
            new([UpgradeJob], Done: false, () => TalkOn(CharacterTab.Job)),
            new([UpgradeStat], Done: false, () => TalkOn(CharacterTab.Points)),
        ];

    public override void OnWake()
    {
        base.OnWake();
        tabs.Init();
        tabs.OnSelected.Add(_ => OnPageShown(), this);
        // The mask on the trial button waits until the talk has ended.
        Talk.Instance.Ended.Add(() => Guide.React([new([UpgradeJob], Done: false, MaskTrialIfOpen)]), this);
    }

    public override void OnShow()
    {
        // Locks are set before the tab is chosen, because the choice below reads IsLocked.
        goldTab.LockBecause(Unlocks.WhyLocked(GoldUpgrades.FirstQuest));
        costumesTab.LockBecause(Unlocks.WhyLocked(Jobs.FirstQuestAfterPromotion));
        var tab = tabs.Object.Children[(int)(Args?.Tab ?? CharacterTab.Info)].Get<UITab>()!;
        var before = tabs.Current;
        // Without arguments the info page opens, and a locked page falls back to it as well.
        tabs.Select(tab.IsLocked ? (int)CharacterTab.Info : tab.Object.Index);
        // When the tab stays the same, the page is refreshed by hand, so that the currency and the
        // guide are still brought up to date for this opening.
        if (tabs.Current == before)
            OnPageShown();
        if (Args is { IsPromoted: true })
            Promotion.Open();
    }

    public override void OnHide() => bubble.Close();

    public void SelectTab(CharacterTab page) => tabs.Select((int)page);

    /// <summary>Points at what the current quest needs next in this popup.</summary>
    public void Lead() => Guide.React(PageShown);

    public void Explain(string title, string text) => bubble.Open(bubble.StartPosition, title, text);

    private void OnPageShown()
    {
        // Pages without a currency of their own show gold.
        pageCurrency.ChangeType(
            Current switch
            {
                CharacterTab.Points => MoneyVisualType.StatPoint,
                CharacterTab.Costumes => MoneyVisualType.GoldenJewel,
                CharacterTab.Abilities => MoneyVisualType.Dice,
                _ => MoneyVisualType.Gold,
            }
        );
        Lead();
    }

    private void GuideTo(CharacterTab page, GuideTarget tab, GuideTarget control) =>
        GuideTo(page, tab, () => Guide.Ping(control));

    /// <summary>
    /// Needs no memory of the first step: pressing the pinged tab shows the page, which calls Lead,
    /// and this time onPage runs.
    /// </summary>
    private void GuideTo(CharacterTab page, GuideTarget tab, Action onPage)
    {
        if (Current == page)
            onPage();
        else
            Guide.Ping(tab, 0.2f);
    }

    /// <summary>
    /// Finds the first thing that stands between the player and the trial. Missing power comes
    /// first and leads to the gold page, for example with 900 points where the next trial asks for
    /// 1000. With enough power and speed, the challenge button is the goal. If only speed is
    /// missing, the gold page points at its purchase, while from elsewhere the way leads to the
    /// condition on the job page. A running challenge needs no hint.
    /// </summary>
    private void GuideToTrial()
    {
        if (JobTrialPanel.IsChallengeInProgress)
            return;
        // LacksPower is also false while the gold tab or the attack upgrade is locked, so the
        // player is not sent where nothing can be bought.
        if (LacksPower)
            GuideTo(CharacterTab.Gold, GuideTarget.GoldTab, goldPage.GuideToAll);
        else if (!JobUpgrade.LacksSpeed)
            GuideTo(CharacterTab.Job, GuideTarget.JobTab, GuideTarget.JobChallenge);
        else if (Current == CharacterTab.Gold)
            Guide.Ping(GuideTarget.BuySpeed);
        else
            GuideTo(CharacterTab.Job, GuideTarget.JobTab, () => Guide.Ping(jobPage.SpeedCondition));
    }

    /// <summary>
    /// On another page the line stays held; it gets its next chance when the page changes and Lead
    /// runs again.
    /// </summary>
    private void TalkOn(CharacterTab page)
    {
        if (Current == page)
            Guide.ShowHeldLine();
    }

    // A mask on a button that is off would lock the player in.
    private void MaskTrialIfOpen()
    {
        // The talk may end after the popup is closed or the page left, hence the checks on both.
        if (Object.Active && Current == CharacterTab.Job && Jobs.CheckCanUpgradeJob())
            Guide.Mask(GuideTarget.JobChallenge);
    }

    private void MaskTabUnlessOn(CharacterTab page, GuideTarget tab)
    {
        // On the right page already, a mask on its tab would ask for a needless press.
        if (Current != page)
            Guide.Mask(tab);
    }
}
