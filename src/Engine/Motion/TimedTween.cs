namespace Engine;

/// <summary>The base of single tweens: handles delay, repeats and ownership.</summary>
internal abstract class TimedTween(SceneObject owner, float seconds, TweenOptions options) : TweenRun, IOwned
{
    /// <summary>A tolerance, because sixty float steps of 1/60 add up to slightly less than 1.</summary>
    private const double Tolerance = 1e-6;

    private long startFrame;
    private bool begun;

    public SceneObject Owner => owner;
    public Component? Component => null;
    public Until Life => options.Life;

    /// <summary>Seconds since the start, including the delay.</summary>
    public double Elapsed { get; set; }

    /// <summary>Whether the scheduler's list holds it, which lasts until the step after its end.</summary>
    public bool IsScheduled { get; set; }

    public bool HasTiming(float otherSeconds, TweenOptions other) => seconds == otherSeconds && options == other;

    /// <summary>Starts it anew after its end. Only for an owner that has handed out no handle to it.</summary>
    public void StartAt(double elapsed)
    {
        Reopen();
        begun = false;
        Elapsed = elapsed;
        Start();
    }

    public void Start()
    {
        if (owner.IsDestroyed || (options.Life == Until.Inactive && !owner.Active))
        {
            Close(cancelled: true, null);
            return;
        }
        startFrame = Time.Frame;
        owner.Own(this);
        App.Current.Shared<TweenScheduler>().Add(this);
        Step();
    }

    /// <summary>Advances by the clock's step, except in the frame in which it started.</summary>
    public void Advance()
    {
        if (startFrame == Time.Frame)
            return;
        Elapsed += Time.Step(options.Clock);
        Step();
    }

    public override void End()
    {
        if (IsOver)
            return;
        OnCancel();
        Leave(cancelled: true);
    }

    /// <summary>Called once when its delay is over.</summary>
    protected virtual void Begin() { }

    protected virtual void OnCancel() { }

    /// <summary>Applies the value for t from 0 to 1.</summary>
    protected abstract void Apply(float t);

    // An exception would repeat every frame, so it cancels the tween.
    private void Step()
    {
        var time = Elapsed - options.Delay;
        if (time < -Tolerance)
            return;
        try
        {
            if (!begun)
            {
                begun = true;
                Begin();
            }
            if (seconds <= 0 || (options.Repeats >= 0 && time + Tolerance >= seconds * (options.Repeats + 1.0)))
                Finish();
            else
                ShowRun(Math.Max(0, time) / seconds);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, owner);
            Leave(cancelled: true);
        }
    }

    private void ShowRun(double runs)
    {
        var run = Math.Floor(runs);
        var t = (float)(runs - run);
        Apply(options.BackAndForth && run % 2 == 1 ? 1 - t : t);
    }

    private void Finish()
    {
        Apply(options.BackAndForth && options.Repeats % 2 == 1 ? 0 : 1);
        Leave(cancelled: false);
    }

    private void Leave(bool cancelled)
    {
        owner.Disown(this);
        Close(cancelled, options.Done);
    }
}
