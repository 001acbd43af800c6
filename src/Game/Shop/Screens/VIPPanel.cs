using Engine;

namespace Game.Screens;

/// <summary>The VIP tab: the next tier, and what it adds to the one held.</summary>
public sealed class VIPPanel : ShopView
{
    [Wired]
    private Image emblem = null!,
        heldEmblem = null!;

    [Wired]
    private Label tierName = null!,
        info = null!;

    [Wired]
    private VipPerks perks = null!;

    [Wired]
    private RewardRow daily = null!,
        bonus = null!;

    [Wired]
    private SceneObject forSale = null!,
        topNote = null!,
        gift = null!;

    [Wired]
    private Price price = null!;

    public override void OnWake()
    {
        base.OnWake();
        DB_PlayerGameData.Ins.vipShopAdCount.reporter.Add(_ => Redraw(), this);
    }

    public void Buy() => VipTier.Next.Product.Offer();

    protected override void Draw()
    {
        var (held, next) = (VipTier.Current, VipTier.Next);
        emblem.Sprite = next.Product.Icon;
        heldEmblem.Show(held == next ? null : held?.Product.Icon);
        tierName.Text = next.Product.Name;
        info.Text = next.Product.Info;
        perks.Show(held ?? next, next);
        forSale.SetActive(held != next);
        topNote.SetActive(held == next);
        bonus.Show(next.Product.Contents);
        price.Show(next.Product.Cost);
        gift.SetActive(DB_PlayerGameData.Ins.vipShopAdCount.Value < 1);
        foreach (var slot in daily.Show(next.Daily))
        {
            var before = held?.Daily.Where(reward => reward.Type == slot.Shown.Type).Sum(reward => reward.Amount);
            slot.Object.Find("newMark")!.SetActive(before == 0);
            slot.Object.Find("upgradeMark")!.SetActive(before > 0 && before < slot.Shown.Amount);
        }
    }
}
