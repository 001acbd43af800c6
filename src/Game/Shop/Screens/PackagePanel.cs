using Engine;

namespace Game.Screens;

/// <summary>The package tab: a segment for each <see cref="PackageShelf"/> of the shop.</summary>
public sealed class PackagePanel : ShopView
{
    [Wired]
    private UITabGroup segments = null!;

    [Wired]
    private UITab[] segment = null!;

    [Wired]
    private Shelf packageShelf = null!;

    [Wired]
    private SceneObject emptyNote = null!;

    private PackageShelf shown;

    public override void OnWake()
    {
        base.OnWake();
        segments.Init();
        segments.OnSelected.Add(tab => Show((PackageShelf)Array.IndexOf(segment, tab)), this);
    }

    public void Select(PackageShelf shelf) => segments.Select((int)shelf);

    protected override void StartAnew() =>
        Select(
            Offer.Of(PackageShelf.Beginners).All(offer => offer.IsSoldOut) ? PackageShelf.Daily : PackageShelf.Beginners
        );

    protected override void Draw() => emptyNote.SetActive(!Offer.Of(shown).Any());

    private void Show(PackageShelf shelf)
    {
        shown = shelf;
        packageShelf.Show(() => Offer.Of(shelf));
        Draw();
    }
}
