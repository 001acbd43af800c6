using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The real game without a window. Time moves only when the test says so.</summary>
public sealed class TestGame : IDisposable
{
    /// <summary>Shared by all tests of a process, so that content is read once.</summary>
    private static readonly ContentStore Content = ContentStore.Open();

    private readonly string folder = Directory.CreateTempSubdirectory("game-").FullName;
    private readonly App app;
    private readonly List<LogLine> log = [];
    private readonly List<string> expected = [];
    private readonly WallClock wall = new();
    private int checkedLines;

    // On every machine the player lives at Greenwich, since the game asks for the local time and the server for the
    // region. Windows does not read this variable.
    static TestGame()
    {
        Environment.SetEnvironmentVariable("TZ", "UTC");
        TimeZoneInfo.ClearCachedData();
    }

    /// <summary>Starts a game with a fresh data folder, seed 1, 1280 x 720 pixels and a fixed date.</summary>
    public TestGame(Action<AppOptions>? change = null)
    {
        var options = new AppOptions
        {
            Content = Content,
            Device = new FakeDevice { DataFolder = folder },
            Seed = 1,
            Wall = wall,
            Log = log.Add,
        };
        change?.Invoke(options);
        app = new App(options);
        Check();
    }

    public FakeDevice Device => (FakeDevice)app.Device;
    public IReadOnlyList<LogLine> Log => log;

    /// <summary>
    /// How long background work, such as a request, may take: the game's time stands still meanwhile. Set it to zero to
    /// let time pass.
    /// </summary>
    public TimeSpan OutsideWorkTimeout { get; set; } = TimeSpan.FromMinutes(2);

    public App App
    {
        get
        {
            app.MakeCurrent();
            return app;
        }
    }

    /// <summary>Allows logged errors that contain this text.</summary>
    public void Expect(string error) => expected.Add(error);

    public void Frames(int n = 1, float step = 1 / 60f)
    {
        for (; n > 0; n--)
        {
            AwaitOutsideWork();
            wall.Now += TimeSpan.FromSeconds(step);
            App.Step(step);
        }
        AwaitOutsideWork(); // the test may look at what the server has now
        Check();
    }

    public void Seconds(float seconds) => Frames((int)MathF.Round(seconds * 60));

    public void Until(Func<bool> test, float limit = 10)
    {
        for (var left = (int)(limit * 60); !test(); left--)
        {
            if (left <= 0)
                throw new TimeoutException($"It did not come true within {limit} s.");
            Frames();
        }
    }

    /// <summary>Finds a component by its object's path, or by a unique suffix of the path.</summary>
    public T Get<T>(string? path = null)
        where T : class
    {
        var all = new List<T>();
        App.MakeCurrent();
        Scenes.FindAll(all);
        var found = all.FindAll(c =>
            path == null || Path(c) == path || Path(c).EndsWith("/" + path, StringComparison.Ordinal)
        );
        if (found.Count > 1)
            found = found.FindAll(c => c is not Component { Object.Active: false });
        return found.Count == 1
            ? found[0]
            : throw new InvalidOperationException(
                $"{found.Count} {typeof(T).Name} at \"{path}\": {string.Join(", ", found.Take(5))}"
            );
    }

    /// <summary>
    /// Taps an element's centre as a player would: scrolls it into view, and fails if something covers it.
    /// </summary>
    public void Tap(Component target)
    {
        App.MakeCurrent();
        var box =
            target.Object.Get<Box>()
            ?? target.Object.InChildren<Box>()
            ?? throw new InvalidOperationException($"{target} has no place on a canvas.");
        var item = box;
        while (item.Object.Parent?.InParents<Scroll>() is { } scroll)
        {
            if (!scroll.View.Rect.Contains(item.In(scroll.View).Center))
                scroll.CenterOn(item, 0);
            item = scroll.Object.GetOrAdd<Box>();
        }
        var at = box.Object.Space!.ToScreen(box.Object.ToWorld(box.Rect.Center));
        CheckIsInWindow(at, target);
        var hits = new List<Visual>();
        Interface.HitAll(at, hits);
        var wanted = EventTargets.Nearest<IClick>(box.Object) ?? box.Object;
        if (hits.Count == 0 || (hits[0].Object != wanted && !hits[0].Object.IsUnder(wanted)))
        {
            throw new InvalidOperationException(
                $"A tap on {target} at {at} meets {(hits.Count == 0 ? "nothing" : hits[0])}."
            );
        }
        Tap(at);
    }

