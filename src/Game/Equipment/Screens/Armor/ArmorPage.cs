using Engine;

namespace Game.Screens;

/// <summary>Shows the five pieces and their set bonus. They grow at the territory's blacksmith.</summary>
public sealed class ArmorPage : Component
{
    [Wired]
    private JobEquip[] piece = null!;

    [Wired]
    private ArmorSetPanel set = null!;

    public override void OnEnable()
    {
        base.OnEnable();
        foreach (var (row, armor) in piece.Zip(ArmorPiece.All))
            row.Show(armor);
        set.Redraw();
    }
}
