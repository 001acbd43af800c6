/*
 * Extends the common building popup with a line for the archives' rank bonus, two guide rows and a
 * fresh start for the plates' shared view.
 */
using Engine;
using static Game.Define.Tutorial;

namespace Game.Screens;

/// <summary>The archives' building, with the bestiary and the four books as its tabs.</summary>
public sealed class ArchivesPopup : BuildingPopup
{
    [Wired]
    private UITab monsterTab = null!;

    protected override BuildingStatLine[] ExtraStats =>
        [
            new(
                "item_tactics_book",
                Texts.Get("ArchivesRankBonus"),
                rank => NumberText.Percent(ArchivesStat.BonusPercent(rank))
            ),
        ];

    protected override GuideRow[] Guidance =>
        [
            new([UpgradeTerritory], Done: false, () => Guide.Ping(GuideTarget.BuildArchives)),
            new([CheckPedia], Done: false, () => Guide.Ping(ResearchStep)),
        ];

    public override void OnShow()
    {
        // Must precede the base call, which selects a tab: a plate enabled by that would read the
        // old choice.
        ArchivesPlate.Reset();
        base.OnShow();
    }

    /// <summary>
    /// Leads in two steps: first to the monster tab, then, since choosing a tab runs the guidance
    /// again, to the button on its page.
    /// </summary>
    private GuideTarget ResearchStep => Tabs.Current == monsterTab ? GuideTarget.ResearchAll : GuideTarget.MonsterTab;
}
