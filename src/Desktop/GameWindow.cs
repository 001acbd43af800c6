/*
 * Opens the window, starts the game and its server, and runs the loop until the game quits. The
 * constructor builds the parts in the order they need each other: window, screen, device, content,
 * server, app, speaker. Run then repeats events, steps, picture and sound, and sleeps for what is
 * left of the frame. IsIdle slows this down while the window is hidden or pictures are drawn on
 * demand. Dispose must follow Run, and it releases the parts while SDL still works. The place of
 * the window is noted as it changes and saved in the data folder.
 */
using System.Diagnostics;
using System.Numerics;
using System.Runtime.InteropServices;
using Engine;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Desktop;

/// <summary>The main loop in a window: poll events, step, draw, mix sound.</summary>
internal sealed unsafe partial class GameWindow : IDisposable
{
    /// <summary>The game clock caps steps at this length, so a longer frame is split into several steps.</summary>
    private const double MaxStepSeconds = 0.1;

    /// <summary>With nothing to animate, nothing sounds, and each waking runs several ordinary steps.</summary>
    private const int IdleWakeRate = 10;
    /// <summary>
    /// Ten wakings a second leave 0.1 s each, which makes about six steps of this length.
    /// </summary>
    private const double IdleStepSeconds = 1 / 60.0;

    /// <summary>Time beyond this in one frame is dropped.</summary>
    private const double MaxCatchUpSeconds = 1.1;

    private readonly Options options;
    private readonly SDL_Window* window;
    private readonly IScreen screen;
    private readonly DesktopDevice device;
    private readonly ServerHost server;
    private readonly App app;
    private readonly AudioOutput speaker;
    /// <summary>
    /// The rectangle is that of the normal window, even while State says maximised or full screen.
    /// </summary>
    private WindowPlace place = new(0, 0, 0, 0, WindowState.Normal);
    private int pictures;

    public GameWindow(Options options, LogFile log)
    {
        this.options = options;
        window = Open(options.Size);
        // A size given in the options wins over the kept place, which is then not even read.
        var kept = options.Size == null ? WindowPlace.Read(PlaceFile) : null;
        Show(kept);
        // Without OpenGL the game draws through a raster screen instead.
        screen = (IScreen?)GlScreen.Open(window) ?? new RasterScreen(window);
        device = new DesktopDevice(options.DataFolder, window);
        // Needs both the screen and the device, and comes before the app so that the game starts
        // with the true size.
        Resize();
        var content = ContentStore.Open();
        if (!Directory.Exists(content.Folder))
            throw new DirectoryNotFoundException(
                $"The folder {content.Folder} is missing. Please install the game again."
            );
        var start = new AppOptions
        {
            Content = content,
            Device = device,
            FirstScene = options.Scene,
            Log = log.Write,
        };
        Game.Boot.GameStart.Prepare(start);
        server = new ServerHost(options, trouble => log.Write(new LogLine(LogLevel.Warn, "Server", trouble, null)));
        Game.Boot.GameStart.Connect(start, server.Configure);
        if (options.Link != null)
            Game.Boot.GameStart.Follow(start, options.Link);
        app = new App(start);
        ShownPages.PrepareScene();
        // The handler hears only of scenes loaded from now on; the call above covers the one that
        // is already there.
        Scenes.Loaded.Add(_ => ShownPages.PrepareScene());
        SetIcon();
        ReadRefreshRate();
        speaker = new AudioOutput();
        Log.Info("Window", $"{device.Size.X} x {device.Size.Y}, {screen.GetType().Name}");
    }

    private string PlaceFile => Path.Combine(options.DataFolder, "window.txt");

    /// <summary>
    /// Read anew at each use, as the step may hide the window or change how pictures are drawn.
    /// </summary>
    private bool IsIdle => !app.IsVisible || Display.DrawsOnDemand;

