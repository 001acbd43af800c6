using Engine;

namespace Game.Screens;

/// <summary>The event tab: doors to the first purchase's gift, the season sale and the events.</summary>
public sealed class ShopEventPage : ShopView
{
    [Wired]
    private SceneObject firstPurchase = null!,
        seasonSale = null!;

    public override void OnWake()
    {
        base.OnWake();
        DB_PlayerGameData.Ins.firstCashCount.reporter.Add(_ => Redraw(), this);
    }

    public void OpenFirstPurchase() =>
        PopupManager.Instance.ShowPopup(new EventPopupArgs(EventTabType.FirstCashEventTab));

    protected override void Draw()
    {
        firstPurchase.SetActive(DB_PlayerGameData.Ins.firstCashCount.Value < 1);
        seasonSale.SetActive(Package.IsSeasonOpen);
        seasonSale.Find("state")!.Get<Label>()!.Text = EventEndTimeUtil.TryGetEndUtcEpoch(
            QVGameSetting.Ins.s_package_end_time,
            out var end
        )
            ? Durations.Left(EventEndTimeUtil.SecondsUntil(end))
            : "";
    }
}
