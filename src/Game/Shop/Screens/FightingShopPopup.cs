using Engine;

namespace Game.Screens;

/// <summary>The packages of the fighting spirit, in a window of the growth popup.</summary>
public sealed class FightingShopPopup : Component
{
    [Wired]
    private Shelf shelf = null!;

    public override void OnWake()
    {
        base.OnWake();
        shelf.Show(() => Offer.Of(PackageShelf.Fighting));
    }
}
