using System.Reflection;
using System.Runtime;
using Desktop;
using Protocol;
using static SDL.SDL3;

NativeHeap.SaveMemory();
if (Options.Parse(args, out var options) is { } message)
{
    Console.WriteLine(message);
    if (Console.OpenStandardOutput() == Stream.Null) // Windows gives a game no terminal
        ShowDialog(SDL.SDL_MessageBoxFlags.SDL_MESSAGEBOX_INFORMATION, message);
    return options == null ? 2 : 0;
}
PrivateFile.MakeAllPrivate();
PrivateFile.Protect(options!.DataFolder); // whose files may be older than that
using var log = new LogFile(options.DataFolder);
AppDomain.CurrentDomain.UnhandledException += (_, crash) => log.Crash(crash.ExceptionObject);
if (!options.CanWriteData)
    Tell(
        $"Nothing can be kept in {options.DataFolder}.\n"
            + "What you reach now is lost when the game ends.\nTo keep it, allow changes to that folder and start again."
    );
if (ServerHost.MissingKeys(options) is { } missing)
    return Tell(missing);

// Other cores compile ahead what the last start has needed.
ProfileOptimization.SetProfileRoot(options.DataFolder);
ProfileOptimization.StartProfile("start.profile");
try
{
    string? farewell;
    using (var window = new GameWindow(options, log))
        farewell = window.Run();
    return farewell == null ? 0 : Tell(farewell);
}
catch (Exception failure)
{
    log.Crash(failure);
    while (failure is TargetInvocationException { InnerException: { } cause }) // failed within a shared service
        failure = cause;
    return Tell($"The game has stopped: {failure.Message}\nThe log says more: {log.Path}");
}

// Most players have no terminal, so show a dialog, unless the run is timed and nobody is there to close it.
int Tell(string why)
{
    Console.Error.WriteLine(why);
    if (double.IsInfinity(options.Seconds))
        ShowDialog(SDL.SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, why);
    return 1;
}

static unsafe void ShowDialog(SDL.SDL_MessageBoxFlags kind, string text) =>
    SDL_ShowSimpleMessageBox(kind, Game.Product.Name, text, default);
