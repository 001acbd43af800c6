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

    /// <param name="format">For <see cref="Label.Number"/>, with the copies and the need.</param>
    public void Show(int have, int need, string format = "{0} / {1}")
    {
        gauge.Value = need > 0 ? (float)have / need : 1;
        fill.Sprite = Sprites.Get(have >= need ? "fill_exp" : "fill_fever");
        label.Number(format, have, need);
    }
}
