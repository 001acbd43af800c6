using Engine;
using Game.Boot;
using GameServer;
using GameServer.Tests;

namespace Game.Tests.Server;

/// <summary>A real server, and simulated devices that connect to it.</summary>
internal sealed class TestServer : IDisposable
{
    private readonly string folder;
    private readonly List<string> loggedFailures = [];
    private readonly ReservedPort port = new();

    /// <param name="folder">Holds the server's data and the devices'; a new one when null.</param>
    public TestServer(string? folder = null)
    {
        this.folder = folder ?? Directory.CreateTempSubdirectory("testServer-").FullName;
        Open();
    }

    public LocalServer Server { get; private set; } = null!;
    public ManualClock Clock { get; } = new();

    /// <summary>Starts the game on a device, with whoever is a guest there.</summary>
    /// <param name="configure">Changes how the server is reached.</param>
    /// <param name="sharesClock">The device's calendar is <see cref="Clock"/>, as on one computer.</param>
    /// <param name="id">What the device calls itself.</param>
    public TestGame Play(
        string device = "device",
        Action<ServerAddress>? configure = null,
        string? scene = null,
        bool sharesClock = false,
        string? id = null
    ) =>
        new(options =>
        {
            options.FirstScene = scene;
            options.Wall = sharesClock ? Clock : options.Wall;
            options.Device = new FakeDevice { DataFolder = FolderOf(device), Id = id ?? device };
            GameStart.Connect(
                options,
                address =>
                {
                    Configure(address);
                    configure?.Invoke(address);
                }
            );
        });

    /// <summary>Starts the game and leaves the sign-in to the test.</summary>
    /// <param name="id">What the device calls itself.</param>
    public TestGame ShowTitle(string device, string? id = null, HttpMessageHandler? network = null) =>
        new(options =>
        {
            options.Device = new FakeDevice { DataFolder = FolderOf(device), Id = id ?? device };
            options.BeforeFirstScene = () =>
            {
                Configure(ServerAddress.Ins);
                if (network != null)
                    ServerAddress.Ins.CreateHandler = () => network;
            };
            options.AfterFirstScene = () => _ = QVServerAction.Ins;
        });

    public static QVServerAction LogIn(TestGame game)
    {
        _ = game.App;
        var client = QVServerAction.Ins;
        game.Until(() => client.bLogined && !client.isCloudSavingNow, 300);
        return client;
    }

    /// <summary>
    /// What the server has of a guest, read into an empty device that passes for the guest's own. The guest's running game
    /// is signed out by that, so a test reads it last.
    /// </summary>
    public T Saved<T>(string guest, string device, Func<DB_PlayerGameData, T> read)
    {
        using var game = ShowTitle($"{device} anew", device);
        var client = QVServerAction.Ins;
        game.Until(() => client.isCompleteFirstSetting);
        client.SignInAsGuest(guest);
        game.Until(() => client.bLogined);
        return read(DB_PlayerGameData.Ins);
    }

    public string FolderOf(string device) => Path.Combine(folder, device);

    /// <summary>A sign-in token for a player.</summary>
    public string Token(string subject) => Server.Get<SignInTokens>().Issue((int)LoginType.Google, subject);

    /// <summary>Without limits per second, since a game under test sends a day's requests within one.</summary>
    public void Open() =>
        Server = LocalServer
            .Start(
                new ServerOptions(Path.Combine(folder, "server"))
                {
                    Port = port.Number,
                    RequestsPerSecond = int.MaxValue,
                    NewAccountsPerHour = int.MaxValue,
                    StopTimeout = TimeSpan.FromMinutes(2),
                    Time = Clock,
                    Log = LogFailure,
                }
            )
            .Result;

    public void ExpectLogged(string text)
    {
        lock (loggedFailures)
        {
            Xunit.Assert.Equal(1, loggedFailures.RemoveAll(line => line.Contains(text)));
        }
    }

    public void Close() => Server.DisposeAsync().AsTask().Wait();

    /// <summary>
    /// Ends a game as a crash does: the device's files stay as they are now, without what an orderly end writes and
    /// sends. The server starts again.
    /// </summary>
    public void Crash(TestGame game, string device = "device")
    {
        CopyDevice(device, "crashed");
        Close();
        game.Dispose();
        Directory.Delete(FolderOf(device), recursive: true);
        Directory.Move(FolderOf("crashed"), FolderOf(device));
        Open();
    }

    /// <summary>Copies a device's data folder, also while a game runs there.</summary>
    public void CopyDevice(string device, string copy)
    {
        foreach (var (path, bytes) in ReadFilesInUse(FolderOf(device)))
        {
            var target = Path.Combine(FolderOf(copy), Path.GetRelativePath(FolderOf(device), path));
            Directory.CreateDirectory(Path.GetDirectoryName(target)!);
            File.WriteAllBytes(target, bytes);
        }
    }

    public void Dispose()
    {
        Close();
        port.Dispose();
        Directory.Delete(folder, recursive: true);
        if (loggedFailures.Count > 0)
        {
            throw new InvalidOperationException(string.Join(Environment.NewLine, loggedFailures));
        }
    }

    private static Dictionary<string, byte[]> ReadFilesInUse(string folder)
    {
        while (true)
        {
            try
            {
                return Directory
                    .GetFiles(folder, "*", SearchOption.AllDirectories)
                    .Where(path => !path.EndsWith(".lock", StringComparison.Ordinal))
                    .ToDictionary(path => path, File.ReadAllBytes);
            }
            catch (FileNotFoundException)
            {
                // The save file's own thread has renamed or deleted one meanwhile.
            }
        }
    }

    internal void Configure(ServerAddress address)
    {
        address.Endpoint = Task.FromResult(new ServerEndpoint(Server.Url, Server.Keys, Server.WasRepaired));
        address.HasTimeLimits = false;
    }

    private void LogFailure(string text)
    {
        lock (loggedFailures)
        {
            loggedFailures.Add(text);
        }
    }
}
