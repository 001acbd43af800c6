using Engine;

namespace Game.Screens;

/// <summary>Announces the day's reward of a membership. It has been paid already; the button only shows it.</summary>
public abstract class DailyRewardPopup : PopupObjectParent
{
    [Wired]
    private Image picture = null!;

    [Wired]
    private Label productName = null!,
        note = null!;

    [Wired]
    private RewardRow preview = null!;
    private Reward[] rewards = [];

    public override PopupOpenMode OpenMode => PopupOpenMode.Overlay;

    public override void OnInitialize() => Object.InChildren<PushButton>()!.Clicked.Add(Receive, this);

    protected void Show(ShopProduct product, string text, Reward[] daily)
    {
        picture.Sprite = product.Icon;
        productName.Text = product.Name;
        note.Text = text;
        preview.Show(rewards = daily);
    }

    protected void Show(Subscription subscription) =>
        Show(subscription.Product, Texts.Format("DayLeftTime", subscription.DaysLeft), subscription.Daily);

    private void Receive()
    {
        Rewards.Show(rewards);
        rewards = [];
        HidePopup();
    }
}

public sealed class MonthlyDiamondPopup : DailyRewardPopup
{
    public override GameScenePopupIndex PopupId => GameScenePopupIndex.MonthlyDiamondPopup;

    public override void OnShow() => Show(Subscription.Diamonds);
}

public sealed class MonthlyTicketPopup : DailyRewardPopup
{
    public override GameScenePopupIndex PopupId => GameScenePopupIndex.MonthlyTicketPopup;

    public override void OnShow() => Show(Subscription.Tickets);
}

public sealed class VIPRewardPopup : DailyRewardPopup
{
    public override GameScenePopupIndex PopupId => GameScenePopupIndex.VIPRewardPopup;

    public override bool CanOpen() => VipTier.Current != null;

    public override void OnShow()
    {
        var tier = VipTier.Current!;
        Show(tier.Product, tier.Product.Info, tier.Daily);
    }
}
