using System.Numerics;
using Engine;
using static Game.Define.Tutorial;

namespace Game.Screens;

/// <summary>The mine's building. Its second tab opens the <see cref="MineCollectionPopup"/>.</summary>
public sealed class MinePopup : BuildingPopup
{
    [Wired]
    private UITab mineTab = null!;

    [Wired("buildingPortrait")]
    private Box picture = null!;

    protected override BuildingStatLine[] ExtraStats =>
        [
            new("icon_clock", Texts.Get("MineStorage"), rank => Hours(Mine.GetStatDataByRank(rank).MaxTime)),
            new("item_diamond", Texts.Get("MinePerHour"), rank => $"{Mine.GetStatDataByRank(rank).ProductionPerHour}"),
        ];

    protected override GuideRow[] Guidance =>
        [
            new([UpgradeMine], Done: false, () => Guide.Ping(GuideTarget.BuildMine)),
            new([ReceiveMineReward], Done: false, () => Guide.Ping(GuideTarget.MineTab)),
        ];

    public override void OnWake()
    {
        base.OnWake();
        Talk.Instance.Ended.Add(() => Guide.React([new([ReceiveMineReward], Done: false, OpenMineTab)]), this);
    }

    public override void OnShow()
    {
        base.OnShow();
        Guide.React([
            new([UpgradeMine], Done: false, () => Spotlight(GuideTarget.BuildMine)),
            new([ReceiveMineReward], Done: false, () => Spotlight(GuideTarget.MineTab)),
        ]);
    }

    internal static string Hours(int hours) => Texts.Format("HoursShort", hours);

    protected override void OnTabSelected(UITab tab)
    {
        base.OnTabSelected(tab);
        if (tab == mineTab)
            PopupManager.Instance.ShowPopup(GameScenePopupIndex.MineCollectionPopup);
    }

    private void OpenMineTab()
    {
        if (Object.Active)
            Tabs.Select(mineTab);
    }

    /// <summary>Darkens all but the target and the mine's picture.</summary>
    private void Spotlight(GuideTarget target)
    {
        Guide.Mask(target);
        Run(
            async ct =>
            {
                await Frames.Until(() => GuideMaskController.Instance.IsShowing, ct);
                GuideMaskController.Instance.AddHole(picture, Vector2.Zero, cornerRadius: 10);
            },
            Until.Inactive
        );
    }
}
