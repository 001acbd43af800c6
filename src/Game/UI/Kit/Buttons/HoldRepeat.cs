using Engine;

namespace Game;

/// <summary>
/// Repeats an action while pressed, until its button is disabled. Subclasses differ in their timing.
/// </summary>
public abstract class HoldRepeat : Component, IPress
{
    private const float StepSeconds = 0.1f;

    private Button? button;
    private Running hold;
    private long lifted = -1;

    /// <summary>The action of each step. It may stop the hold, for example before a step of another kind.</summary>
    public Action? Action { get; set; }

    /// <summary>Raised after each step.</summary>
    public Signal Stepped { get; } = new();
    public bool IsHeld { get; private set; }

    /// <summary>Whether a press that has acted ends in this frame.</summary>
    public bool HasJustActed => Fired > 0 && lifted == Time.Frame;

    /// <summary>How often the action ran since the press.</summary>
    protected int Fired { get; private set; }
    protected virtual Clock Clock => Clock.Real;
    protected virtual float SecondStepSeconds => 0.4f;

    public override void OnWake()
    {
        base.OnWake();
        button = Object.Get<Button>();
        button?.Clicked.Add(OnClick, this);
        button?.StateChanged.Add(OnStateChanged, this);
    }

    public void StopHold()
    {
        IsHeld = false;
        hold.Stop();
    }

    public override void OnDisable()
    {
        base.OnDisable();
        StopHold();
    }

    public void OnDown(Pointer p)
    {
        StopHold();
        Fired = 0;
        if (button is { State: ButtonState.Off })
            return;
        IsHeld = true;
        hold = Run(Repeat);
    }

    public virtual void OnUp(Pointer p)
    {
        lifted = Time.Frame;
        StopHold();
    }

    public virtual void OnMove(Pointer p) { }

    public virtual void OnExit(Pointer p) { }

    /// <summary>The seconds from the press, or the last step, to the next step.</summary>
    protected virtual float Delay(int fired) =>
        fired == 0 ? 0
        : fired == 1 ? SecondStepSeconds
        : StepSeconds;

    protected void Fire()
    {
        Fired++;
        Action?.Invoke();
        Stepped.Raise();
    }

    private void OnStateChanged(ButtonState state)
    {
        if (state == ButtonState.Off)
            StopHold();
    }

    // A pointer has already fired while pressed; a key press fires once here.
    private void OnClick()
    {
        if (lifted != Time.Frame)
            Fire();
    }

    private async Task Repeat(CancellationToken ct)
    {
        while (IsHeld) // the first step may already end it, before there is a task to stop
        {
            var delay = Delay(Fired);
            if (delay > 0 || Fired > 0)
                await Frames.Delay(Clock, delay, ct);
            Fire();
        }
    }
}
