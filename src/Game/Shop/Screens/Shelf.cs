using Engine;
using static Game.Define;

namespace Game.Screens;

/// <summary>A grid of cards. It asks for its offers again whenever they may have changed.</summary>
public sealed class Shelf : ShopView
{
    private readonly List<ShopCard> cards = [];
    private readonly HashSet<MoneyVisualType> watched = [MoneyVisualType.GoldenJewel];

    [Wired(".")]
    private Scroll scroll = null!;

    [Wired]
    private SceneObject grid = null!;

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
        card.ShowEach(shown, cards, grid, (view, offer) => view.Show(offer));
        foreach (var (i, view) in cards.Index())
            view.Object.Name = $"card{i}";
        foreach (var currency in shown.Select(offer => offer.Cost.Type).Where(watched.Add))
            Items.Watch(currency, Redraw, this);
    }
}
