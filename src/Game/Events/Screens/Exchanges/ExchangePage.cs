/*
 * Serves two shops with one page: isHoliday, set in the wiring, picks the stock, the keeper and
 * the countdown. StartAnew fills the shelf, while Refresh draws what surrounds it. Offers use the
 * purchase dialog of the enclosing EventPopup, so the page must lie below one, and it closes that
 * dialog when it is left or restocked.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>A shop that takes event tokens: the bounty's, or the festival's.</summary>
public sealed class ExchangePage : PopupPage
{
    [Wired]
    private bool isHoliday;

    [Wired]
    private Shelf shelf = null!;

    [Wired]
    private Countdown timeLeft = null!;

    [Wired]
    private ZirerIllustLoader companion = null!;

    /// <summary>By the player's <see cref="Gender"/>.</summary>
    [Wired]
    private SceneObject[] keeper = null!;

    private ExchangeBuyPopup Dialog => Object.InParents<EventPopup>()!.BuyDialog;
    private Goods[] Stock => isHoliday ? EventExchange.Holiday : EventExchange.Bounty;

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(Every.Rotation, Restock, this);
        GlobalEventModule.AddEvent(DataChanged.OnGameSettingChanged, Restock, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Refresh();
    }

    public override void OnDisable()
    {
        base.OnDisable();
        // If only a parent was hidden, ActiveSelf is still true and the dialog is left as it is.
        if (!Object.ActiveSelf) // another tab was selected
            Dialog.Object.SetActive(false);
    }

    protected override void StartAnew() => shelf.Show(() => Stock.Select(OfferOf));

    private Offer OfferOf(Goods goods) =>
        Dialog.OfferOf(goods, _ => RedDotManager.Instance.ForceEvaluateAll(RedDotType.EventExchangeChange));

    private void Restock()
    {
        Dialog.Object.SetActive(false); // what it offered may be gone
        if (Object.Active)
            Refresh();
    }

    private void Refresh()
    {
        // The picture follows the first goods, so the stock must not be empty and must begin with
        // a companion.
        companion.Load(Stock[0].Reward.Index);
        // Positions in the array are read as Gender values, so their order in the wiring matters.
        // The bounty shop shows no keeper.
        foreach (var (gender, figure) in keeper.Index())
            figure.SetActive(isHoliday && (Gender)gender == ArcherLook.Gender);
        if (isHoliday)
            timeLeft.ShowEnd(QVGameSetting.Ins.s_exchange_chuseok_end_time);
        else
            timeLeft.Show(() => QVTime.Ins.restWeek2_ServerSec, Durations.LeftInWords);
    }
}
