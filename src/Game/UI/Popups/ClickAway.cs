using Engine;

namespace Game;

/// <summary>Put on the overlay behind a window, so that a click outside the window acts as Escape.</summary>
public sealed class ClickAway : Component, IClick
{
    /// <summary>Right after a window has opened by itself, a click was meant for what lay there before.</summary>
    private const float DeafSeconds = 0.4f;

    void IClick.OnClick(Pointer p)
    {
        if (Time.RealNow - PopupManager.Instance.LastOpening > DeafSeconds)
            Interface.Press(Key.Escape);
    }
}
