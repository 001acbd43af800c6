using Engine;

namespace Game.Screens;

/// <summary>The five pieces of armor to work on, and their set bonus.</summary>
public sealed class BlacksmithPage : RedrawnView
{
    [Wired]
    private ArmorItem[] piece = null!;

    [Wired]
    private ArmorSetPanel set = null!;

    public override void OnWake()
    {
        base.OnWake();
        foreach (var (row, armor) in piece.Zip(ArmorPiece.All))
        {
            row.InitItem(armor, Invalidate);
            Items.Watch(armor.Material, Invalidate, this); // it keeps dropping while the page is open
        }
    }

    protected override void Redraw()
    {
        set.Redraw();
        foreach (var row in piece)
            row.RefreshUI();
    }
}
