using Engine;

namespace Game.Screens;

/// <summary>The weekly shop that takes the lucky box's coins.</summary>
public sealed class LuckyBoxShop : Component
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
        GlobalEventModule.AddEvent(Every.Week, Restock, this);
        GlobalEventModule.AddEvent(DataChanged.OnGameSettingChanged, Restock, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Restock();
    }

    private void Restock()
    {
        if (!Object.Active)
            return;
        buyDialog.Object.SetActive(false); // its price or limit may have changed
        shelf.Show(() => LuckyBox.Stock.Select(goods => buyDialog.OfferOf(goods)));
        weekLeft.Show(() => QVTime.Ins.restWeek1_ServerSec, Durations.WithDays);
    }
}