    /// <summary>Runs until the game quits. Returns the quit message for the player, if any.</summary>
    public string? Run()
    {
        // Ctrl+C, a closed terminal and a logout quit the game the same way as the close button.
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var hangUp = PosixSignalRegistration.Create(PosixSignal.SIGHUP, End);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        var clock = Stopwatch.StartNew();
        var last = 0.0;
        var frames = 0;
        // The limit counts time that the game has stepped, not time on the clock, so dropped time
        // does not use it up.
        while (!app.IsQuitting && Time.SteppedTotal(Clock.Real) < options.Seconds)
        {
            HandleEvents();
            var now = clock.Elapsed.TotalSeconds;
            Step(now - last, IsIdle ? IdleStepSeconds : MaxStepSeconds);
            last = now;
            var isWatched = app.IsVisible && app.HasFocus && Game.Screens.EnergySaveController.IsFightShown;
            ScreenSaver.Allow(window, !isWatched);
            screen.VSync = Display.VSync;
            // TakeDraw stands last so that it is asked only when a picture can really be shown.
            if (app.IsVisible && screen.IsReady && Display.TakeDraw())
                screen.Show(Draw, presents: !Display.KeepsPicture);
            // Runs on each idle pass, but Close returns at once when nothing is open. Feed opens
            // the device again.
            if (IsIdle)
                speaker.Close();
            else
                speaker.Feed();
            // The first pass also skips the sleep, so the second picture follows at once.
            if (frames++ == 0)
            {
                clock.Restart(); // the time that the first picture took to load is no game time
                last = 0;
                continue;
            }
            // A rate of 0 means no sleep at all. At 60, a pass that took 5 ms sleeps for about
            // 11.7 ms.
            var rate = IsIdle ? IdleWakeRate : Display.FrameRate;
            if (rate > 0)
                Sleep(1.0 / rate - (clock.Elapsed.TotalSeconds - now));
        }
        Log.Info("Window", $"{frames} frames and {pictures} pictures in {clock.Elapsed.TotalSeconds:0.0} s");
        if (options.Picture != null)
            SavePicture(options.Picture);
        return app.QuitMessage;
    }

    public void Dispose()
    {
        // Asks the window for its place, so it must come before the window is destroyed. SDL_Quit
        // comes last because the speaker and the screen may still use SDL.
        SavePlace();
        app.Dispose();
        server.Dispose();
        speaker.Dispose();
        screen.Dispose();
        SDL_DestroyWindow(window);
        SDL_Quit();
    }

    private void Draw(SKCanvas canvas)
    {
        pictures++;
        app.Draw(canvas);
    }

    private static SDL_Window* Open((int Width, int Height)? wantedSize)
    {
        // Windows and macOS have their own way to OpenGL, and no EGL.
        if (OperatingSystem.IsLinux())
            SDL_SetHint("SDL_VIDEO_FORCE_EGL", "1");
        SDL_SetHint("SDL_MOUSE_FOCUS_CLICKTHROUGH", "1"); // the click that brings the window to the front counts
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            throw new InvalidOperationException($"There is no screen to open a window on ({SDL_GetError()}).");
        X11Clicks.CountOnce();
        // Takes effect only for windows created afterwards. Skia uses the stencil buffer for clips
        // and paths.
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        var size = wantedSize ?? DefaultSize();
        // Hidden at first, so that Show can set size and place before the player sees the window.
        var flags =
            SDL_WindowFlags.SDL_WINDOW_RESIZABLE
            | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY
            | SDL_WindowFlags.SDL_WINDOW_HIDDEN;
        var window = SDL_CreateWindow(
            Game.Product.Name,
            size.Width,
            size.Height,
            flags | SDL_WindowFlags.SDL_WINDOW_OPENGL
        );
        // A system without OpenGL may refuse the first window, but a plain one is enough for the
        // raster screen.
        if (window == null)
            window = SDL_CreateWindow(Game.Product.Name, size.Width, size.Height, flags);
        if (window == null)
            throw new InvalidOperationException($"The window cannot be opened ({SDL_GetError()}).");
        SDL_SetWindowMinimumSize(window, 640, 360);
        return window;
    }

    /// <summary>As large as the display's owner wants things to look, but with room for the title bar.</summary>
    private static (int Width, int Height) DefaultSize()
    {
        var display = SDL_GetPrimaryDisplay();
        SDL_Rect free;
        SDL_GetDisplayUsableBounds(display, &free);
        // With 1920 x 1040 free, the limit is 0.95 * 1.44, about 1.37. A display scale of 1.25
        // stays below it and gives 1600 x 900; a scale of 2 would be cut to the limit.
        var largest = 0.95f * Math.Min(free.w / 1280f, free.h / 720f);
        var scale = Math.Min(SDL_GetDisplayContentScale(display), largest);
        return ((int)(1280 * scale), (int)(720 * scale));
    }

