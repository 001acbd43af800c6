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

    /// <summary>A sentence beneath the contents, for cards that are tall enough.</summary>
    public string Info { get; init; } = "";
    public Sprite? Picture { get; init; }
    public bool IsSoldOut { get; init; }
    public string? LockedBecause { get; init; }

    /// <summary>What a click on the locked card says, if not its condition.</summary>
    public string Refusal { get; init; } = "";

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
            Note = package.LimitType.Left(package.Left, package.Limit),
        };
}
