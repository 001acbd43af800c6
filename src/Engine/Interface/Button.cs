namespace Engine;

public enum ButtonState
{
    Normal,
    Hover,
    Pressed,
    Off,
}

/// <summary>A clickable control. A disabled button still blocks what lies behind it.</summary>
public sealed class Button : Component, IPress, IClick, IHover, IKeyboardControl
{
    private bool pressed;
    private bool hovered;

    public bool Interactable
    {
        get;
        set
        {
            field = value;
            StateChanged.Raise(State);
        }
    } = true;

    /// <summary>Shortcut keys, such as Enter for a window's main button and Escape for its close button.</summary>
    public Key[] Keys { get; set; } = [];

    /// <summary>Clicks when it goes down, for games in which its release would come too late.</summary>
    public bool ActsOnPress { get; set; }

    /// <summary>
    /// For what nobody may do by accident, such as paying dearly: a series of taps that began on something else at the same
    /// place is <see cref="Refused"/> here, until the player has paused.
    /// </summary>
    public bool IgnoresStrayTaps { get; set; }

    /// <summary>The template's click handler. It runs before all listeners.</summary>
    public Action? Click { get; set; }
    public Signal Clicked { get; } = new();

    /// <summary>
    /// Raised instead of <see cref="Clicked"/> when the button was already disabled, or <see cref="IgnoresStrayTaps"/>.
    /// </summary>
    public Signal Refused { get; } = new();

    public ButtonState State =>
        !Interface.IsInteractable(Object, Interactable) ? ButtonState.Off
        : pressed ? ButtonState.Pressed
        : hovered ? ButtonState.Hover
        : ButtonState.Normal;

    /// <summary>Lets the button's view update. May be raised without a real change.</summary>
    public Signal<ButtonState> StateChanged { get; } = new();

    /// <summary>Clicks the button from code.</summary>
    public void Press()
    {
        if (!Interface.IsInteractable(Object, Interactable))
            return;
        Guard.Run(Click, this);
        Clicked.Raise();
    }

    public override void OnDisable()
    {
        base.OnDisable();
        pressed = hovered = false;
    }

    void IPress.OnDown(Pointer p)
    {
        Set(ref pressed, true);
        if (ActsOnPress)
            PressOrRefuse();
    }

    void IPress.OnUp(Pointer p) => Set(ref pressed, false);

    void IHover.OnHover(bool over) => Set(ref hovered, over);

    void IClick.OnClick(Pointer p)
    {
        if (!ActsOnPress)
            PressOrRefuse();
    }

    bool IKeyboardControl.IsReady => Interface.IsInteractable(Object, Interactable);

    bool IKeyboardControl.OnKey(Key key)
    {
        if (key is not (Key.Enter or Key.Space))
            return false;
        Press();
        return true;
    }

    private void PressOrRefuse()
    {
        if (Interactable)
            Press();
        else
            Refused.Raise();
    }

    private void Set(ref bool field, bool value)
    {
        field = value;
        StateChanged.Raise(State);
    }
}
