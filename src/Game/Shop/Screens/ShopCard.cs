using Engine;

namespace Game.Screens;

/// <summary>What a card shows, and what its button does.</summary>
public sealed record Offer(string Title, IReadOnlyList<Reward> Rewards, Cost Cost, Action Buy)
{
    /// <summary>Beside the button, usually the limit.</summary>
    public string Note { get; init; } = "";

    /// <summary>Counted down in place of the note.</summary>
    public Func<long>? SecondsLeft { get; init; }

    /// <summary>A red tag on the card's corner.</summary>
    public string Tag { get; init; } = "";
    public Sprite? Picture { get; init; }
    public bool IsSoldOut { get; init; }
    public string? LockedBecause { get; init; }

    public static Offer Of(ShopProduct product) =>
        new(product.Name, Game.Rewards.Merge(product.Rewards), product.Cost, product.Offer)
        {
            IsSoldOut = !product.CanBuy,
        };

    public static IEnumerable<Offer> Of(PackageShelf shelf) =>
        from package in Package.All
        where package.Shelf == shelf && package.IsShown
        select Of(package.Product) with
        {
            Note = package.LimitType.Text(package.Bought, package.Limit),
        };
}

public sealed class ShopCard : Component
{
    [Wired]
    private OfferCard card = null!;

    [Wired]
    private Image artwork = null!;

    [Wired]
    private RewardRow rewards = null!;

    [Wired]
    private Price price = null!;

    [Wired]
    private Countdown timeLeft = null!;

    [Wired]
    private SceneObject tag = null!,
        cover = null!;
    private Offer? offer;

    public override void OnWake()
    {
        base.OnWake();
        card.BuyButton.Clicked.Add(() => offer?.Buy(), this);
    }

    public void Show(Offer shown)
    {
        offer = shown;
        card.Title.Text = shown.Title;
        card.Show(shown.Note, null, "", shown.IsSoldOut);
        card.BuyButton.RefuseBecause(shown.IsSoldOut ? Texts.Get("SoldOut") : shown.LockedBecause);
        price.Show(shown.Cost);
        artwork.Show(shown.Picture);
        rewards.Show(shown.Rewards);
        tag.SetActive(shown.Tag != "");
        tag.InChildren<Label>()!.Text = shown.Tag;
        cover.SetActive(shown.LockedBecause != null);
        cover.InChildren<Label>()!.Text = shown.LockedBecause ?? "";
        timeLeft.Object.SetActive(shown.SecondsLeft != null);
        if (shown.SecondsLeft != null)
            timeLeft.Show(shown.SecondsLeft);
    }
}
