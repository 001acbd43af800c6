using Engine;
using static Game.Define;

namespace Game.Screens;

/// <summary>A grid of cards. While shown, it asks for its offers again after purchases, resets and payments.</summary>
public sealed class Shelf : Component
{
    private readonly List<ShopCard> cards = [];
    private readonly HashSet<MoneyVisualType> watched = [];

    [Wired(".")]
    private Scroll scroll = null!;

    [Wired]
    private SceneObject grid = null!;

    [Wired]
    private Template card = null!;
    private Func<IEnumerable<Offer>> offers = () => [];

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(ShopEvent.Changed, Redraw);
        GlobalEventModule.AddEvent(DataChanged.OnGameSettingChanged, Redraw);
        foreach (var period in Enum.GetValues<Every>())
            GlobalEventModule.AddEvent(period, Redraw);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Show(offers);
    }

    public void Show(Func<IEnumerable<Offer>> offers)
    {
        this.offers = offers;
        Redraw();
        if (IsLive)
            scroll.ScrollToTop(animation: false);
    }

    private void Redraw()
    {
        if (!IsLive)
            return;
        List<Offer> shown = [.. offers()];
        while (cards.Count < shown.Count)
            cards.Add(card.Create<ShopCard>(grid));
        foreach (var (i, view) in cards.Index())
        {
            view.Object.Name = $"card{i}";
            view.Object.SetActive(i < shown.Count);
            if (i < shown.Count)
                view.Show(shown[i]);
        }
        foreach (var currency in shown.Select(offer => offer.Cost.Type).Where(watched.Add))
            Items.Watch(currency, Redraw, this);
    }
}
