using Engine;

namespace Game;

/// <summary>Shows a hot deal when its milestone is reached, somebody is there, and nothing else goes on.</summary>
public sealed class HotDealManager : Singleton<HotDealManager>
{
    /// <summary>Whoever has used mouse or keys within this time sees what opens.</summary>
    private const double PresenceSeconds = 10;

    /// <summary>From one deal that opens by itself to the next, also when the game is closed in between.</summary>
    private const int PauseSeconds = 600;
    private const string LastShownKey = "HotDealLastShownTime";

    private int openDeals;
    private bool wasCalm;

    public static bool HasPurchaseAbleHotDeal => HotDeal.All.Any(deal => deal.IsPurchasable);

    // The summons have a popup too, so an offer waits for them as well.
    private static bool MayInterrupt =>
        PopupManager.IsAnyOpen
            ? PopupManager.Instance.Top == GameScenePopupIndex.ShopPopup && !Guide.IsPlayerOccupied
            : !Guide.HoldsOffers;

    public override void OnWake()
    {
        base.OnWake();
        Run(ct => Frames.Every(Clock.Real, 1, Follow, ct));
    }

    private void Follow()
    {
        if (!QVTime.Ins.IsServerTimeSynced)
            return;
        foreach (var deal in HotDeal.All)
            deal.LimitTime();
        AnnounceOpenDeals();
        // The milestone's own talk or popup comes first, and a claimed quest's reward is still on its way.
        var isCalm = MayInterrupt;
        var mayShow = isCalm && wasCalm && Input.IdleSeconds < PresenceSeconds && Unlocks.IsOpen(Feature.Shop);
        wasCalm = isCalm;
        var now = QVTime.Ins.GetServerEpochTime();
        if (!mayShow || now - SaveFile.Values.Get(LastShownKey, 0L) is >= 0 and < PauseSeconds)
            return;
        if (HotDeal.All.FirstOrDefault(deal => deal.IsWaiting) is not { } next)
            return;
        SaveFile.Values.Set(LastShownKey, now);
        PopupManager.Instance.ShowPopup(new HotDealPopupArgs(next, IsUnasked: true));
    }

    private void AnnounceOpenDeals()
    {
        var count = HotDeal.All.Count(deal => deal.IsPurchasable);
        if (count == openDeals)
            return;
        openDeals = count;
        MainMenu.Instance.SetHotDeal(count > 0);
        GlobalEventModule.EmitEvent(ShopEvent.Changed);
    }
}
