using Engine;

namespace Game.Screens;

public sealed class SubscriptionCard : ShopView
{
    [Wired]
    private string product = "";

    [Wired]
    private Image picture = null!;

    [Wired]
    private Label productName = null!,
        info = null!,
        daysLeft = null!;

    [Wired]
    private RewardRow daily = null!,
        bonus = null!;

    [Wired]
    private PushButton buyButton = null!;

    [Wired]
    private Price price = null!;

    [Wired]
    private SceneObject running = null!;

    private ShopProduct Product => ShopProduct.Get(product);

    public void Buy() => Product.Offer();

    protected override void Draw()
    {
        var subscription = Subscription.Of(Product);
        picture.Sprite = Product.Icon;
        productName.Text = Product.Name;
        info.Text = Product.Info;
        daily.Show(subscription.Daily);
        bonus.Show(Product.Contents);
        price.Show(Product.Cost);
        buyButton.RefuseBecause(subscription.CanExtend ? null : Texts.Get("DayLeftTimeLimit"));
        running.SetActive(subscription.IsActive);
        daysLeft.Text = Texts.Format("DayLeftTime", subscription.DaysLeft);
    }
}
