using Engine;

namespace Game.Screens;

/// <summary>The extractor's building. Its second tab opens the <see cref="ExtractorCollectionPopup"/>.</summary>
public sealed class ExtractorPopup : BuildingPopup
{
    [Wired]
    private UITab collectTab = null!;

    protected override BuildingStatLine[] ExtraStats =>
        [
            new(
                "icon_clock",
                Texts.Get("MineStorage"),
                rank => MinePopup.Hours(Extractor.GetStatDataByRank(rank).FullLoadHour)
            ),
            new(
                "item_gold",
                Texts.Get("OfflineYield"),
                rank => NumberText.Percent(Extractor.GetStatDataByRank(rank).ProductionPerHourPercent)
            ),
        ];

    protected override void OnTabSelected(UITab tab)
    {
        base.OnTabSelected(tab);
        if (tab == collectTab)
            PopupManager.Instance.ShowPopup(GameScenePopupIndex.TerritoryExtractorCollectionPopup);
    }
}
