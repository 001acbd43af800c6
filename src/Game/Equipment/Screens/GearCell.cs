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
        Cell.Amount = LevelText.Of(Math.Max(gear.EffectiveLevel, 0));
        Cell.Mark = gear.IsEngraved ? Sprites.Get("mark_engraving") : null;
        Cell.IsEquipped = gear.IsEquipped;
        Cell.IsLocked = !gear.IsOwned;
        Cell.IsDeveloping = gear.IsDeveloping;
        copies.Show(gear.SpareCopies, GearMerging.CopiesPerStep);
    }

    /// <summary>As the selected item beside the grid: there the top bows have no stars.</summary>
    public void ShowSelected(Gear gear)
    {
        Show(gear);
        if (gear.Number >= Gear.FirstTopNumber)
            Cell.Stars = 0;
    }
}
