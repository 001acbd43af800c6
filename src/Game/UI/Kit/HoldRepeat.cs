using Engine;

namespace Game;

/// <summary>Repeats an action while it is pressed. When, is what the buttons below differ in.</summary>
public abstract class HoldRepeat : Component, IPress
{
    private Button? button;
    private Running hold;
    private long lifted = -1;

    /// <summary>What each step does. It may stop the hold, when the next step could not be paid.</summary>
    public Action? Action { get; set; }

    /// <summary>After each step.</summary>
    public Signal Stepped { get; } = new();
    public bool IsHeld => hold.IsRunning;

    /// <summary>How often the action ran since the press.</summary>
    protected int Fired { get; private set; }
    protected virtual Clock Clock => Clock.Real;

    public override void OnWake()
    {
        base.OnWake();
        button = Object.Get<Button>();
        button?.Clicked.Add(OnClick, this);
    }

    public void StopHold() => hold.Stop();

    public override void OnDisable()
    {
        base.OnDisable();
        StopHold();
    }

    public virtual void OnDown(Pointer p)
    {
        StopHold();
        Fired = 0;
        if (button is not { State: ButtonState.Off })
            hold = Run(Repeat);
    }

    public virtual void OnUp(Pointer p)
    {
        lifted = Time.Frame;
        StopHold();
    }

    public virtual void OnMove(Pointer p) { }

    public virtual void OnExit(Pointer p) { }

    /// <summary>From the press or the last step to the next one.</summary>
    protected abstract float Delay(int fired);

    protected void Fire()
    {
        Fired++;
        Action?.Invoke();
        Stepped.Raise();
    }

    // A hand did its steps while it pressed; a key does one.
    private void OnClick()
    {
        if (lifted != Time.Frame)
            Fire();
    }

    private async Task Repeat(CancellationToken ct)
    {
        while (true)
        {
            var delay = Delay(Fired);
            if (delay > 0 || Fired > 0)
                await Frames.Delay(Clock, delay, ct);
            Fire();
        }
    }
}
