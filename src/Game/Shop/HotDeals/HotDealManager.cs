using Engine;

namespace Game;

/// <summary>Opens hot deals at their milestones, and shows them one at a time when nothing else goes on.</summary>
public sealed class HotDealManager : Singleton<HotDealManager>
{
    /// <summary>Whoever has used mouse or keys within this time sees what opens.</summary>
    private const double PresenceSeconds = 10;

    /// <summary>Between two frames, the clock jumps further only when the game was closed, or the computer asleep.</summary>
    private const int MaxFrameSeconds = 60;

    private readonly List<HotDeal> unseen = [];
    private Running showing;
    private Running checkingAgain;
    private bool isShowRequested;

    public static bool HasPurchaseAbleHotDeal => HotDeal.All.Any(deal => deal.IsPurchasable);

    // The summons have a popup too, so an offer waits for them as well.
    private static bool MayInterrupt =>
        PopupManager.IsAnyOpen ? IsShopOnTop && !Guide.IsPlayerOccupied : !Guide.HoldsOffers;

    private static bool MayOpen => Input.IdleSeconds < PresenceSeconds && QVTime.Ins.IsServerTimeSynced;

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

    public override void OnUpdate()
    {
        base.OnUpdate();
        FollowClock();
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
        FollowClock(); // before this frame's update, too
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

    /// <summary>Deals keep their time left while the game is closed, and when the clock is set.</summary>
    internal static void FollowClock()
    {
        var (now, lastSeen) = (QVTime.Ins.GetServerEpochTime(), DB_PlayerGameData.Ins.hotDealLastSeenTime);
        if (!QVTime.Ins.IsServerTimeSynced || now == lastSeen.Value)
            return;
        var jump = now - lastSeen.Value;
        if (lastSeen.Value > 0 && Math.Abs(jump) > MaxFrameSeconds)
        {
            foreach (var deal in HotDeal.All)
                deal.Postpone(jump);
        }
        lastSeen.Value = now;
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
