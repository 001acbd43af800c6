using Engine;

namespace Game;

/// <summary>Put on the overlay behind a window, so that a click outside the window acts as Escape.</summary>
public sealed class ClickAway : Component, IClick
{
    /// <summary>The second click of a double click on what opened the window must not close it.</summary>
    private const float DoubleClickSeconds = 0.4f;

    void IClick.OnClick(Pointer p)
    {
        if (Time.RealNow - PopupManager.Instance.LastOpening > DoubleClickSeconds)
            Interface.Press(Key.Escape);
    }
}
