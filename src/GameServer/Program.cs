using System.Runtime.InteropServices;
using GameServer;
using Protocol;

// The server by itself: GameServer [--data DIR] [--port N]
string data = Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "Tarnwickello", "server");
int port = 8750;
for (int i = 0; i < args.Length; i += 2)
{
    string value = i + 1 < args.Length ? args[i + 1] : "";
    if (args[i] == "--data" && value.Length > 0)
    {
        data = Path.GetFullPath(value);
    }
    else if (args[i] != "--port" || !int.TryParse(value, out port) || port is < 0 or > 65535)
    {
        Console.Error.WriteLine("GameServer [--data DIR] [--port N]");
        return 2;
    }
}
await using var server = await LocalServer.Start(new ServerOptions(data) { Port = port });
Console.WriteLine($"{server.Url} answers. Games need the keys in {Path.Combine(data, SharedKeys.FileName)}.");
var end = new TaskCompletionSource();
using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
await end.Task;
return 0;

void End(PosixSignalContext signal)
{
    signal.Cancel = true;
    end.TrySetResult();
}
