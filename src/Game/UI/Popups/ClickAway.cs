using Engine;

namespace Game;

/// <summary>On the sheet behind a window: a click beside the window does what Escape does.</summary>
public sealed class ClickAway : Component, IClick
{
    /// <summary>The second click of a double click on what opened the window must not close it.</summary>
    private const float DoubleClick = 0.4f;

    private double shown;

    public override void OnEnable()
    {
        base.OnEnable();
        shown = Time.RealNow;
    }

    void IClick.OnClick(Pointer p)
    {
        if (Time.RealNow - shown > DoubleClick) Interface.Press(Key.Escape);
    }
}
