using Engine;

namespace Game.Screens;

/// <summary>The button of a <see cref="ShopGift"/>.</summary>
public sealed class GiftButton : ShopView
{
    [Wired(".")]
    private PushButton button = null!;

    [Wired]
    private Price reward = null!;

    [Wired]
    private RewardedAdType adType = RewardedAdType.DiamondShop;

    private ShopGift Gift => ShopGift.All.First(gift => gift.Placement == adType);

    public override void OnWake()
    {
        base.OnWake();
        button.Clicked.Add(Gift.Watch, this);
        Gift.WatchedToday.reporter.Add(_ => Redraw(), this);
    }

    protected override void Draw()
    {
        var (type, amount, _) = Gift.Reward;
        var isOpen = !Gift.IsReceived;
        button.Words.Text = isOpen ? Texts.Get("Free") : Texts.Get("ShopReceived");
        button.RefuseBecause(isOpen ? null : Texts.Get("ShopGiftTomorrow"));
        button.HasBadge = Gift.HasBadge;
        button.Image!.Object.SetActive(isOpen);
        reward.Object.SetActive(isOpen);
        reward.Show(ItemSpriteSo.GetItemSprite(type), ItemTexts.Amount(type, amount));
    }
}
