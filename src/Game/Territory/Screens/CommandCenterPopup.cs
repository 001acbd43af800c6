using Engine;
using static Game.Define;
using static Game.Define.Tutorial;

namespace Game.Screens;

/// <summary>The command center's building. Its second tab lists all loot of the conquest maps.</summary>
public sealed class CommandCenterPopup : BuildingPopup
{
    [Wired]
    private UITab lootTab = null!;

    [Wired]
    private SceneObject lootRows = null!;

    [Wired]
    private Template lootRow = null!;

    protected override GuideRow[] Guidance =>
        [
            new([BuildCommandCenter], Done: false, () => Guide.Ping(GuideTarget.BuildCommandCenter)),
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

/// <summary>A piece of loot and its two bonuses; dimmed and locked until it is taken.</summary>
public sealed class LootItemUI : Component
{
    private const float LockedAlpha = 0.75f;

    [Wired]
    private Group facts = null!;

    [Wired]
    private ItemCell cell = null!;

    [Wired]
    private Label nameLabel = null!;

    [Wired]
    private Label[] statName = null!,
        statValue = null!;

    [Wired]
    private SceneObject lockIcon = null!;

    public void Show(ConquestLootData loot)
    {
        cell.Picture = loot.ItemSprite;
        cell.Grade = loot.Grade;
        cell.ShowsGrade = false;
        nameLabel.Text = loot.Name;
        foreach (var (i, effect) in loot.Effects.Index())
        {
            statName[i].Text = effect.Name;
            statValue[i].Text = effect.Text;
        }
        lockIcon.SetActive(!loot.IsOwned);
        facts.Alpha = loot.IsOwned ? 1 : LockedAlpha;
    }
}
