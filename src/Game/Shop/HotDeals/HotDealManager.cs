using Engine;

namespace Game;

/// <summary>Opens hot deals at their milestones, and shows them one at a time when nothing else goes on.</summary>
public sealed class HotDealManager : Singleton<HotDealManager>
{
    /// <summary>Whoever has used mouse or keys within this time sees what opens.</summary>
    private const double PresenceSeconds = 10;

    private readonly List<HotDeal> unseen = [];
    private Running showing;
    private Running checkingAgain;
    private bool isShowRequested;

    public static bool HasPurchaseAbleHotDeal => HotDeal.All.Any(deal => deal.IsPurchasable);

    // The summons have a popup too, so an offer waits for them as well.
    private static bool MayInterrupt =>
        PopupManager.IsAnyOpen ? IsShopOnTop && !Guide.IsPlayerOccupied : !Guide.HoldsOffers;

    // The server's first check comes before, as it lets those go on that were open when the player left.
    private static bool MayOpen => Input.IdleSeconds < PresenceSeconds && QVTime.Ins.restDay_ServerSec >= 0;

    private static bool IsShopOnTop => PopupManager.Instance.Top == GameScenePopupIndex.ShopPopup;

    public override void OnWake()
    {
        base.OnWake();
        var data = DB_PlayerGameData.Ins;
        DB_PrefInt[] milestones =
        [
            data.clearChapterBoss,
            data.jobTier,
            data.castleLevel,
            data.zirerSummonLevel,
            data.vipTier,
            data.nowQuestNum,
            .. data.zirerEvolution.Where((_, number) => ZirerDatabase.GetZirerRank(number) == ZirerRank.SSS),
        ];
        foreach (var cell in milestones)
            cell.reporter.Add(_ => OnConditionChanged(), this);
        data.diceDec.reporter.Add(_ => OnConditionChanged(), this);
        PopupManager.Instance.OnShowRequestDropped.Add(
            request => isShowRequested &= request.Args is not HotDealPopupArgs,
            this
        );
    }

    public void OnConditionChanged() => Open(HotDeal.All.Where(deal => deal.IsReached));

    public void TriggerCustomHotDeal(HotDeal deal) => Open([deal]);

    public void NotifyHotDealPopupShown(HotDeal deal)
    {
        isShowRequested = false;
        unseen.Remove(deal);
    }

    // A deal's one chance must not be timed by the device's clock, nor pass while the shop is locked or nobody is there.
    private void Open(IEnumerable<HotDeal> deals)
    {
        var mayOpen = MayOpen;
        if (mayOpen && Unlocks.IsOpen(Feature.Shop))
            unseen.AddRange(deals.Where(deal => deal.TryOpen()));
        if (unseen.Count > 0 && !showing.IsRunning)
            showing = Run(ShowUnseen);
        checkingAgain.Stop();
        var secondsLeft = HotDeal.All.Select(deal => deal.SecondsLeft).Where(seconds => seconds > 0).ToList();
        if (!mayOpen || secondsLeft.Count > 0)
            checkingAgain = Run(ct => CheckAgainAfter(mayOpen ? secondsLeft.Min() : 0, ct));
        MainMenu.Instance.SetHotDeal(secondsLeft.Count > 0);
        GlobalEventModule.EmitEvent(ShopEvent.Changed);
    }

    /// <summary>Waits for the player too, since what has ended opens the next one.</summary>
    private async Task CheckAgainAfter(int seconds, CancellationToken ct)
    {
        var end = QVTime.Ins.GetServerEpochTimeAfter(seconds);
        // The server's clock jumps after the computer has slept.
        while (QVTime.Ins.GetServerEpochTime() < end || !MayOpen)
            await Frames.Delay(Clock.Real, 1, ct);
        OnConditionChanged();
    }

    private async Task ShowUnseen(CancellationToken ct)
    {
        var wasCalm = false;
        while (unseen.Count > 0)
        {
            // The milestone's own talk or popup comes first, and a claimed quest's reward is still on its way.
            await Frames.Delay(Clock.Real, 1, ct);
            unseen.RemoveAll(deal => !deal.IsPurchasable);
            var isCalm = MayInterrupt;
            var mayShow = isCalm && wasCalm && !isShowRequested;
            wasCalm = isCalm;
            if (unseen.Count == 0 || !mayShow)
                continue;
            isShowRequested = true;
            unseen[0].ShowPopup();
        }
    }
}

internal sealed class HotDealListener : ServerListener
{
    /// <summary>Deals wait while the game is closed.</summary>
    public override void WasAway(long seconds)
    {
        var leftAt = QVTime.Ins.GetServerEpochTime() - seconds;
        foreach (var end in HotDeal.All.Select(deal => deal.Cell).Where(end => end.Value > leftAt))
            end.Value = int.CreateSaturating(end.Value + seconds);
    }
}
