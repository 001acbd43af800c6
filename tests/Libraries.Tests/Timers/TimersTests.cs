/*
 * Checks the timers' callbacks by writing each call into a log and comparing it as one line of
 * text, so that order and number count as well. A test starts timers, then drives them through the
 * host with Frames, where one long frame may cover several seconds. xUnit makes a new instance for
 * each test, so host and log start empty.
 */
using Xunit;

namespace Libraries.Tests.Timers;

public sealed class TimersTests : IDisposable
{
    private readonly TestHost game = new();
    private readonly List<string> log = [];

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_countdown_tells_every_second_also_when_one_frame_crosses_several()
    {
        var timer = Logged(new CountdownTimer(3));
        Assert.True(timer is { IsFinished: true, IsRunning: false });

        timer.Start();
        game.Frames(1, 0.5f);
        Assert.Equal(2.5f, timer.CurrentTime);
        game.Frames(1, 1.7f);
        game.Frames(1, 5);
        game.Frames(1, 5);

        // Start itself gives start, tick and 3. The frame to 2.5 crosses no second, the one to 0.8
        // crosses 2 and 1, the next ends at 0, and the last finds the timer finished.
        Assert.Equal("start tick 3 tick tick 2 1 tick 0 finished", Log());
        Assert.Equal((0f, 0f, false), (timer.CurrentTime, timer.Progress, timer.IsRunning));
    }

    [Fact]
    public void A_countdown_can_be_lengthened_up_to_its_full_time_and_stopped_without_finishing()
    {
        var timer = Logged(new CountdownTimer(10));
        timer.AddTime(5);
        Assert.Equal(0, timer.CurrentTime);
        timer.Start();
        game.Frames(1, 4);
        timer.AddTime(1);
        Assert.Equal(7, timer.CurrentTime);
        timer.AddTime(100);
        Assert.Equal(10, timer.CurrentTime);
        log.Clear();

        timer.Start();
        game.Frames(1, 1);
        timer.Stop();
        game.Frames(1, 100);

        // Starting a running timer tells its second again, but without start or tick; Stop leaves
        // the 9 standing and calls no finished handler.
        Assert.Equal("10 tick 9 stop", Log());
        Assert.Equal(9, timer.CurrentTime);
    }

    [Fact]
    public void Handlers_may_put_their_own_timer_back()
    {
        var timer = new CountdownTimer(10);
        timer.OnSecond = second =>
        {
            log.Add($"{second}");
            if (second == 8)
                timer.Reset();
        };
        timer.OnTimerFinished = () => log.Add("finished");
        timer.Start();

        game.Frames(1, 5);

        // The frame would go on to 7, 6 and 5, but the reset at 8 ends it, and the frame doesn't
        // overwrite the restored 10.
        Assert.Equal("10 9 8", Log());
        Assert.Equal(10, timer.CurrentTime);
    }

    [Fact]
    public void A_timer_may_start_itself_again_when_it_ends()
    {
        var countdown = new CountdownTimer(2);
        countdown.OnTimerFinished = () => Again(countdown, "countdown");
        var frames = new FrameCountdownTimer(2);
        frames.OnTimerFinished = () => Again(frames, "frames");
        var interval = new IntervalTimer(2, 5);
        interval.OnTimerStop = () => Again(interval, "interval");
        foreach (var timer in (Timer[])[countdown, frames, interval])
            timer.Start();

        // Each timer lasts two frames, so five frames end each of them twice; a restart from the
        // handler must not be undone once the handler returns.
        game.Frames(5, 1);

        Assert.Equal("countdown frames interval countdown frames interval", Log());

        void Again(Timer timer, string name)
        {
            log.Add(name);
            timer.Start();
        }
    }

    [Fact]
    public void A_frame_countdown_finishes_in_its_last_frame()
    {
        var timer = new FrameCountdownTimer(3) { OnTimerFinished = () => log.Add("finished") };
        timer.Start();
        // A delta of 0 shows that frames are counted, not time.
        game.Frames(2, 0);
        Assert.Empty(log);
        game.Frames(5, 0);
        Assert.Equal("finished", Log());
    }

