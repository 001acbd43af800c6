using Engine;

namespace Game;

/// <summary>Shows the copies of an item owned against those needed for the next step.</summary>
public sealed class CopyGauge : Component
{
    [Wired(".")]
    private Slider gauge = null!;

    [Wired("fill")]
    private Image fill = null!;

    [Wired("text")]
    private Label label = null!;
    private int have;
    private int need = 5;

    public int Have
    {
        get => have;
        set => Show(have = value, need);
    }

    public int Need
    {
        get => need;
        set => Show(have, need = value);
    }

    /// <summary>False shows the copies alone, for an item that has no next step. Set it before the numbers.</summary>
    public bool ShowsNeed { get; set; } = true;

    public override void OnWake()
    {
        base.OnWake();
        Show(have, need);
    }

    private void Show(int have, int need)
    {
        if (Object == null || label == null)
            return;
        gauge.Value = need > 0 ? (float)have / need : 1;
        fill.Sprite = Sprites.Get(have >= need ? "fill_exp" : "fill_fever");
        label.Number(ShowsNeed ? "{0} / {1}" : "{0}", have, need);
    }
}
