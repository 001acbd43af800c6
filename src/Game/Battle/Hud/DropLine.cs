/*
 * Shows one drop's icon and amount. It notes the time in ShownAt, from which DropLog works out the
 * Alpha that it sets. Before the first drop that is minus infinity, which comes out as an alpha of
 * 0.
 */
using Engine;

namespace Game.Battle;

/// <summary>One item that has dropped.</summary>
public sealed class DropLine : Component
{
    [Wired(".")]
    private Group group = null!;

    [Wired]
    private Image icon = null!;

    [Wired]
    private Label amount = null!;

    /// <summary>In real time.</summary>
    public double ShownAt { get; private set; } = double.NegativeInfinity;

    public float Alpha
    {
        set => group.Alpha = value;
    }

    public void Show(Reward drop)
    {
        icon.Sprite = ItemSpriteSo.GetItemSprite(drop.Type);
        if (drop.Type is MoneyVisualType.Gold or MoneyVisualType.Exp or MoneyVisualType.SpiritStone)
            amount.Short(Math.Truncate((double)drop.Amount), before: "x ");
        else
            amount.Number("x {0:0}", (double)drop.Amount);
        ShownAt = Time.RealNow;
    }
}
