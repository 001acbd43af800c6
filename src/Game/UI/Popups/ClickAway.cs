using Engine;

namespace Game;

/// <summary>On the sheet behind a window: a click beside the window does what Escape does.</summary>
public sealed class ClickAway : Component, IClick
{
    void IClick.OnClick(Pointer p) => Interface.Press(Key.Escape);
}
