using System.Numerics;
using Engine;

namespace Game;

/// <summary>Scrolls the children of the scroll view on its object into sight, with padding.</summary>
public sealed class ScrollRectFocusHelper : Component
{
    private const float ScrollSeconds = 0.35f;

    public enum FocusAlignMode
    {
        /// <summary>Scrolls no further than needed.</summary>
        EnsureVisible,

        /// <summary>Aligns the child to the top or left.</summary>
        AlignToStart,
    }

    private const float NegligibleDistance = 0.01f;

    [Wired(".")]
    private Scroll scroll = null!;

    [Wired]
    private float padding = 20;

    [Wired]
    private Ease ease = Ease.OutQuart;

    [Wired]
    private FocusAlignMode alignMode;

    public void FocusByIndex(int index, bool instant)
    {
        if (scroll.Content.Object.Children.ElementAtOrDefault(index)?.Get<Box>() is { } child)
            Focus(child, instant);
    }

    public void Focus(Box? target, bool instant)
    {
        var content = scroll.Content;
        if (!target.IsAlive() || (target != content && !target.Object.IsUnder(content.Object)))
            return;
        var all = content.Rect;
        var item = target.In(content);
        var view = scroll.View.Size;
        var spare = all.Size - view;
        var now = scroll.Position;
        var to = scroll.Position;
        if (scroll.Horizontal && spare.X > NegligibleDistance)
            to.X = Begin(item.Left - all.Left, item.Right - all.Left, spare.X * now.X, view.X, spare.X) / spare.X;
        if (scroll.Vertical && spare.Y > NegligibleDistance)
            to.Y =
                1 - Begin(all.Top - item.Top, all.Top - item.Bottom, spare.Y * (1 - now.Y), view.Y, spare.Y) / spare.Y;
        StopScroll();
        if (instant)
            scroll.Position = to;
        else if (Vector2.Distance(now, to) >= NegligibleDistance)
            scroll.ScrollTo(to, ScrollSeconds, new TweenOptions(ease));
    }

    public void StopScroll() => scroll.Stop();

    /// <summary>The viewport offset that shows the range between two offsets.</summary>
    private float Begin(float from, float until, float now, float window, float last)
    {
        var begin =
            alignMode == FocusAlignMode.AlignToStart || from < now + padding ? from - padding
            : until > now + window - padding ? until + padding - window
            : now;
        return Math.Clamp(begin, 0, last);
    }
}
