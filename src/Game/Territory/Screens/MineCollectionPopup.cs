using Engine;

namespace Game.Screens;

/// <summary>What the mine has dug since the last claim, counting up.</summary>
public sealed class MineCollectionPopup : PopupObjectParent
{
    private static readonly GuideRow[] Opened =
    [
        new([Tutorial.ReceiveMineReward], Done: false, () => Guide.Ping(GuideTarget.ClaimMine)),
    ];

    [Wired]
    private BuildingPortrait portrait = null!;

    [Wired]
    private StatRow goblins = null!,
        perHour = null!,
        storage = null!;

    [Wired]
    private Slider gauge = null!;

    [Wired]
    private Label diamonds = null!;

    [Wired]
    private SceneObject claimButton = null!;
    private long shownSeconds;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.MineCollectionPopup;
    public override PopupOpenMode OpenMode => PopupOpenMode.Overlay;

    public override bool CanOpen() => Mine.Building.IsBuilt;

    public override void OnShow()
    {
        portrait.Show(Mine.Building, []);
        goblins.Show($"x {Mine.Building.MissionCount}");
        ShowStock();
        Guide.React(Opened);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (Mine.CollectedSeconds != shownSeconds)
            ShowStock();
    }

    public void Claim() => Rewards.Show(Mine.Claim());

    private void ShowStock()
    {
        shownSeconds = Mine.CollectedSeconds;
        perHour.Show($"x {Mine.CurrentStat.ProductionPerHour}");
        storage.Show(MinePopup.Hours(Mine.CurrentStat.MaxTime));
        gauge.Value = (float)shownSeconds / Mine.CapacitySeconds;
        gauge.Object.InChildren<Label>()!.Text =
            Durations.Clock(shownSeconds) + (Mine.IsRewardFull ? $" [{Texts.Get("GoldMax")}]" : "");
        diamonds.Number("{0:,}", Mine.AccumulatedDiamonds);
        claimButton.SetActive(Mine.AccumulatedDiamonds > 0);
    }
}
