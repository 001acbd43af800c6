using System.Collections.Concurrent;
using System.Numerics;
using Engine;
using Game;
using Game.Boot;
using GameServer;
using SkiaSharp;

namespace Autoplay;

/// <summary>The real game with its own server, on a clock that moves only while the player waits or clicks.</summary>
internal sealed class Computer(string folder, int seed) : TimeProvider, IDisposable
{
    private const float FrameSeconds = 1 / 30f;
    private const string DeviceId = "autoplay";

    private static readonly DateTimeOffset Beginning = new(2026, 1, 5, 3, 0, 0, TimeSpan.Zero);

    private readonly ConcurrentQueue<string> serverFailures = [];
    private LocalServer? server;
    private TestGame? game;
    private int starts;
    private TimeSpan switchedOff;

    public TimeSpan Played { get; private set; }

    public bool IsOn => game != null;

    public TestGame Game => game ?? throw new InvalidOperationException("The game is not running.");

    public override DateTimeOffset GetUtcNow() => Beginning + Played + switchedOff;

    /// <summary>Never fires, so that the server does nothing unasked and the same seed plays the same game.</summary>
    public override ITimer CreateTimer(TimerCallback callback, object? state, TimeSpan dueTime, TimeSpan period) =>
        base.CreateTimer(callback, state, Timeout.InfiniteTimeSpan, Timeout.InfiniteTimeSpan);

    /// <summary>Opens the game at its title, as the desktop's host does.</summary>
    public void Start()
    {
        var options = new ServerOptions(Path.Combine(folder, "server"))
        {
            RequestsPerSecond = int.MaxValue, // a day of play takes seconds
            StopTimeout = TimeSpan.FromMinutes(2),
            Time = this,
            Log = serverFailures.Enqueue,
        };
        server = LocalServer.Start(options).Result;
        var endpoint = Task.FromResult(new ServerEndpoint(server.Url, server.Keys, server.WasRepaired));
        game = new TestGame(start =>
        {
            start.Device = new FakeDevice { DataFolder = folder, Id = DeviceId };
            start.Wall = this;
            start.Seed = seed * 1000 + starts++;
            start.FirstScene = SceneNames.Title;
            start.BeforeFirstScene += () => Prefs.Set("DEVICE_ID", DeviceId); // where the desktop looks for it
            GameStart.Prepare(start);
            GameStart.Connect(start, address => (address.Endpoint, address.HasTimeLimits) = (endpoint, false));
        });
    }

    public void SwitchOff(TimeSpan duration)
    {
        Dispose();
        switchedOff += duration;
    }

    public void SwitchOffUntil(TimeSpan sinceBeginning) => SwitchOff(Beginning + sinceBeginning - GetUtcNow());

    public void Dispose()
    {
        var (closingGame, closingServer) = (game, server);
        (game, server) = (null, null);
        try
        {
            closingGame?.Dispose();
        }
        finally
        {
            closingServer?.DisposeAsync().AsTask().Wait();
        }
    }

    /// <summary>Throws when game or server log an error.</summary>
    public void Wait(double seconds)
    {
        for (; seconds > 0; seconds -= FrameSeconds)
        {
            Played += TimeSpan.FromSeconds(FrameSeconds);
            Game.Frames(1, FrameSeconds);
        }
        if (serverFailures.TryDequeue(out var failure))
            throw new InvalidOperationException($"The server logged {failure}");
    }

    public void Click(Vector2 at) => Game.Tap(at);

    public void Type(string text) => Game.Type(text);

    public void Press(Key key) => Game.Key(key);

    public void SavePicture(string path)
    {
        if (game == null)
            return;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var picture = game.Picture();
        using var file = File.Create(path);
        picture.Encode(file, SKEncodedImageFormat.Png, 100);
    }
}
