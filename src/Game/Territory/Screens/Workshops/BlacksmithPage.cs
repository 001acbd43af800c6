using Engine;

namespace Game.Screens;

/// <summary>The five pieces of armor to work on, and their set bonus.</summary>
public sealed class BlacksmithPage : Component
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
            row.InitItem(armor, Redraw);
            Items.Watch(armor.Material, Redraw, this); // it keeps dropping while the page is open
        }
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Redraw();
    }

    private void Redraw()
    {
        if (!Object.Active)
            return;
        set.Redraw();
        foreach (var row in piece)
            row.RefreshUI();
    }
}
