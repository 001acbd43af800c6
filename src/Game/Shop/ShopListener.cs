namespace Game;

internal sealed class ShopListener : ServerListener
{
    public override void DayBegan() => Subscription.PayDailyRewards();

    public override void Checked(ServerAnswer answer) => VipTier.GrantDailyRewardIfNeeded();
}
