namespace Engine;

/// <summary>A tween with its time, runs and owner.</summary>
internal abstract class TimedTween(SceneObject owner, float seconds, TweenOptions how) : TweenRun, IOwned
{
    /// <summary>Frames of a sixtieth add up to a little less than their sum.</summary>
    private const double Slack = 1e-6;

    private long since;
    private bool begun;

    public SceneObject Owner => owner;
    public Component? By => null;
    public Until Life => how.Life;

    /// <summary>Time since its start, the delay included.</summary>
    public double Elapsed { get; set; }

    public void Start()
    {
        if (owner.IsDestroyed || (how.Life == Until.Inactive && !owner.Active))
        {
            Close(cancelled: true, null);
            return;
        }
        since = Time.Frame;
        owner.Own(this);
        App.Current.Shared<Tweens>().Add(this);
        Step();
    }

    /// <summary>Moves on with its clock. The frame of its start shows its beginning.</summary>
    public void Advance()
    {
        if (since == Time.Frame)
            return;
        Elapsed += Time.Step(how.Clock);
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

    /// <summary>Shows a moment of a run, from 0 to 1.</summary>
    protected abstract void Show(float t);

    // What fails once would fail in every frame, so a failure ends it.
    private void Step()
    {
        var time = Elapsed - how.Delay;
        if (time < -Slack)
            return;
        try
        {
            if (!begun)
            {
                begun = true;
                Begin();
            }
            if (seconds <= 0 || (how.Repeats >= 0 && time + Slack >= seconds * (how.Repeats + 1.0)))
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
        Show(how.BackAndForth && run % 2 == 1 ? 1 - t : t);
    }

    private void Finish()
    {
        Show(how.BackAndForth && how.Repeats % 2 == 1 ? 0 : 1);
        Leave(cancelled: false);
    }

    private void Leave(bool cancelled)
    {
        owner.Disown(this);
        Close(cancelled, how.Done);
    }
}
