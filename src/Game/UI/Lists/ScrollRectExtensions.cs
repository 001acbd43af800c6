using System.Numerics;
using Engine;

namespace Game;

/// <summary>Scrolls parts of a scroll view into sight. A new scroll or a drag cancels the running one.</summary>
public static class ScrollRectExtensions
{
    private const float QuickSeconds = 0.3f;

    public static void ScrollToTop(this Scroll scroll, bool animation) =>
        AnimateNormalizedPosition(scroll, new Vector2(scroll.Position.X, 1), animation);

    /// <summary>Centres an item. Only a view with free movement passes its limits to do so.</summary>
    public static void CenterOnItem(this Scroll scroll, Box target, bool animation)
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
        AnimateNormalizedPosition(scroll, to, animation);
    }

    private static void AnimateNormalizedPosition(Scroll scroll, Vector2 target, bool animation)
    {
        scroll.Stop();
        if (animation)
            scroll.ScrollTo(target, QuickSeconds, new TweenOptions(Ease.OutQuart));
        else
            scroll.Position = target;
    }
}
