using System.Collections.Concurrent;

namespace GameServer.Tests;

/// <summary>A server's calendar, which a test may set, and its stopwatch, which only time that passes moves.</summary>
internal sealed class ManualClock : TimeProvider
{
    private readonly ConcurrentQueue<(TimeSpan Period, Action Tick)> timers = [];
    private TimeSpan passed;

    public DateTimeOffset Now { get; set; } = new(2026, 1, 5, 3, 0, 0, TimeSpan.Zero);

    public override long TimestampFrequency => TimeSpan.TicksPerSecond;

    public void Pass(int seconds)
    {
        Now += TimeSpan.FromSeconds(seconds);
        passed += TimeSpan.FromSeconds(seconds);
    }

    public override DateTimeOffset GetUtcNow() => Now;

    public override long GetTimestamp() => passed.Ticks;

    /// <summary>Fires the timers with this period.</summary>
    public void Tick(TimeSpan period)
    {
        foreach (var timer in timers.Where(timer => timer.Period == period))
            timer.Tick();
    }

    /// <summary>Fires only when a test says so, and the server does nothing unasked, however long a test takes.</summary>
    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period)
    {
        timers.Enqueue((period, () => callback(state)));
        return base.CreateTimer(callback, state, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);
    }
}
