using Xunit;

namespace Engine.Tests.Scenes;

public class LifeCycleTests
{
    /// <summary>Writes every hook it gets into a list that it finds by its object's name.</summary>
    private sealed class Scribe : Component
    {
        public static readonly AsyncLocal<List<string>> Book = new();

        private string? moment;
        private Action<Scribe>? deed;

        public void At(string hook, Action<Scribe> does)
        {
            moment = hook;
            deed = does;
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
            Book.Value!.Add($"{Object.Name}.{hook}");
            if (hook == moment)
                deed!(this);
        }
    }

    private readonly List<string> book = Scribe.Book.Value = [];

    private string Read()
    {
        var text = string.Join(' ', book);
        book.Clear();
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
                a.Add<Scribe>();
                new SceneObject("b", a).Add<Scribe>();
            }
        );
        var made = template.Create(active: false);
        Assert.Equal("", Read());
        made.SetActive(true);
        Assert.Equal("a.wake b.wake a.enable b.enable", Read());
        game.Frames();
        Assert.Equal("a.start b.start a.update b.update a.late b.late", Read());
        made.SetActive(false);
        made.SetActive(true);
        game.Frames();
        Assert.Equal("a.disable b.disable a.enable b.enable a.update b.update a.late b.late", Read());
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
        a.Add<Scribe>().At("wake", s => s.Object.Child("b")!.SetActive(false));
        new SceneObject("b", a).Add<Scribe>();
        a.SetActive(true);
        Assert.Equal("a.wake a.enable", Read());
        a.Destroy();
        game.Frames();
        Assert.Equal("a.disable a.destroy", Read()); // what never woke gets no end
    }

    [Theory]
    [InlineData("wake", "a.wake a.wake a.enable a.disable")]
    [InlineData("enable", "a.wake a.wake a.enable a.disable a.enable a.disable")]
    [InlineData("disable", "a.wake a.wake a.enable a.enable a.disable a.disable")]
    public void A_component_that_ends_itself_in_a_hook_leaves_the_next_one_all_of_its_own(string hook, string hooks)
    {
        using var game = new TestGame();
        var a = new SceneObject("a");
        a.SetActive(false);
        a.Add<Scribe>().At(hook, s => s.Destroy());
        a.Add<Scribe>();
        a.SetActive(true);
        a.SetActive(false);
        Assert.Equal(hooks, Read());
    }

    [Fact]
    public void Last_hooks_may_clear_and_furnish_what_is_already_destroyed()
    {
        using var game = new TestGame();
        var a = new SceneObject("a");
        a.Add<Scribe>()
            .At(
                "destroy",
                s =>
                {
                    s.Object.DestroyChildren();
                    s.Object.Add<Scribe>();
                    new SceneObject("c", s.Object).Add<Scribe>();
                }
            );
        new SceneObject("b", a).Add<Scribe>();
        a.Destroy();
        Read();
        game.Frames(2);
        Assert.Equal("a.destroy b.destroy", Read());
    }

    [Fact]
    public void What_is_made_during_the_updates_joins_in_the_next_frame()
    {
        using var game = new TestGame();
        new SceneObject("a")
            .Add<Scribe>()
            .At(
                "update",
                s =>
                {
                    if (Time.Frame == 1)
                        new SceneObject("b").Add<Scribe>();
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
        new SceneObject("a").Add<Scribe>().At("update", _ => throw new InvalidOperationException("torn"));
        new SceneObject("b").Add<Scribe>();
        game.Frames();
        Assert.EndsWith("a.late b.late", Read());
        Assert.Contains(game.Log, l => l is { Level: LogLevel.Error, About: "a:Scribe" });
    }
}
