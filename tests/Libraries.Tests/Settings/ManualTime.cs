/*
 * Replaces the system clock with a tick count that only Pass moves, so that timer-driven code runs
 * on the caller's thread and at exact times. CreateTimer registers a timer, Pass fires those due
 * in order of time, and Dispose or StopTimers takes them out.
 */
namespace Libraries.Tests.Settings;

/// <summary>Time that moves when the test says so; its timers run inside <see cref="Pass"/>.</summary>
internal sealed class ManualTime : TimeProvider
{
    private readonly List<ManualTimer> timers = [];
    private long now;

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public override long GetTimestamp() => now;

    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        var timer = new ManualTimer(this, () => callback(state));
        timer.Change(dueTime, period);
        timers.Add(timer);
        return timer;
    }

    public void Pass(double seconds)
    {
        var end = now + TimeSpan.FromSeconds(seconds).Ticks;
        // Looks for the earliest timer anew each turn, since a callback may add, change or remove
        // timers; with no timers MinBy gives null.
        while (timers.MinBy(timer => timer.Due) is { } next && next.Due <= end)
        {
            now = Math.Max(now, next.Due);
            next.Fire();
        }
        now = end;
    }

    /// <summary>Simulates killing the process.</summary>
    public void StopTimers() => timers.Clear();

    private sealed class ManualTimer(ManualTime time, Action callback) : ITimer
    {
        private TimeSpan period;

        public long Due { get; private set; }

        public bool Change(TimeSpan dueTime, TimeSpan period)
        {
            this.period = period;
            Due = time.now + dueTime.Ticks;
            return true;
        }

        public void Fire()
        {
            // Moved on before the callback, so that a Change made in it has the last word.
            Due += period.Ticks;
            callback();
        }

        public void Dispose() => time.timers.Remove(this);

        public ValueTask DisposeAsync()
        {
            Dispose();
            return ValueTask.CompletedTask;
        }
    }
}
