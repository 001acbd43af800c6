using Engine;

namespace Game.Screens;

/// <summary>The package tab: a segment for each <see cref="PackageShelf"/> of the shop.</summary>
public sealed class PackagePanel : Component
{
    [Wired]
    private UITabGroup segments = null!;

    [Wired]
    private UITab[] segment = null!;

    [Wired]
    private Shelf packageShelf = null!;

    [Wired]
    private SceneObject emptyNote = null!;

    public override void OnWake()
    {
        base.OnWake();
        segments.Init();
        segments.OnSelected.Add(tab => Show((PackageShelf)Array.IndexOf(segment, tab)), this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Select(
            Offer.Of(PackageShelf.Beginners).All(offer => offer.IsSoldOut) ? PackageShelf.Daily : PackageShelf.Beginners
        );
    }

    public void Select(PackageShelf shelf) => segments.Select((int)shelf);

    private void Show(PackageShelf shelf)
    {
        packageShelf.Show(() => Offer.Of(shelf));
        emptyNote.SetActive(!Offer.Of(shelf).Any());
    }
}
