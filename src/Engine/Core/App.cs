using Libraries;
using SkiaSharp;

namespace Engine;

/// <summary>The running game: owns the frame loop, the clocks and all shared services.</summary>
public sealed class App : IHost, IDisposable
{
    private readonly AppOptions options;
    private readonly Dictionary<Type, object> shared = [];
    private readonly List<IDisposable> toDispose = [];
    private readonly List<Action>[] passes = [.. Enum.GetValues<Phase>().Select(_ => new List<Action>())];
    private readonly MainThreadQueue mainThread = new();
    private bool paused;
    private bool disposed;

    public App(AppOptions options)
    {
        this.options = options;
        MakeCurrent();
        Clocks = new Clocks(options.Wall);
        Shared<InputQueue>().Router = Shared<PointerRouter>();
        Scenes.Start(options);
    }

    /// <summary>The game most recently created, stepped, drawn or disposed on this thread.</summary>
    public static App Current =>
        Host.Current as App
        ?? throw new InvalidOperationException("No game runs on this thread: go through App.Post or App.Outside.");

    /// <summary>Like <see cref="Current"/>, but null on threads without a game.</summary>
    public static App? CurrentOrNull => Host.Current as App;

    public Signal<bool> Focused { get; } = new();
    public Signal<bool> Paused { get; } = new();
    public Signal Quitting { get; } = new();
    public Signal LowMemory { get; } = new();

    public IDevice Device => options.Device;
    public ContentStore Content => options.Content;
    public bool HasFocus { get; private set; } = true;

    /// <summary>False while the window is minimised.</summary>
    public bool IsVisible { get; private set; } = true;
    public bool IsQuitting { get; private set; }

    /// <summary>Why the game quit, to be shown to the player; null for a normal quit.</summary>
    public string? QuitMessage { get; private set; }

    /// <summary>Whether the game keeps running while hidden. If false it pauses: no frame and no task runs.</summary>
    public bool RunInBackground { get; set; } = true;

    /// <summary>Asked when the player closes the window; false keeps the game open.</summary>
    public Func<bool> MayClose { get; set; } = static () => true;

    /// <summary>The number of <see cref="Outside"/> calls that have not finished.</summary>
    public int OutsideWork => mainThread.PendingCount;

    internal Clocks Clocks { get; }
    public int Seed => options.Seed;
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

    /// <summary>
    /// Registers a callback for one phase of every frame. Callbacks of a phase run in order of registration.
    /// </summary>
    public void On(Phase phase, Action pass) => passes[(int)phase].Add(pass);

    /// <summary>Runs one frame without drawing.</summary>
    public void Step(float seconds)
    {
        MakeCurrent();
        if (paused || disposed)
            return;
        Clocks.Advance(seconds);
        mainThread.Run();
        foreach (var phase in passes)
        {
            for (var i = 0; i < phase.Count; i++)
                Guard.Run(phase[i], null);
        }
    }

    /// <summary>Draws the current state without changing it.</summary>
    public void Draw(SKCanvas canvas)
    {
        MakeCurrent();
        if (!disposed)
            Shared<Renderer>().Draw(canvas);
    }

    /// <summary>Runs the work at the start of the next frame. Thread-safe.</summary>
    public void Post(Action work) => mainThread.Post(work);

    /// <summary>
    /// Runs network or heavy work on a worker thread; the awaiting code resumes on the game's thread.
    /// </summary>
    public Task<T> Outside<T>(Func<CancellationToken, Task<T>> work, CancellationToken ct) =>
        mainThread.Outside(work, ct);

    /// <summary>Called by the host when the window gains or loses focus.</summary>
    public void SetFocus(bool on)
    {
        MakeCurrent();
        if (HasFocus == on)
            return;
        HasFocus = on;
        if (!on)
            Shared<InputQueue>().Cancel(); // a hidden window is not told that the mouse button was released
        Focused.Raise(on);
    }

    /// <summary>Called by the host when the window is shown or hidden.</summary>
    public void SetVisible(bool on)
    {
        MakeCurrent();
        IsVisible = on;
        var pause = !on && !RunInBackground;
        if (paused == pause)
            return;
        paused = pause;
        Paused.Raise(pause);
    }

    /// <summary>Called by the host when the player closes the window.</summary>
    public void Close()
    {
        MakeCurrent();
        if (MayClose())
            Quit();
    }

    /// <summary>Quits and has the host show the message to the player.</summary>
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

    // Continuations must run inline where a task completes, so no synchronization context may capture them.
    internal void MakeCurrent()
    {
        Host.Current = this;
        if (SynchronizationContext.Current != null)
            SynchronizationContext.SetSynchronizationContext(null);
    }
}