    /// <summary>Shows the window where the player has left it, if a display is still there.</summary>
    private void Show(WindowPlace? kept)
    {
        if (kept != null)
        {
            // The middle of the upper edge decides which display counts, since the player needs
            // the title bar to move the window.
            var title = new SDL_Point { x = kept.X + kept.Width / 2, y = kept.Y };
            SDL_Rect display;
            SDL_GetDisplayBounds(SDL_GetDisplayForPoint(&title), &display);
            if (kept.FitsOn(display))
            {
                place = kept;
                // Size and position are set before maximising, so that the window has them to
                // return to.
                SDL_SetWindowSize(window, kept.Width, kept.Height);
                SDL_SetWindowPosition(window, kept.X, kept.Y);
                if (kept.State == WindowState.Maximised)
                    SDL_MaximizeWindow(window);
            }
        }
        // Applies even if the kept rectangle fits no display, as full screen does not need it.
        if (kept?.State == WindowState.FullScreen)
            ToggleFullScreen();
        SDL_ShowWindow(window);
        NotePlace();
    }

    private void NotePlace()
    {
        var flags = (ulong)SDL_GetWindowFlags(window);
        if ((flags & SDL_WINDOW_MINIMIZED) != 0)
            return; // it comes back as it was
        // Only the state changes here. A window of 1280 x 720 that is maximised keeps these
        // numbers, so the next start can restore it to them. With both flags set, full screen
        // wins.
        if ((flags & SDL_WINDOW_FULLSCREEN) != 0)
            place = place with { State = WindowState.FullScreen };
        else if ((flags & SDL_WINDOW_MAXIMIZED) != 0)
            place = place with { State = WindowState.Maximised };
        else
        {
            SDL_Rect now;
            SDL_GetWindowPosition(window, &now.x, &now.y);
            SDL_GetWindowSize(window, &now.w, &now.h);
            place = new WindowPlace(now.x, now.y, now.w, now.h, WindowState.Normal);
        }
    }

    private void SavePlace()
    {
        NotePlace();
        Guard.Run(() => place.Save(PlaceFile), null);
    }

    private void ToggleFullScreen() =>
        SDL_SetWindowFullscreen(window, ((ulong)SDL_GetWindowFlags(window) & SDL_WINDOW_FULLSCREEN) == 0);

    private void SetIcon()
    {
        using var icon = Sprites.Get("window_icon")!.CopyPixels();
        var format = SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888;
        // The surface uses the icon's pixels without copying them, so the icon must live until the
        // surface is destroyed. The window keeps its own copy.
        var surface = SDL_CreateSurfaceFrom(icon.Width, icon.Height, format, icon.GetPixels(), icon.RowBytes);
        SDL_SetWindowIcon(window, surface);
        SDL_DestroySurface(surface);
    }

    private void End(PosixSignalContext signal)
    {
        // Stops the default handling, which would end the process before the game has saved. The
        // handler runs on another thread, so the saving is posted to the app.
        signal.Cancel = true;
        app.Post(static () => Game.QVServerAction.Ins.SaveAndQuit());
    }

    private void Step(double seconds, double maxStep)
    {
        // With steps of 0.1 s, 0.25 s become 0.1, 0.1 and 0.05. After 5 s asleep, the loop ends
        // after about ten steps and the last call gets all the rest, of which the game clock
        // counts only MaxStepSeconds.
        for (var left = MaxCatchUpSeconds; left > maxStep && seconds > maxStep; left -= maxStep, seconds -= maxStep)
            app.Step((float)maxStep);
        app.Step((float)seconds);
    }

    private static void Sleep(double seconds)
    {
        // A frame that took too long gives a negative time, which Thread.Sleep would reject.
        if (seconds > 0.001)
            Thread.Sleep(TimeSpan.FromSeconds(seconds));
    }

    private void Resize()
    {
        int width;
        int height;
        SDL_GetWindowSizeInPixels(window, &width, &height);
        // The last real size stays, so nothing is laid out or drawn for an empty window.
        if (width <= 0 || height <= 0)
            return; // minimised, on some systems
        // The screen goes first, because setting the device's size tells listeners at once.
        screen.Resize(width, height);
        device.Size = new Vector2(width, height);
    }

    private void ReadRefreshRate()
    {
        var mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(window));
        // 0 stands for a rate that SDL cannot tell.
        Display.RefreshRate = mode == null ? 0 : mode->refresh_rate;
    }

    private void SavePicture(string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        screen.Show(Draw, presents: false); // what is left to copy after presenting depends on the driver
        // Read right after drawing, so it shows the game as the last step left it.
        using var picture = screen.Picture();
        using var file = File.Create(path);
        picture.Encode(SKEncodedImageFormat.Png, 100).SaveTo(file);
    }
}
