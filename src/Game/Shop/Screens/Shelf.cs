using System.Numerics;
using Engine;

namespace Game.Screens;

/// <summary>A grid of cards. It asks for its offers again whenever they may have changed.</summary>
public sealed class Shelf : ShopView
{
    private readonly List<ShopCard> cards = [];
    private readonly HashSet<MoneyVisualType> watched = [MoneyVisualType.GoldenJewel];

    [Wired(".")]
    private Scroll scroll = null!;

    [Wired]
    private Grid grid = null!;

    [Wired("cell")]
    private Vector2 designedCell;

    /// <summary>The height up to which cards grow while all rows fit; 0 keeps the designed height.</summary>
    [Wired]
    private float tallest;

    [Wired]
    private Template card = null!;
    private Func<IEnumerable<Offer>> offers = () => [];

    public void Show(Func<IEnumerable<Offer>> offers)
    {
        this.offers = offers;
        Redraw();
        if (IsLive)
            scroll.ScrollToTop(animation: false);
    }

    protected override void Draw()
    {
        List<Offer> shown = [.. offers()];
        if (tallest > 0 && shown.Count > 0)
            grid.Cell = designedCell with { Y = HeightOfCards(shown.Count) };
        card.ShowEach(shown, cards, grid.Object, (view, offer) => view.Show(offer));
        foreach (var (i, view) in cards.Index())
            view.Object.Name = $"card{i}";
        foreach (var currency in shown.Select(offer => offer.Cost.Type).Where(watched.Add))
            Items.Watch(currency, Redraw, this);
    }

    private float HeightOfCards(int count)
    {
        var rows = (count + grid.Columns - 1) / grid.Columns;
        var room = scroll.View.Size.Y - grid.Padding.Y - grid.Padding.W + grid.Spacing;
        return Math.Clamp(room / rows - grid.Spacing, designedCell.Y, tallest);
    }
}
