using System.Data.Common;
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Runtime.InteropServices;
using Protocol;

namespace GameServer;

/// <summary>Runs the server standalone.</summary>
internal static class Program
{
    private const int DefaultPort = 8750;

    /// <summary>Says in one line what is wrong with the port or the files.</summary>
    internal static async Task<int> Main(string[] args)
    {
        try
        {
            return await Run(args);
        }
        catch (Exception failure)
            when (failure is IOException or UnauthorizedAccessException or SocketException or DbException)
        {
            Console.Error.WriteLine($"GameServer: {failure.Message}");
            return 1;
        }
    }

    private static async Task<int> Run(string[] args)
    {
        var folder = Path.Combine(
            Environment.GetFolderPath(
                Environment.SpecialFolder.LocalApplicationData,
                Environment.SpecialFolderOption.DoNotVerify
            ),
            "Tarnwickello",
            "server"
        );
        var port = DefaultPort;
        var host = IPAddress.Loopback;
        var proxies = new List<IPAddress>();
        for (var i = 0; i < args.Length; i += 2)
        {
            var value = args.ElementAtOrDefault(i + 1);
            switch (args[i])
            {
                case "mail" or "coupon":
                    return RunCommand(folder, args[i..]);
                case "--data" when !string.IsNullOrEmpty(value):
                    folder = Path.GetFullPath(value);
                    break;
                case "--host" when IPAddress.TryParse(value, out var address):
                    host = address;
                    break;
                case "--proxy" when IPAddress.TryParse(value, out var address):
                    proxies.Add(address);
                    break;
                case "--port" when ushort.TryParse(value, CultureInfo.InvariantCulture, out var number):
                    port = number;
                    break;
                default:
                    Console.Error.WriteLine(
                        $"GameServer [--data DIR] [--port N] [--host ADDRESS] [--proxy ADDRESS]\n{OperatorCommands.Usage}"
                    );
                    return 2;
            }
        }
        await using var server = await LocalServer.Start(
            new ServerOptions(folder)
            {
                Host = host,
                Port = port,
                Proxies = proxies,
            }
        );
        Console.WriteLine($"{server.Url} answers. Games need the keys in {Path.Combine(folder, SharedKeys.FileName)}.");
        await WaitForEndSignal();
        return 0;
    }

    private static async Task WaitForEndSignal()
    {
        var end = new TaskCompletionSource();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        await end.Task;

        void End(PosixSignalContext signal)
        {
            signal.Cancel = true;
            end.TrySetResult();
        }
    }

    private static int RunCommand(string folder, string[] args)
    {
        using var database = new Database(Path.Combine(folder, "server.db"), Console.Error.WriteLine);
        var (isDone, report) = OperatorCommands.Run(args, database, new Calendar(TimeProvider.System));
        (isDone ? Console.Out : Console.Error).WriteLine(report);
        return isDone ? 0 : 2;
    }
}
