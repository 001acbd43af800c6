using Engine;

namespace Game.Screens;

/// <summary>The tier held, beside the blessings; the first tier under a lock while none is.</summary>
public sealed class VipSummary : ShopView
{
    [Wired]
    private Image emblem = null!;

    [Wired]
    private Label tierName = null!;

    [Wired]
    private VipPerks perks = null!;

    [Wired]
    private RewardRow daily = null!;

    [Wired]
    private SceneObject vipLock = null!,
        vipBuyButton = null!,
        vipUpgradeButton = null!,
        adRemoveButton = null!;

    [Wired]
    private Price price = null!;

    public void Buy() => VipTier.Next.Product.Offer();

    protected override void Draw()
    {
        var tier = VipTier.Current ?? VipTier.Next;
        emblem.Sprite = tier.Product.Icon;
        tierName.Text = tier.Product.Name;
        perks.Show(tier, tier);
        daily.Show(tier.Daily);
        price.Show(tier.Product.Cost);
        vipLock.SetActive(VipTier.Held == 0);
        vipBuyButton.SetActive(VipTier.Held == 0);
        vipUpgradeButton.SetActive(VipTier.Held is > 0 and < VipTier.Top);
        adRemoveButton.SetActive(!QVAds.AreRemoved);
    }
}
