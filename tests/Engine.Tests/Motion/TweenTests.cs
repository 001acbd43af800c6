/*
 * Checks tweens, which write a changing value through a setter or move, turn and scale an object
 * over time. Each test creates its own game, starts tweens that belong to a scene object, lets an
 * exact time pass and compares the value with one worked out by hand. Most use a linear ease so
 * that this is simple. The handle a tween returns, its Done callback and the task from Finished
 * must agree on how it ended.
 */
using System.Numerics;
using Xunit;

namespace Engine.Tests.Motion;

public class TweenTests
{
    /// <summary>
    /// A quarter is used because symmetric eases all give one half in the middle. OutQuad, for
    /// example, is 1 - 0.75 * 0.75 = 0.4375, and InBack first goes below zero.
    /// </summary>
    [Theory]
    [InlineData(Ease.Linear, 0.25f)]
    [InlineData(Ease.OutQuad, 0.4375f)]
    [InlineData(Ease.InQuad, 0.0625f)]
    [InlineData(Ease.InOutQuad, 0.125f)]
    [InlineData(Ease.OutCubic, 0.578125f)]
    [InlineData(Ease.OutQuart, 0.68359375f)]
    [InlineData(Ease.InOutSine, 0.146447f)]
    [InlineData(Ease.InBack, -0.0641366f)]
    [InlineData(Ease.OutBack, 0.817410f)]
    [InlineData(Ease.InOutBack, -0.0996818f)]
    [InlineData(Ease.OutBounce, 0.47265625f)]
    [InlineData(Ease.Smooth, 0.15625f)]
    public void Eases_have_their_usual_shapes(Ease ease, float quarter)
    {
        Assert.Equal(quarter, ease.At(0.25f), 4);
        Assert.Equal((0, 1), (ease.At(0), ease.At(1)));
    }

    [Fact]
    public void A_tween_writes_its_start_at_once_and_its_end_in_time_on_its_clock()
    {
        using var game = new TestGame();
        var owner = new SceneObject("owner");
        var real = -1f;
        var slow = -1f;
        var done = 0;
        // The first tween ignores the scale: after 0.75 seconds its delay of 0.5 is over and half
        // of its run is done, which gives 3. The second follows the game clock, for which only
        // 0.375 seconds have passed. Both starts are written at once, even the delayed one.
        Time.Scale = 0.5f;
        Tween.Value(owner, 2, 4, 0.5f, v => real = v, new TweenOptions(Ease.Linear, Delay: 0.5f, Done: () => done++));
        Tween.Value(owner, 0, 1, 1, v => slow = v, new TweenOptions(Ease.Linear, Clock.Game));
        Assert.Equal((2, 0), (real, slow));
        game.Seconds(0.75f);
        Assert.Equal(3, real, 3);
        Assert.Equal(0.375f, slow, 3);
        Assert.Equal(0, done);
        game.Seconds(0.25f);
        Assert.Equal((4f, 1), (real, done));
    }

    /// <summary>
    /// The second move starts when the first ends. Had it read its start on creation, X would be
    /// halfway from 0, at 5, instead of 10.
    /// </summary>
    [Fact]
    public void Steps_of_a_motion_read_where_they_start_from_when_their_delay_is_over()
    {
        using var game = new TestGame();
        var thing = new SceneObject("thing");
        thing.MoveTo(new Vector2(10, 0), 0.5f);
        thing.MoveTo(new Vector2(10, 8), 0.5f, new TweenOptions(Ease.Linear, Delay: 0.5f));
        game.Seconds(0.75f);
        Assert.Equal(10, thing.LocalPosition.X, 3);
        Assert.Equal(4, thing.LocalPosition.Y, 3);
        // A tween of zero seconds sets its end and calls Done before the call returns; no frame
        // runs in between.
        thing.ScaleTo(0, 0, new TweenOptions(Done: () => thing.Name = "done"));
        Assert.Equal((Vector2.Zero, "done"), (thing.LocalScale, thing.Name));
    }

    /// <summary>
    /// One repeat means two runs. At 1.25 seconds the first tween is a quarter into its way back,
    /// at 0.75, and the endless one is a quarter into its second run. The first ends where it
    /// began, at 0.
    /// </summary>
    [Fact]
    public void Runs_repeat_back_and_forth()
    {
        using var game = new TestGame();
        var owner = new SceneObject("owner");
        var twice = 0f;
        var endless = 0f;
        var first = Tween.Value(
            owner,
            0,
            1,
            1,
            v => twice = v,
            new TweenOptions(Ease.Linear, Repeats: 1, BackAndForth: true)
        );
        var second = Tween.Value(owner, 0, 1, 1, v => endless = v, new TweenOptions(Ease.Linear, Repeats: -1));
        game.Seconds(1.25f);
        Assert.Equal(0.75f, twice, 3);
        Assert.Equal(0.25f, endless, 3);
        game.Seconds(10);
        Assert.Equal((0f, false, true), (twice, first.IsActive, second.IsActive));
    }

