/*
 * Shows one source's damage, its percentage measured against the sum of all and its bar against
 * the strongest source.
 */
using Engine;

namespace Game.Battle;

public sealed class MeterRow : Component
{
    [Wired]
    private Image icon = null!;

    [Wired]
    private Slider bar = null!;

    [Wired("text")]
    private Label label = null!;

    [Wired]
    private Label amount = null!,
        share = null!;

    public void Show(string term, Sprite? picture, double dealt, double sum, double most)
    {
        icon.Sprite = picture;
        if (label.Term != term)
            label.Term = term;
        amount.Short(dealt, 1);
        share.Number("{0:1}%", sum > 0 ? dealt / sum * 100 : 0);
        // 30 dealt against a most of 60 fills half; a most of 0 leaves the bar empty.
        bar.Value = most > 0 ? (float)(dealt / most) : 0;
    }
}
