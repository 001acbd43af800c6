/*
 * Sells guild goods in a daily or a weekly period. The selected tab decides both the stock on the
 * shelf and the countdown, and Show redraws them on every enable and every tab selection. Each
 * offer comes from the buy dialog and gets the guild-level lock on top.
 */
using Engine;

namespace Game.Screens;

public sealed class GuildShopPage : PopupPage
{
    [Wired]
    private UITabGroup periods = null!;

    [Wired]
    private UITab weeklyTab = null!;

    [Wired]
    private Countdown timeLeft = null!;

    [Wired]
    private Shelf shelf = null!;

    [Wired]
    private ExchangeBuyPopup buyDialog = null!;

    private bool IsWeekly => periods.Current == weeklyTab;

    public override void OnWake()
    {
        base.OnWake();
        periods.OnSelected.Add(_ => Show(), this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Show();
    }

    protected override void StartAnew() => periods.SelectFirst();

    private void Show()
    {
        shelf.Show(() => GuildShop.Stock(IsWeekly).Select(stock => OfferOf(stock.Goods, stock.GuildLevel)));
        timeLeft.Show(() => IsWeekly ? QVTime.Ins.restWeek1_ServerSec : QVTime.Ins.restDay_ServerSec);
    }

    /// <summary>
    /// For goods that need level 5, a guild at level 4 gets the lock text and one at 5 gets null.
    /// </summary>
    private Offer OfferOf(Goods goods, int guildLevel) =>
        buyDialog.OfferOf(goods) with
        {
            LockedBecause =
                GuildManager.Instance.GuildLevel < guildLevel ? Texts.Format("NeedGuildLevel", guildLevel) : null,
            Refusal = Texts.Get("GuildLevelFail"),
        };
}