    /// <summary>
    /// Five ways to cancel must have the same result: the value stays at 0.5, the waiting task is
    /// cancelled and neither Done is called, not the tween's nor the group's.
    /// </summary>
    [Theory]
    [InlineData("handle")]
    [InlineData("group")]
    [InlineData("token")]
    [InlineData("owner")]
    [InlineData("all")]
    public void A_cancelled_tween_stands_still_and_is_never_done(string how)
    {
        using var game = new TestGame();
        var owner = new SceneObject("owner");
        var value = 0f;
        var done = 0;
        using var source = new CancellationTokenSource();
        var tween = Tween.Value(owner, 0, 1, 1, v => value = v, new TweenOptions(Ease.Linear, Done: () => done++));
        var group = Tween.Together(() => done++, tween, owner.TurnTo(90, 2));
        var waiting = tween.Finished(source.Token);
        game.Seconds(0.5f);
        if (how == "handle")
            tween.Cancel();
        if (how == "group")
            group.Cancel();
        if (how == "token")
            source.Cancel();
        if (how == "owner")
            owner.Destroy();
        if (how == "all")
            Tween.CancelAll(owner);
        Assert.True(waiting.IsCanceled);
        Assert.False(tween.IsActive);
        // Three seconds outlast the turn of two seconds in the group, so a group with a cancelled
        // part is not reported as done even when its other part has had time to finish.
        game.Seconds(3);
        Assert.Equal(0.5f, value, 3);
        Assert.Equal((0, false), (done, group.IsActive));
    }

    /// <summary>
    /// Done destroys the object that owns the task at the very moment the tween finishes. The
    /// awaiting code must see the cancellation and not the success, or it would go on with a
    /// destroyed object.
    /// </summary>
    [Fact]
    public void A_task_cancelled_by_its_tweens_Done_callback_does_not_continue()
    {
        using var game = new TestGame();
        var thing = new SceneObject("thing");
        var wentOn = false;
        thing
            .Add<TaskOwner>()
            .Run(async ct =>
            {
                await Tween.Value(thing, 0, 1f, 0.1f, _ => { }, new TweenOptions(Done: thing.Destroy)).Finished(ct);
                wentOn = true;
            });
        game.Seconds(0.2f);
        Assert.True(thing.IsDestroyed);
        Assert.False(wentOn);
    }

    private sealed class TaskOwner : Component;

    [Fact]
    public void A_group_is_done_with_its_last_part()
    {
        using var game = new TestGame();
        var thing = new SceneObject("thing");
        var done = 0;
        // The default handle stands for no tween and must not hold up the group, which lasts as
        // long as its longest part, 0.4 seconds.
        var all = Tween.Together(() => done++, thing.TurnTo(90, 0.2f), default, thing.ScaleTo(2, 0.4f, from: 1));
        var waiting = all.Finished(TestContext.Current.CancellationToken);
        game.Seconds(0.3f);
        Assert.Equal((0, true), (done, all.IsActive));
        game.Seconds(0.1f);
        Assert.Equal((1, false, true), (done, all.IsActive, waiting.IsCompletedSuccessfully));
    }

    /// <summary>
    /// The object is moved by 5 in the middle of the shake. At the end or on cancelling, the shake
    /// may take back only its own offset; restoring the position it started from would lose the
    /// move. The small tolerance allows for float rounding.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Shaken_things_come_back_even_when_they_moved_meanwhile(bool cancel)
    {
        using var game = new TestGame();
        var thing = new SceneObject("thing");
        var shake = thing.Shake(new Vector2(1, 1), 0.5f);
        thing.Punch(0.2f, 0.4f);
        game.Seconds(0.22f);
        Assert.NotEqual(Vector2.Zero, thing.LocalPosition);
        Assert.NotEqual(Vector2.One, thing.LocalScale);
        thing.LocalPosition += new Vector2(5, 0);
        if (cancel)
            shake.Cancel();
        else
            game.Seconds(0.5f);
        Assert.True(Vector2.Distance(new Vector2(5, 0), thing.LocalPosition) < 1e-5f);
    }

    [Fact]
    public void A_failing_tween_ends_and_the_frame_goes_on()
    {
        using var game = new TestGame();
        game.Expect("broken setter");
        var owner = new SceneObject("owner");
        var other = 0f;
        var broken = Tween.Value(
            owner,
            0,
            1,
            1,
            v =>
            {
                if (v > 0)
                    throw new InvalidOperationException("broken setter");
            }
        );
        Tween.Value(owner, 0, 1, 1, v => other = v);
        game.Seconds(1);
        Assert.Equal((false, 1f), (broken.IsActive, other));
        // A single error shows that the tween ended with its first failure and was not tried again
        // in later frames.
        Assert.Single(game.Log, l => l.Level == LogLevel.Error);
    }

    /// <summary>
    /// Covers long, endlessly repeating and shaking tweens. The frames before the measurement let
    /// one-time allocations happen first, so that only the cost of a steady step is counted.
    /// </summary>
    [Fact]
    public void Running_tweens_leave_no_garbage()
    {
        using var game = new TestGame();
        var thing = new SceneObject("thing");
        for (var i = 0; i < 100; i++)
        {
            thing.MoveTo(Vector2.One, 10);
            thing.TurnTo(90, 1, new TweenOptions(Ease.OutBounce, Repeats: -1, BackAndForth: true));
            thing.Shake(Vector2.One, 10);
        }
        game.Frames(30);
        var app = game.App;
        Assert.Equal(0, Garbage.Of(() => app.Step(1 / 60f)));
    }
}
