using Engine;

namespace Game;

/// <summary>How many copies of a thing there are, and how many the next step takes.</summary>
public sealed class CopyGauge : Component
{
    [Wired(".")]
    private Slider gauge = null!;

    [Wired("fill")]
    private Image paper = null!;

    [Wired("text")]
    private Label words = null!;
    private int have,
        need = 5;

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

    public override void OnWake()
    {
        base.OnWake();
        Show(have, need);
    }

    private void Show(int have, int need)
    {
        if (Object == null || words == null)
            return;
        gauge.Value = need > 0 ? (float)have / need : 1;
        paper.Sprite = Sprites.Get(have >= need ? "fill_exp" : "fill_fever");
        words.Number("{0} / {1}", have, need);
    }
}
