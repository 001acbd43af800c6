using Engine;

namespace Game.Screens;

/// <summary>Shows a bow or castle part as the player has it.</summary>
public sealed class GearCell : Component
{
    [Wired]
    private CopyGauge copies = null!;

    [Wired(".")]
    public ItemCell Cell { get; private set; } = null!;

    public void Show(Gear gear)
    {
        Cell.Picture = Sprites.Get(gear.Picture);
        Cell.Grade = gear.GradeName;
        Cell.Stars = gear.Stars;
        Cell.Amount = gear.IsOwned ? Texts.Format("LevelShort", gear.EffectiveLevel) : "";
        Cell.Mark = gear.IsEngraved ? Sprites.Get("mark_engraving") : null;
        Cell.IsEquipped = gear.IsEquipped;
        Cell.IsLocked = !gear.IsOwned;
        copies.Need = GearMerging.CopiesPerStep;
        copies.Have = gear.SpareCopies;
    }
}
