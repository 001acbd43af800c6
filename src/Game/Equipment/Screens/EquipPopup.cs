/*
 * Holds the tabs for bows, castle parts, sub-arrows and armor, and the windows and text bubble
 * that their pages reach through this popup. OnShow sets the locks, chooses a page from the
 * arguments and, when a bow is given, selects it and opens its management. Each change of tab runs
 * OnPageSelected, which sets the currency counter and offers the NextClick rows to the guide
 * again. Those rows go through LeadTo, which points at the needed tab or carries on within its
 * page.
 */
using Engine;

namespace Game.Screens;

/// <summary>Opens the equipment on what the castle wears, or on a bow that is to be enhanced.</summary>
public sealed record EquipPopupArgs(Gear? Bow = null) : PopupArgs(GameScenePopupIndex.EquipPopup);

/// <summary>What the archer and the castle wear.</summary>
public sealed class EquipPopup : PopupObjectParent<EquipPopupArgs>
{
    private const int FirstQuestWithParts = 66;

    [Wired]
    private UITabGroup tabs = null!;

    [Wired]
    private UITab bowsTab = null!,
        partsTab = null!,
        subArrowTab = null!,
        armorTab = null!;

    [Wired]
    private GearPage bowPage = null!,
        partPage = null!;

    [Wired]
    private BaseMoney pageCurrency = null!;

    [Wired]
    private StatusInfoPanel bubble = null!;

    [Wired]
    private Box bubblePlace = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.EquipPopup;

    [Wired]
    public GearManagePanel Manage { get; private set; } = null!;

    [Wired]
    public EquipAbilityPopup Potential { get; private set; } = null!;

    [Wired]
    public TopMergePanel TopMerge { get; private set; } = null!;

    private GuideRow[] NextClick =>
        [
            new([Tutorial.ChangeWeapon], Done: false, () => LeadTo(bowsTab, PointAtAutoEquip)),
            new(
                [Tutorial.WeaponEngraving, Tutorial.UpgradeWeapon],
                Done: false,
                () => LeadTo(bowsTab, bowPage.RevealQuestItem)
            ),
            new([Tutorial.EquipCore], Done: false, () => LeadTo(partsTab, PointAtAutoEquip)),
            new([Tutorial.CoreEngraving], Done: false, () => LeadTo(partsTab, partPage.RevealQuestItem)),
            new([Tutorial.EquipSidebArrow], Done: false, () => LeadTo(subArrowTab)), // its page points by itself
        ];

    public override void OnWake()
    {
        base.OnWake();
        tabs.Init();
        tabs.OnSelected.Add(OnPageSelected, this);
    }

    public override void OnShow()
    {
        // Both locks must be in place before the selections below, which count on a locked tab
        // refusing to open.
        partsTab.LockBecause(Unlocks.WhyLocked(FirstQuestWithParts));
        subArrowTab.LockBecause(JobTexts.LockOf(SubArrows.FirstJob));
        tabs.Select(0); // stays when the page that is asked for is locked
        Guide.React(NextClick);
        // The pattern matches only if arguments exist and name no bow, and then the castle parts
        // open. A bow, or no arguments at all, opens the bows.
        tabs.Select(Args is { Bow: null } ? partsTab : bowsTab);
        if (Args?.Bow is not { } bow)
            return;
        // Reveal has to come first, since the management window works on whatever the page has
        // selected.
        bowPage.Reveal(bow);
        bowPage.OpenManage();
    }

    public override void OnHide() => bubble.Close();

    public void Explain(SkillNote skill) =>
        bubble.Open(bubblePlace, $"<sprite name=\"{skill.Icon}\"> {skill.Name}", skill.Text);

    private void OnPageSelected(UITab tab)
    {
        var isSubArrows = tab == subArrowTab;
        if (tab != armorTab) // it spends nothing, so the counter stays
            pageCurrency.ChangeType(isSubArrows ? MoneyVisualType.SubArrowCost : MoneyVisualType.EnchantStone);
        // Asked again on each change because one quest takes two clicks: first the tab, then the
        // control on its page.
        Guide.React(NextClick);
    }

    /// <summary>Points at the tab that a quest needs, or goes on there.</summary>
    private void LeadTo(UITab tab, Action? onPage = null)
    {
        if (tabs.Current == tab)
            onPage?.Invoke();
        else
            Guide.Ping(tab);
    }

    private static void PointAtAutoEquip() => Guide.Ping(GuideTarget.AutoEquipGear);
}
