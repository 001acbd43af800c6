namespace Engine;

/// <summary>Frame-based waits. Each takes a cancellation token and resumes on the main thread.</summary>
public static class Frames
{
    public static Wait Next(CancellationToken ct) => Queue.Begin(WaitKind.Frame, ct);

    public static Wait Delay(Clock clock, float seconds, CancellationToken ct) =>
        Until(clock, Time.At(clock) + seconds, ct);

    /// <summary>For a steady rhythm: a row of delays would lose part of a frame each time.</summary>
    public static Wait Until(Clock clock, double time, CancellationToken ct)
    {
        var wait = Queue.Begin(WaitKind.Time, ct);
        wait.Pending.Clock = clock;
        wait.Pending.Due = time - 1e-6;
        return wait;
    }

    /// <summary>Runs an action again and again, each time after a delay, until it throws or is cancelled.</summary>
    public static async Task Every(Clock clock, float seconds, Action action, CancellationToken ct)
    {
        while (true)
        {
            await Delay(clock, seconds, ct);
            action();
        }
    }

    /// <summary>Waits until the test is true. It is polled once per frame, starting with the next.</summary>
    public static Wait Until(Func<bool> test, CancellationToken ct)
    {
        var wait = Queue.Begin(WaitKind.Test, ct);
        wait.Pending.Test = test;
        return wait;
    }

    /// <summary>Resumes after the next physics phase, in this frame if that is still to come.</summary>
    public static Wait Physics(CancellationToken ct) => Queue.Begin(WaitKind.Physics, ct);

    /// <summary>Resumes after the late updates and the layout.</summary>
    public static Wait End(CancellationToken ct) => Queue.Begin(WaitKind.End, ct);

    private static WaitQueue Queue => App.Current.Shared<WaitQueue>();
}
