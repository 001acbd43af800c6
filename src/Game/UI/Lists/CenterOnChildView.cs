using System.Numerics;
using Engine;

namespace Game;

/// <summary>Moves a scroll view's content so that a child's pivot is at the view's pivot.</summary>
public sealed class CenterOnChildView : Component
{
    [Wired(".")]
    private Scroll scroll = null!;

    public Box? TargetChild { get; set; }

    public void CenterToChild()
    {
        if (TargetChild.IsAlive())
            scroll.Content.Place -= Pivot(TargetChild) - Pivot(scroll.View);
    }

    private Vector2 Pivot(Box box) => scroll.View.Object.ToLocal(box.Object.Position);
}
