using Desktop;

if (Options.Parse(args, out var options) is { } message)
{
    Console.WriteLine(message);
    return options == null ? 2 : 0;
}
using var log = new LogFile(options!.DataFolder);
AppDomain.CurrentDomain.UnhandledException += (_, crash) => log.Crash(crash.ExceptionObject);
try
{
    using var window = new GameWindow(options, log);
    window.Run();
    return 0;
}
catch (Exception failure)
{
    log.Crash(failure);
    Console.Error.WriteLine($"The game has stopped: {failure.Message} The log {log.Path} says more.");
    return 1;
}
