namespace Engine;

public enum ButtonState
{
    Normal,
    Hover,
    Pressed,
    Off,
}

/// <summary>Something to click. One that is off still blocks what lies beneath.</summary>
public sealed class Button : Component, IPress, IClick, IHover, IKeyboardControl
{
    private bool pressed,
        hovered;

    public bool Interactable
    {
        get;
        set
        {
            field = value;
            StateChanged.Raise(State);
        }
    } = true;

    /// <summary>Keys that press it, as Enter presses the main button of a window and Escape the one that closes it.</summary>
    public Key[] Keys { get; set; } = [];

    /// <summary>What its template does on a click, before all listeners.</summary>
    public Action? Click { get; set; }
    public Signal Clicked { get; } = new();

    public ButtonState State =>
        !Interface.IsInteractable(Object, Interactable) ? ButtonState.Off
        : pressed ? ButtonState.Pressed
        : hovered ? ButtonState.Hover
        : ButtonState.Normal;

    /// <summary>For its look. Also raised when the state may be the same.</summary>
    public Signal<ButtonState> StateChanged { get; } = new();

    /// <summary>Does what a click does.</summary>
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

    void IPress.OnDown(Pointer p) => Set(ref pressed, true);

    void IPress.OnUp(Pointer p) => Set(ref pressed, false);

    void IHover.OnHover(bool over) => Set(ref hovered, over);

    void IClick.OnClick(Pointer p) => Press();

    bool IKeyboardControl.IsReady => Interface.IsInteractable(Object, Interactable);

    bool IKeyboardControl.OnKey(Key key)
    {
        if (key is not (Key.Enter or Key.Space))
            return false;
        Press();
        return true;
    }

    private void Set(ref bool field, bool value)
    {
        field = value;
        StateChanged.Raise(State);
    }
}
