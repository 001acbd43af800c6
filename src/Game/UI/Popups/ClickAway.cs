using Engine;

namespace Game;

/// <summary>On the sheet behind a window: a click beside the window does what Escape does.</summary>
public sealed class ClickAway : Component, IClick
{
    /// <summary>The second click of a double click on what opened the window must not close it.</summary>
    private const float DoubleClick = 0.4f;

    void IClick.OnClick(Pointer p)
    {
        if (Time.RealNow - PopupManager.Instance.LastOpening > DoubleClick)
            Interface.Press(Key.Escape);
    }
}
