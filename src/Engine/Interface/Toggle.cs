namespace Engine;

/// <summary>An on/off control. It activates its child <c>on</c> or its child <c>off</c> to match.</summary>
public sealed class Toggle : Component, IClick, IKeyboardControl
{
    [Wired]
    private SceneObject? on;

    [Wired]
    private SceneObject? off;
    private bool isOn;

    public bool Interactable { get; set; } = true;

    /// <summary>Raised on a real change only.</summary>
    public Signal<bool> Changed { get; } = new();

    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn == value)
                return;
            SetQuietly(value);
            Changed.Raise(value);
        }
    }

    public void SetQuietly(bool value)
    {
        isOn = value;
        Show();
    }

    public override void OnWake()
    {
        base.OnWake();
        Show();
    }

    bool IKeyboardControl.IsReady => Interface.IsInteractable(Object, Interactable);

    void IClick.OnClick(Pointer p)
    {
        if (Interface.IsInteractable(Object, Interactable))
            Flip();
    }

    bool IKeyboardControl.OnKey(Key key)
    {
        if (key is not (Key.Enter or Key.Space))
            return false;
        Flip();
        return true;
    }

    private void Flip()
    {
        Input.IgnoreSecondPress(); // that of a double click would undo the first
        IsOn = !isOn;
    }

    private void Show()
    {
        on?.SetActive(isOn);
        off?.SetActive(!isOn);
    }
}
