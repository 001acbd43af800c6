/*
 * Pins down the order in which components receive their life cycle hooks. A HookRecorder writes
 * "object.hook" into a list for each hook, and Read returns the text so far and empties the list,
 * so each assertion covers just the steps since the last one. The tests activate, destroy or
 * create objects between frames, or from inside a hook through an action planted with At.
 */
using Xunit;

namespace Engine.Tests.Scenes;

public class LifeCycleTests
{
    /// <summary>Logs every hook that it receives, and can run an action in one of them.</summary>
    private sealed class HookRecorder : Component
    {
        /// <summary>
        /// Static, so that recorders made by templates find it, and async-local, so that tests
        /// running in parallel do not write into each other's lists.
        /// </summary>
        public static readonly AsyncLocal<List<string>> Log = new();

        private string? actionHook;
        private Action<HookRecorder>? action;

        /// <summary>
        /// Holds one action: a second call replaces the first. The name must equal one of the words
        /// passed to Write, otherwise the action never runs.
        /// </summary>
        public void At(string hook, Action<HookRecorder> does)
        {
            actionHook = hook;
            action = does;
        }

        public override void OnWake() => Write("wake");

        public override void OnEnable() => Write("enable");

        public override void OnStart() => Write("start");

        public override void OnUpdate() => Write("update");

        public override void OnLateUpdate() => Write("late");

        public override void OnDisable() => Write("disable");

        public override void OnDestroy() => Write("destroy");

        private void Write(string hook)
        {
            // Logged before the action runs, so a hook stands ahead of whatever its action sets
            // off, and is on record even if the action throws.
            Log.Value!.Add($"{Object.Name}.{hook}");
            if (hook == actionHook)
                action!(this);
        }
    }

    /// <summary>
    /// One list under two names, set before the test body runs and thus before a recorder can
    /// write.
    /// </summary>
    private readonly List<string> log = HookRecorder.Log.Value = [];

    private string Read()
    {
        var text = string.Join(' ', log);
        log.Clear();
        return text;
    }

    [Fact]
    public void What_becomes_active_together_wakes_together_and_starts_before_its_first_update()
    {
        using var game = new TestGame();
        var template = new Template(
            "a",
            a =>
            {
                a.Add<HookRecorder>();
                new SceneObject("b", a).Add<HookRecorder>();
            }
        );
        var made = template.Create(active: false);
        Assert.Equal("", Read());
        // Both objects wake before either is enabled, parent first, so an OnEnable can rely on the
        // whole group being awake.
        made.SetActive(true);
        Assert.Equal("a.wake b.wake a.enable b.enable", Read());
        game.Frames();
        Assert.Equal("a.start b.start a.update b.update a.late b.late", Read());
        made.SetActive(false);
        // The second activation brings enable but neither wake nor start, which come once in a
        // component's life.
        made.SetActive(true);
        game.Frames();
        Assert.Equal("a.disable b.disable a.enable b.enable a.update b.update a.late b.late", Read());
        // Destroying disables at once and the object counts as dead at once, but OnDestroy waits
        // for the next frame.
        made.Destroy();
        Assert.False(made.IsAlive());
        Assert.Equal("a.disable b.disable", Read());
        game.Frames();
        Assert.Equal("a.destroy b.destroy", Read());
    }

    [Fact]
    public void What_is_switched_off_while_waking_is_neither_woken_nor_enabled()
    {
        using var game = new TestGame();
        var a = new SceneObject("a");
        a.SetActive(false);
        // b is due to wake in the same activation, and a switches it off just before its turn.
        a.Add<HookRecorder>().At("wake", s => s.Object.Child("b")!.SetActive(false));
        new SceneObject("b", a).Add<HookRecorder>();
        a.SetActive(true);
        Assert.Equal("a.wake a.enable", Read());
        a.Destroy();
        game.Frames();
        Assert.Equal("a.disable a.destroy", Read()); // what never woke gets no end
    }

    /// <summary>
    /// Both recorders sit on "a", so the log shows counts and order, not which one wrote. With
    /// "enable", both wake, the first is enabled and disabled as it destroys itself, then the
    /// second is enabled, and is disabled by the final SetActive(false). With "wake", the first is
    /// never enabled, so it gets no disable.
    /// </summary>
    [Theory]
    [InlineData("wake", "a.wake a.wake a.enable a.disable")]
    [InlineData("enable", "a.wake a.wake a.enable a.disable a.enable a.disable")]
    [InlineData("disable", "a.wake a.wake a.enable a.enable a.disable a.disable")]
    public void A_component_that_ends_itself_in_a_hook_leaves_the_next_one_all_of_its_own(string hook, string hooks)
    {
        using var game = new TestGame();
        var a = new SceneObject("a");
        a.SetActive(false);
        a.Add<HookRecorder>().At(hook, s => s.Destroy());
        a.Add<HookRecorder>();
        a.SetActive(true);
        a.SetActive(false);
        Assert.Equal(hooks, Read());
    }

    [Fact]
    public void OnDestroy_may_remove_from_and_add_to_its_destroyed_object()
    {
        using var game = new TestGame();
        var a = new SceneObject("a");
        a.Add<HookRecorder>()
            .At(
                "destroy",
                s =>
                {
                    // What the hook adds to the dead object logs nothing, not even a wake, and b
                    // still gets its destroy exactly once. The second frame would reveal any late
                    // hook of the new ones.
                    s.Object.DestroyChildren();
                    s.Object.Add<HookRecorder>();
                    new SceneObject("c", s.Object).Add<HookRecorder>();
                }
            );
        new SceneObject("b", a).Add<HookRecorder>();
        a.Destroy();
        // Discards the wake, enable and disable lines that came before.
        Read();
        game.Frames(2);
        Assert.Equal("a.destroy b.destroy", Read());
    }

    [Fact]
    public void What_is_made_during_the_updates_joins_in_the_next_frame()
    {
        using var game = new TestGame();
        new SceneObject("a")
            .Add<HookRecorder>()
            .At(
                "update",
                s =>
                {
                    // Limits the creation to the first frame. b wakes and is enabled at once,
                    // inside a's update, but its start, update and late update wait for frame 2.
                    if (Time.Frame == 1)
                        new SceneObject("b").Add<HookRecorder>();
                }
            );
        game.Frames();
        Assert.Equal("a.wake a.enable a.start a.update b.wake b.enable a.late", Read());
        game.Frames();
        Assert.Equal("b.start a.update b.update a.late b.late", Read());
    }

    [Fact]
    public void A_failing_hook_is_logged_with_its_path_and_the_frame_goes_on()
    {
        using var game = new TestGame();
        game.Expect("torn");
        new SceneObject("a").Add<HookRecorder>().At("update", _ => throw new InvalidOperationException("torn"));
        new SceneObject("b").Add<HookRecorder>();
        game.Frames();
        // a gets its late update although its update threw, and b is not held up.
        Assert.EndsWith("a.late b.late", Read());
        Assert.Contains(game.Log, l => l is { Level: LogLevel.Error, About: "a:HookRecorder" });
    }
}
