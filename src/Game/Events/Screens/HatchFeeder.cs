/*
 * Draws the gauge, stock and button of one material from Hatching. It keeps no values of its own,
 * so the page has to call Show again after a change.
 */
using Engine;

namespace Game.Screens;

/// <summary>How much of one material the egg has had, and the button that feeds it.</summary>
public sealed class HatchFeeder : Component
{
    [Wired]
    private Image picture = null!;

    [Wired]
    private Slider gauge = null!;

    [Wired("gauge/text")]
    private Label fed = null!;

    [Wired]
    private PushButton feedButton = null!;

    public void Show(int material)
    {
        picture.Sprite = feedButton.Image!.Sprite = HatchingPage.IconOf(material);
        // The cast keeps the fraction: 5 fed toward a goal of 20 fill a quarter.
        gauge.Value = (float)Hatching.Fed(material) / Hatching.Goal;
        fed.Number("{0}/{1}", Hatching.Fed(material), Hatching.Goal);
        feedButton.Words.Number("{0}/1", Hatching.Owned(material));
        feedButton.HasBadge = Hatching.CanFeed(material);
        // The first reason that applies is given, so an ended event comes before a full gauge, and
        // lack of material is what remains.
        feedButton.RefuseBecause(
            Hatching.CanFeed(material) ? null
            : Hatching.State == HatchState.Ended ? Texts.Get("HatchEnded")
            : Hatching.Fed(material) >= Hatching.Goal ? Texts.Get("HatchFull")
            : Texts.Get("HatchNeedsMaterial")
        );
    }
}
