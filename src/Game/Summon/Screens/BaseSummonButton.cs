/*
 * Keeps a summon button in step with its banner, the purse and the clock. Show hands over the
 * banner, and Renew then builds a new order and takes the refusal and the prices from it, at once
 * and again each second while the button is active. Order may only be used after Show, as it needs
 * the banner.
 */
using Engine;

namespace Game.Screens;

/// <summary>A button that summons. It shows what a press would take, or the free summons that are left.</summary>
public sealed class BaseSummonButton : Component
{
    [Wired(".")]
    private PushButton button = null!;

    [Wired]
    private Price tickets = null!,
        diamonds = null!;

    [Wired]
    private int gachaTimes = 10;

    [Wired]
    private bool isAds;
    private SummonBanner? banner;

    public SummonOrder Order => new(banner!, gachaTimes, isAds);

    public override void OnEnable()
    {
        base.OnEnable();
        Renew();
        Run(ct => Frames.Every(Clock.Real, 1, Renew, ct), Until.Inactive); // follows the clock and the purse
    }

    public void Show(SummonBanner shown)
    {
        banner = shown;
        Renew();
    }

    private void Renew()
    {
        // The button can be enabled before Show has given it a banner.
        if (banner == null)
            return;
        var order = Order;
        button.Words.Text = isAds ? Texts.Get("SummonFree") : Texts.Format("SummonTimes", gachaTimes);
        button.RefuseBecause(order.RefusedBecause);
        // A free button uses the ticket field for its wait or its count, so the field stays
        // visible even without tickets.
        tickets.Object.SetActive(isAds || order.Tickets.Amount > 0);
        diamonds.Object.SetActive(order.Diamonds.Amount > 0);
        diamonds.Show(order.Diamonds);
        var kind = order.Banner.Kind;
        if (!isAds)
            tickets.Show(order.Tickets);
        else if (AdSummons.SecondsToWait(kind) is > 0 and var seconds)
            tickets.Show(Sprites.Get("icon_clock"), Durations.Left(seconds), isShort: true);
        else
            tickets.Show(
                Sprites.Get("sign_play"),
                $"{AdSummons.Left(kind)} / {DB_PlayerGameData.Ins.GetAdsMaxCount(kind)}"
            );
    }
}
