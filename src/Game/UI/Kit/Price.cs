/*
 * Shows an icon with an amount, and tints the amount when the flag for too little is set. OnWake
 * keeps the label's own colour as the one to restore.
 */
using Engine;

namespace Game;

/// <summary>What something costs, or brings.</summary>
public sealed class Price : Component
{
    private static readonly Color tooMuch = Color.Parse("#ffb3a8");

    [Wired("icon")]
    private Image picture = null!;

    [Wired("amount")]
    private Label number = null!;
    private Color usual;
    private bool isShort;

    /// <summary>The player has too little of it.</summary>
    [Wired("short")]
    public bool IsShort
    {
        get => isShort;
        set
        {
            isShort = value;
            if (IsLive)
                number.Color = value ? tooMuch : usual;
        }
    }

    public void Show(Sprite? icon, string amount, bool isShort = false)
    {
        picture.Show(icon);
        number.Text = amount;
        IsShort = isShort;
    }

    public override void OnWake()
    {
        base.OnWake();
        usual = number.Color;
    }

    public override void OnEnable()
    {
        base.OnEnable();
        // Assigning the flag to itself runs the setter, which colours the label for a flag that
        // was stored while IsLive was false.
        IsShort = isShort;
    }
}
