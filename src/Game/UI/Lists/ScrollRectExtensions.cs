using System.Numerics;
using Engine;

namespace Game;

/// <summary>Ways to bring a part of a scroll view into sight. A new motion ends the one before, and so does the player's hand.</summary>
public static class ScrollRectExtensions
{
    private const float Quick = 0.3f;

    public static void ScrollToTop(this Scroll scroll, bool animation) =>
        AnimateNormalizedPosition(scroll, new Vector2(scroll.Position.X, 1), animation, Quick, Ease.OutQuart);

    /// <summary>Moves an item to the middle; only a free view goes beyond its ends for that.</summary>
    public static void CenterOnItem(this Scroll scroll, Box target, bool animation, float duration = Quick)
    {
        var way = target.In(scroll.View).Center - scroll.View.Rect.Center;
        var spare = scroll.Content.In(scroll.View).Size - scroll.View.Size;
        var to = scroll.Position;
        if (scroll.Horizontal && spare.X != 0)
            to.X += way.X / spare.X;
        if (scroll.Vertical && spare.Y != 0)
            to.Y += way.Y / spare.Y;
        if (scroll.Movement != Movement.Free)
            to = Vector2.Clamp(to, Vector2.Zero, Vector2.One);
        AnimateNormalizedPosition(scroll, to, animation, duration, Ease.OutQuart);
    }

    public static void AnimateNormalizedPosition(
        this Scroll scroll,
        Vector2 target,
        bool animation,
        float duration,
        Ease ease
    )
    {
        scroll.Stop();
        if (animation)
            scroll.ScrollTo(target, duration, new TweenOptions(ease));
        else
            scroll.Position = target;
    }
}
