namespace Engine;

/// <summary>Waits of the running game. Every one takes the token that ends it; all resume on the main thread.</summary>
public static class Frames
{
    public static Wait Next(CancellationToken ct) => Queue.Begin(Moment.Frame, ct);

    public static Wait Delay(Clock clock, float seconds, CancellationToken ct)
    {
        var wait = Queue.Begin(Moment.Time, ct);
        wait.Pending.Clock = clock;
        wait.Pending.Due = Time.At(clock) + seconds - 1e-6;
        return wait;
    }

    /// <summary>Asks the test once a frame, never inside the call.</summary>
    public static Wait Until(Func<bool> test, CancellationToken ct)
    {
        var wait = Queue.Begin(Moment.Test, ct);
        wait.Pending.Test = test;
        return wait;
    }

    /// <summary>After the contacts of this frame, or of the next one when they are over.</summary>
    public static Wait Physics(CancellationToken ct) => Queue.Begin(Moment.Physics, ct);

    /// <summary>After the late updates and the layout.</summary>
    public static Wait End(CancellationToken ct) => Queue.Begin(Moment.End, ct);

    private static WaitQueue Queue => App.Current.Shared<WaitQueue>();
}
