/*
 * Checks asynchronous runs that belong to a component and go on inside the game's frames. The
 * tests start a run through a Worker, let frames or seconds pass, end it by stopping, deactivating
 * or destroying, and compare what was logged or counted. The waits in Frames take a cancellation
 * token, through which the end of a run reaches the code that is waiting.
 */
using Xunit;

namespace Engine.Tests.Tasks;

public class RunTests
{
    private sealed class Worker : Component;

    [Theory]
    [InlineData("stop")]
    [InlineData("inactive")]
    [InlineData("destroy")]
    public void Ending_a_run_cleans_up_at_once_and_its_tail_never_runs(string how)
    {
        using var game = new TestGame();
        var worker = new SceneObject("worker").Add<Worker>();
        var log = new List<string>();
        // Nested in the run, so that the log shows the cancellation unwinding from the inside out
        // through both finally blocks.
        async Task Inner(CancellationToken ct)
        {
            try
            {
                await Frames.Delay(Clock.Game, 1, ct);
            }
            finally
            {
                log.Add("inner");
            }
        }
        var run = worker.Run(
            async ct =>
            {
                try
                {
                    await Inner(ct);
                    log.Add("tail");
                }
                finally
                {
                    log.Add("outer");
                }
            },
            Until.Inactive
        );
        // Three frames are far less than the delay of one second, so the run is ended while it
        // waits.
        game.Frames(3);
        if (how == "stop")
            run.Stop();
        if (how == "inactive")
            worker.Object.SetActive(false);
        if (how == "destroy")
            worker.Object.Destroy();
        // No frame passes between the ending and this line: the cleanup must have run inside the
        // call that ended it.
        Assert.Equal(["inner", "outer"], log);
        Assert.False(run.IsRunning);
        // An ended run completes normally, so whoever awaits Done sees no cancellation.
        Assert.True(run.Done.IsCompletedSuccessfully);
        // Goes beyond the delay, to show that nothing resumes later.
        game.Seconds(2);
        Assert.Equal(2, log.Count);
    }

    [Fact]
    public void Waits_resume_at_their_moment_in_order_of_waiting()
    {
        using var game = new TestGame();
        var worker = new SceneObject("worker").Add<Worker>();
        var log = new List<string>();
        void Wait(string name, Func<CancellationToken, Wait> wait) =>
            worker.Run(async ct =>
            {
                await wait(ct);
                log.Add($"{name}@{Time.Frame}");
            });
        var open = false;
        // At half speed a frame adds 1/120 s of game time, so the game delay of 1/60 s needs two
        // frames and the real one needs one.
        Time.Scale = 0.5f;
        Wait("delay", ct => Frames.Delay(Clock.Game, 1 / 60f, ct));
        Wait("next", Frames.Next);
        Wait("real", ct => Frames.Delay(Clock.Real, 1 / 60f, ct));
        Wait("until", ct => Frames.Until(() => open, ct));
        Wait("end", Frames.End);
        Wait("physics", Frames.Physics);
        game.Frames();
        // The place within the frame comes first: "end" is last though it began to wait before
        // "physics". Waits of the same moment keep their order of waiting, as "next" and "real"
        // do.
        Assert.Equal(["next@1", "real@1", "physics@1", "end@1"], log);
        log.Clear();
        game.Frames();
        // Set after frame 2, so the condition is first seen as true in frame 3.
        open = true;
        game.Frames();
        Assert.Equal(["delay@2", "until@3"], log);
    }

    [Fact]
    public void A_repeated_action_runs_after_each_delay_until_its_life_ends()
    {
        using var game = new TestGame();
        var worker = new SceneObject("worker").Add<Worker>();
        var runs = 0;
        worker.Run(ct => Frames.Every(Clock.Game, 1, () => runs++, ct), Until.Inactive);
        game.Seconds(0.9f);
        Assert.Equal(0, runs);
        // 3.1 s in total, which gives runs at about 1, 2 and 3 s. The tenths keep the checks away
        // from those moments, where rounding of frame times could decide.
        game.Seconds(2.2f);
        Assert.Equal(3, runs);
        worker.Object.SetActive(false);
        game.Seconds(2);
        Assert.Equal(3, runs);
    }

    [Fact]
    public void A_condition_that_ends_its_own_task_and_fails_delays_no_other_task()
    {
        using var game = new TestGame();
        game.Expect("torn");
        var worker = new SceneObject("worker").Add<Worker>();
        worker.Run(async ct =>
            await Frames.Until(
                () =>
                {
                    // Destroys the owner of the very wait that is asking, then throws, so the
                    // waiting task is cancelled and failed from within its own check.
                    worker.Object.Destroy();
                    throw new InvalidOperationException("torn");
                },
                ct
            )
        );
        game.Frames();
        var arrived = false;
        new SceneObject("other")
            .Add<Worker>()
            .Run(async ct =>
            {
                await Frames.Next(ct);
                arrived = true;
            });
        // One frame has to be enough for a task started after the failure.
        game.Frames();
        Assert.True(arrived);
    }

    [Fact]
    public void A_restarted_slot_ends_its_old_run_first_and_Quiet_tells_a_cancelled_step_from_a_cancelled_life()
    {
        using var game = new TestGame();
        var worker = new SceneObject("worker").Add<Worker>();
        CancellationTokenSource? slot = null;
        var log = new List<string>();
        // Both steps share the slot, so creating the second token cancels the first step while the
        // worker lives on.
        Task Step(string name) => Frames.Delay(Clock.Real, 1, Slots.Create(ref slot, worker.Object.Life)).AsTask();
        worker.Run(async ct => log.Add($"first {await Step("first").Quiet(worker.Object.Life)}"));
        game.Frames();
        worker.Run(async ct => log.Add($"second {await Step("second").Quiet(worker.Object.Life)}"));
        // The first step's wait ends with False as soon as the second begins, with no frame in
        // between.
        Assert.Equal(["first False"], log);
        // Now the life itself ends, so the second run stops at its await and never reaches its log
        // line.
        worker.Object.Destroy();
        Assert.Single(log);
    }

    [Fact]
    public void Outside_work_answers_on_the_games_thread()
    {
        using var game = new TestGame();
        var worker = new SceneObject("worker").Add<Worker>();
        // The test's thread, on which the frames also run.
        var here = Environment.CurrentManagedThreadId;
        var answer = "";
        worker.Run(async ct =>
        {
            var there = await App.Current.Outside(
                async inner =>
                {
                    await Task.Delay(20, inner);
                    return Environment.CurrentManagedThreadId;
                },
                ct
            );
            // The first part shows that the work ran on another thread, the second that the code
            // after the await is back on this one.
            answer = $"{there != here} {Environment.CurrentManagedThreadId == here}";
        });
        game.Frames(2);
        Assert.Equal("True True", answer);
    }
}
