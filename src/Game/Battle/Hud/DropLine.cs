using Engine;

namespace Game.Battle;

/// <summary>One thing that dropped.</summary>
public sealed class DropLine : Component
{
    [Wired(".")]
    private Group group = null!;

    [Wired]
    private Image icon = null!;

    [Wired]
    private Label amount = null!;

    public float Age { get; set; } = float.PositiveInfinity;
    public float Alpha
    {
        set => group.Alpha = value;
    }

    public void Show(Sprite? what, double count)
    {
        icon.Sprite = what;
        amount.Short(count, 1, "x ");
        Age = 0;
    }

    public void TakeOver(DropLine other)
    {
        icon.Sprite = other.icon.Sprite;
        amount.Text = other.amount.Text;
        Age = other.Age;
    }
}
