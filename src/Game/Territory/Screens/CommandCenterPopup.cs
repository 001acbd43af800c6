using Engine;
using static Game.Define.Tutorial;

namespace Game.Screens;

/// <summary>The command center's building. Its second tab lists all loot of the conquest maps.</summary>
public sealed class CommandCenterPopup : BuildingPopup
{
    [Wired]
    private UITab lootTab = null!;

    [Wired("manageTab")]
    private UITab buildingTab = null!;

    [Wired]
    private SceneObject lootRows = null!;

    [Wired]
    private Template lootRow = null!;

    protected override GuideRow[] Guidance =>
        [
            new([BuildCommandCenter], Done: false, LeadToBuild),
            new(
                [CheckCommandCenter],
                Done: false,
                () => Guide.Ping(Tabs.Current == lootTab ? GuideTarget.ToConquest : GuideTarget.LootTab)
            ),
        ];

    public void GoConquestMap()
    {
        PopupManager.Instance.RequestHideAllAndShowPopup(GameScenePopupIndex.ConquestPopup);
        Guide.React([new([CheckCommandCenter], Done: false, Guide.ReportAndClaim)]);
    }

    private void LeadToBuild()
    {
        if (Tabs.Current == lootTab)
            Guide.Ping(buildingTab);
        else
            Guide.Ping(GuideTarget.BuildCommandCenter);
    }

    protected override string? WhyLocked(UITab tab) => null;

    protected override void OnTabSelected(UITab tab)
    {
        base.OnTabSelected(tab);
        if (tab != lootTab)
            return;
        while (lootRows.Children.Count < Conquest.Loot.Count)
            lootRow.Create<LootItemUI>(lootRows);
        for (var i = 0; i < Conquest.Loot.Count; i++)
            lootRows.Children[i].Get<LootItemUI>()!.Show(Conquest.Loot[i]);
    }
}