    public void Tap(string path) => Tap(Get<Box>(path));

    public void Tap(Vector2 at)
    {
        CheckIsInWindow(at);
        Press(at);
        Lift(at);
    }

    public void Press(Vector2 at, int id = 0) => Report(input => input.Press(at, id));

    public void Move(Vector2 to, int id = 0) => Report(input => input.Move(to, id));

    public void Lift(Vector2 at, int id = 0) => Report(input => input.Lift(at, id));

    public void Wheel(Vector2 at, float clicks) => Report(input => input.Wheel(at, clicks));

    public void Type(string text) => Report(input => input.Type(text));

    /// <summary>Reports the text that an input method is composing.</summary>
    public void Compose(string text) => Report(input => input.Compose(text));

    public void Key(Key key)
    {
        Report(input => input.Press(key));
        Report(input => input.Lift(key));
    }

    public void Drag(Vector2 from, Vector2 to, float seconds = 0.2f)
    {
        Press(from);
        var steps = Math.Max(1, (int)(seconds * 60));
        for (var i = 1; i <= steps; i++)
            Move(Vector2.Lerp(from, to, i / (float)steps));
        Lift(to);
    }

    public SKBitmap Picture()
    {
        var picture = new SKBitmap((int)Device.Size.X, (int)Device.Size.Y);
        using var canvas = new SKCanvas(picture);
        App.Draw(canvas);
        Check();
        return picture;
    }

    /// <summary>Saves the picture as <c>artifacts/name.png</c>.</summary>
    public void Save(string name)
    {
        var path = System.IO.Path.Combine(Artifacts(), name + ".png");
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(path)!);
        using var picture = Picture();
        using var file = File.Create(path);
        picture.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    public void Dispose()
    {
        app.Dispose();
        Directory.Delete(folder, recursive: true);
        Check();
    }

    private static string Path(object component) => (component as Component)?.Object.ToString() ?? "";

    private static string Artifacts()
    {
        for (var at = new DirectoryInfo(AppContext.BaseDirectory); at != null; at = at.Parent)
        {
            if (at.Name == "artifacts")
                return at.FullName;
        }
        return System.IO.Path.GetTempPath();
    }

    private void AwaitOutsideWork()
    {
        if (app.OutsideWork == 0)
            return;
        if (!SpinWait.SpinUntil(() => app.OutsideWork == 0, OutsideWorkTimeout) && OutsideWorkTimeout > TimeSpan.Zero)
            throw new TimeoutException($"Background work has not ended within {OutsideWorkTimeout}.");
    }

    private void CheckIsInWindow(Vector2 at, Component? target = null)
    {
        if (at.X < 0 || at.Y < 0 || at.X >= Device.Size.X || at.Y >= Device.Size.Y)
            throw new InvalidOperationException($"{target} lies at {at}, outside the window of {Device.Size}.");
    }

    private void Report(Action<InputQueue> report)
    {
        report(App.Shared<InputQueue>());
        Frames();
    }

    // Throws on logged errors, so that a test fails where the error happens and not at its end.
    private void Check()
    {
        var errors = log.Skip(checkedLines)
            .Where(l => l.Level == LogLevel.Error && !expected.Exists(l.ToString().Contains))
            .ToList();
        checkedLines = log.Count;
        if (errors.Count > 0)
            throw new InvalidOperationException("The game logged " + string.Join(Environment.NewLine, errors));
    }

    private sealed class WallClock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2026, 1, 5, 3, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