    /// <summary>
    /// The number of calls depends on total and interval, not on frame length: 3 fits into 10 three
    /// times, and 0.1f into 1 ten times despite rounding.
    /// </summary>
    [Theory]
    [InlineData(10, 2, 5)]
    [InlineData(10, 3, 3)]
    [InlineData(1, 0.1f, 10)]
    public void An_interval_timer_calls_as_often_in_every_run(float total, float interval, int calls)
    {
        var timer = new IntervalTimer(total, interval)
        {
            OnInterval = () => log.Add("x"),
            OnTimerStop = () => log.Add("stop"),
        };
        foreach (var delta in (float[])[1 / 60f, 0.7f, 100])
        {
            log.Clear();
            timer.Start();
            // At a delta of 100 this makes 2 frames, and the first must give all the calls.
            game.Frames((int)(total / delta) + 2, delta);
            Assert.Equal(string.Concat(Enumerable.Repeat("x ", calls)) + "stop", Log());
            Assert.Equal(0, timer.CurrentTime);
        }
    }

    [Fact]
    public void An_interval_can_be_called_for_the_next_frame()
    {
        var timer = new IntervalTimer(10, 2);
        timer.OnInterval = () =>
        {
            log.Add($"{timer.CurrentTime:0}");
            if (log.Count == 1)
                timer.SetNextInterval();
        };
        timer.Start();

        game.Frames(9, 1);

        // The call at 8 asks for one in the next frame, at 7; after that the rhythm of 6, 4 and 2
        // goes on unchanged.
        Assert.Equal("8 7 6 4 2", Log());
    }

    [Fact]
    public void A_stopwatch_still_counts_frames_after_days()
    {
        var timer = new StopwatchTimer();
        timer.OnSecond = second => log.Add($"{second}");
        timer.Start();
        game.Frames(1, 2.5f);
        Assert.Equal("0 1 2", Log());
        // Otherwise the long frame would log each of its 864000 seconds.
        timer.OnSecond = null;
        game.Frames(1, 10 * 86400);

        timer.OnSecond = second => log.Add($"{second}");
        // The time is now 864002.5, where floats lie 0.0625 apart, so a float sum would lose every
        // step of 1/60. The 61 frames add a little over 1 second and cross only 864003.
        game.Frames(61, 1 / 60f);

        Assert.Equal("0 1 2 864003", Log());
    }

    [Fact]
    public void Timers_can_be_started_stopped_and_fail_while_others_are_ticked()
    {
        var late = new FrameCountdownTimer(1) { OnTimerFinished = () => log.Add("late") };
        var stopped = new CountdownTimer(1) { OnTick = () => log.Add("stopped") };
        var first = new CountdownTimer(1);
        var failing = new CountdownTimer(1);
        var last = new CountdownTimer(1);
        foreach (var timer in (Timer[])[first, failing, stopped, last])
            timer.Start();
        log.Clear();
        first.OnTick = () =>
        {
            stopped.Dispose();
            late.Start();
        };
        failing.OnTick = () => throw new InvalidOperationException();
        last.OnTick = () => log.Add("last");

        game.Frames(1, 0.1f);
        // The timer stopped by first is not ticked any more in the same frame, late waits for the
        // next, and the exception is reported without holding up last.
        Assert.Equal("last", Log());
        Assert.Same(failing, Assert.Single(game.Failures).About);

        first.OnTick = null;
        game.Frames(1, 0.1f);
        Assert.Equal("last last late", Log());
        Assert.False(stopped.IsRunning);
    }

    private string Log() => string.Join(' ', log);

    private CountdownTimer Logged(CountdownTimer timer)
    {
        timer.OnTimerStart = () => log.Add("start");
        timer.OnTick = () => log.Add("tick");
        timer.OnSecond = second => log.Add($"{second}");
        timer.OnTimerStop = () => log.Add("stop");
        timer.OnTimerFinished = () => log.Add("finished");
        return timer;
    }
}
