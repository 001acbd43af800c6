using Engine;

namespace Game.Screens;

/// <summary>The weekly shop that takes the lucky box's coins.</summary>
public sealed class LuckyBoxShop : PopupPage
{
    [Wired]
    private Shelf shelf = null!;

    [Wired]
    private Countdown weekLeft = null!;

    [Wired]
    private ExchangeBuyPopup buyDialog = null!;

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(Every.Week, CloseDialog, this);
        GlobalEventModule.AddEvent(DataChanged.OnGameSettingChanged, CloseDialog, this);
    }

    protected override void StartAnew()
    {
        CloseDialog();
        shelf.Show(() => LuckyBox.Stock.Select(goods => buyDialog.OfferOf(goods)));
        weekLeft.Show(() => QVTime.Ins.restWeek1_ServerSec);
    }

    private void CloseDialog() => buyDialog.Object.SetActive(false); // its price or limit may have changed
}
