/*
 * Draws one sub-arrow by its number from the static SubArrows state, for the grid and the preview
 * alike, and plays the effects after a raise.
 */
using Engine;

namespace Game.Screens;

/// <summary>The tile of a sub-arrow, with its level and tier.</summary>
public sealed class SubArrowItem : Component
{
    [Wired]
    private Image tier = null!;

    [Wired]
    private Particles sparks = null!;

    [Wired(".")]
    public ItemCell Cell { get; private set; } = null!;

    public void Show(int number)
    {
        Cell.Picture = SubArrows.Table[number].icon;
        Cell.Amount = $"+{SubArrows.Level(number)}";
        Cell.IsEquipped = SubArrows.Equipped == number;
        // Tier 0 means not unlocked yet. It still indexes tierImg below, so that table needs an
        // entry for 0.
        Cell.IsLocked = SubArrows.Tier(number) == 0;
        tier.Sprite = Sprites.Get(ArrowData.tierImg[SubArrows.Tier(number)]);
    }

    public void Celebrate()
    {
        sparks.Play();
        Object.Punch(0.1f, 0.2f, options: new(Clock: Clock.Real));
    }
}
