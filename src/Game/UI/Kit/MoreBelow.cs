using Engine;

namespace Game;

/// <summary>Shows the fade at the lower end of a list while there is more beneath it.</summary>
public sealed class MoreBelow : Component
{
    [Wired(".")] private Scroll scroll = null!;
    [Wired] private Panel more = null!;
    private bool? isMore;

    public override void OnWake()
    {
        base.OnWake();
        more.To = more.Color.Fade(0);
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        var goesOn = scroll.Content.In(scroll.View).Bottom < scroll.View.Rect.Bottom - 4;
        if (goesOn != isMore) more.Object.SetActive((isMore = goesOn).Value);
    }
}
