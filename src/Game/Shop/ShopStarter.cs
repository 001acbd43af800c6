using Engine;

namespace Game;

/// <summary>Grants the orders left from an earlier run, starts the hot deals, and announces daily rewards.</summary>
internal sealed class ShopStarter : Starter
{
    public override void Begin(SceneObject life)
    {
        GlobalEventModule.AddEvent(Every.Day, BeginDay, life);
        GlobalEventModule.AddEvent(DataChanged.OnGameSettingChanged, Package.FollowSeason, life);
        HotDealManager.Instance.Run(async ct =>
        {
            // Subscriptions and hot deals are timed by the server's clock.
            await Frames.Until(() => QVTime.Ins.IsServerTimeSynced, ct);
            HotDeal.ResumeStopped();
            Package.FollowSeason();
            GemOrders.Ins.GrantWith(PurchaseRewardDispatcher.Dispatch);
        });
    }

    private static void BeginDay()
    {
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.ShopAdsChange);
        if (VipTier.Current != null)
            PopupManager.Instance.EnqueueSequentialPopup(GameScenePopupIndex.VIPRewardPopup, isLasting: true);
        foreach (var subscription in Subscription.Active)
            PopupManager.Instance.EnqueueSequentialPopup(subscription.Popup, isLasting: true);
    }
}
