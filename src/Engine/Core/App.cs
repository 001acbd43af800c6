using Libraries;
using SkiaSharp;

namespace Engine;

/// <summary>The running game: its frame, its clocks, and everything that ends with it.</summary>
public sealed class App : IHost, IDisposable
{
    private readonly AppOptions options;
    private readonly Dictionary<Type, object> shared = [];
    private readonly List<IDisposable> toDispose = [];
    private readonly List<Action>[] passes = [.. Enum.GetValues<Phase>().Select(_ => new List<Action>())];
    private readonly Outbox outbox = new();
    private bool paused;
    private bool disposed;

    public App(AppOptions options)
    {
        this.options = options;
        MakeCurrent();
        Clocks = new Clocks(options.Wall);
        Shared<InputQueue>().Touch = Shared<Touches>();
        Scenes.Start(options);
    }

    /// <summary>The game last made, stepped, drawn or disposed on this thread.</summary>
    public static App Current =>
        Host.Current as App
        ?? throw new InvalidOperationException("No game runs on this thread: go through App.Post or App.Outside.");

    /// <summary>As <see cref="Current"/>, or none on threads without a game.</summary>
    public static App? CurrentOrNull => Host.Current as App;

    public Signal<bool> Focused { get; } = new();
    public Signal<bool> Paused { get; } = new();
    public Signal Quitting { get; } = new();
    public Signal LowMemory { get; } = new();

    public IDevice Device => options.Device;
    public ContentStore Content => options.Content;
    public bool HasFocus { get; private set; } = true;
    public bool IsQuitting { get; private set; }

    /// <summary>What the player has to be told about the end, if anything.</summary>
    public string? QuitMessage { get; private set; }

    /// <summary>Whether a hidden game goes on. Without it the game pauses: no frame and no task runs.</summary>
    public bool RunInBackground { get; set; } = true;

    /// <summary>How much work from <see cref="Outside"/> has not answered yet.</summary>
    public int OutsideWork => outbox.UnderWay;

    internal Clocks Clocks { get; }
    internal int Seed => options.Seed;
    internal Action<LogLine>? LogTo => options.Log;

    public T Shared<T>()
        where T : class, new()
    {
        if (shared.TryGetValue(typeof(T), out var known))
            return (T)known;
        var made = new T();
        shared.Add(typeof(T), made);
        if (made is IDisposable ends)
            toDispose.Add(ends);
        return made;
    }

    void IHost.EveryFrame(Action<float> pass) => On(Phase.Timers, () => pass(Time.Delta));

    void IHost.Report(Exception failure, object? about) => Log.Failure(failure, about);

    /// <summary>Hangs a pass into every frame. Passes of one phase run in order of hanging.</summary>
    public void On(Phase phase, Action pass) => passes[(int)phase].Add(pass);

    /// <summary>One frame without drawing.</summary>
    public void Step(float seconds)
    {
        MakeCurrent();
        if (paused || disposed)
            return;
        Clocks.Advance(seconds);
        outbox.Run();
        foreach (var phase in passes)
        {
            for (var i = 0; i < phase.Count; i++)
                Guard.Run(phase[i], null);
        }
    }

    /// <summary>Draws the game as it stands, without any effect on it.</summary>
    public void Draw(SKCanvas canvas)
    {
        MakeCurrent();
        if (!disposed)
            Shared<Renderer>().Draw(canvas);
    }

    /// <summary>Runs the work at the head of the next frame. May be called from any thread.</summary>
    public void Post(Action work) => outbox.Post(work);

    /// <summary>Does network or heavy work on another thread; whoever awaits it goes on here.</summary>
    public Task<T> Outside<T>(Func<CancellationToken, Task<T>> work, CancellationToken ct) => outbox.Outside(work, ct);

    /// <summary>The host's word that the window was activated or left.</summary>
    public void SetFocus(bool on)
    {
        MakeCurrent();
        if (HasFocus == on)
            return;
        HasFocus = on;
        Focused.Raise(on);
    }

    /// <summary>The host's word that the window can be seen or not.</summary>
    public void SetVisible(bool on)
    {
        MakeCurrent();
        var pause = !on && !RunInBackground;
        if (paused == pause)
            return;
        paused = pause;
        Paused.Raise(pause);
    }

    /// <summary>Ends the game for a reason that the player has to be told.</summary>
    public void Quit(string message)
    {
        QuitMessage ??= message;
        Quit();
    }

    /// <summary>Asks the host to end the game after this frame.</summary>
    public void Quit()
    {
        if (IsQuitting)
            return;
        IsQuitting = true;
        Quitting.Raise();
    }

    public void Dispose()
    {
        if (disposed)
            return;
        MakeCurrent();
        Quit();
        Scenes.End();
        disposed = true;
        for (var i = toDispose.Count - 1; i >= 0; i--)
            Guard.Run(toDispose[i].Dispose, null);
    }

    // Continuations must run inline where a task ends, so no other context may catch them.
    internal void MakeCurrent()
    {
        Host.Current = this;
        if (SynchronizationContext.Current != null)
            SynchronizationContext.SetSynchronizationContext(null);
    }
}
