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

    /// <summary>How the copies {0} and the need {1} are written. Set it before them.</summary>
    public string Format { get; set; } = "{0} / {1}";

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
        label.Number(Format, have, need);
    }
}
