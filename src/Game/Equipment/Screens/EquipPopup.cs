using Engine;
using static Game.Define;

namespace Game.Screens;

/// <summary>What the archer and the castle wear. A <see cref="PageRequest"/> names the page to open on.</summary>
public sealed class EquipPopup : PopupObjectParent
{
    private const int FirstQuestWithParts = 66;

    [Wired]
    private UITabGroup tabs = null!;

    [Wired]
    private UITab bowsTab = null!,
        partsTab = null!,
        subArrowTab = null!;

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

    private GuideRow[] Opened =>
        [
            new([Tutorial.ChangeWeapon], Done: false, () => Guide.Ping(GuideTarget.AutoEquipGear)),
            new([Tutorial.EquipSidebArrow], Done: null, () => Guide.Ping(GuideTarget.SubArrowTab)),
            new([Tutorial.EquipCore, Tutorial.CoreEngraving], Done: false, () => Guide.Ping(GuideTarget.PartsTab)),
            new([Tutorial.WeaponEngraving, Tutorial.UpgradeWeapon], Done: false, bowPage.RevealQuestItem),
        ];

    private GuideRow[] PartsShown =>
        [
            new([Tutorial.EquipCore], Done: false, () => Guide.Ping(GuideTarget.AutoEquipGear)),
            new([Tutorial.CoreEngraving], Done: false, partPage.RevealQuestItem),
            new([Tutorial.WeaponEngraving, Tutorial.UpgradeWeapon], Done: false, () => Guide.Ping(bowsTab)),
        ];

    public override void OnWake()
    {
        base.OnWake();
        tabs.Init();
        tabs.OnSelected.Add(OnPageSelected, this);
    }

    public override void OnShow()
    {
        partsTab.LockBecause(Unlocks.WhyLocked(FirstQuestWithParts));
        subArrowTab.LockBecause(JobTexts.LockOf(SubArrows.FirstJob));
        tabs.Select(0); // stays when the page that is asked for is locked
        Guide.React(Opened);
        tabs.Select((_myArgs as PageRequest)?.Page ?? 0);
    }

    public override void OnHide() => bubble.Close();

    public void Explain(SkillNote skill) =>
        bubble.Open(bubblePlace, $"<sprite name=\"{skill.Icon}\"> {skill.Name}", skill.Text);

    private void OnPageSelected(UITab tab)
    {
        var isSubArrows = tab == subArrowTab;
        pageCurrency.ChangeType(isSubArrows ? MoneyVisualType.SubArrowCost : MoneyVisualType.EnchantStone);
        if (tab == bowsTab)
            Guide.React(Opened);
        else if (tab == partsTab)
            Guide.React(PartsShown);
    }
}
