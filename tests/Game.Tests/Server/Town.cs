using Engine;
using GameServer;

namespace Game.Tests.Server;

/// <summary>A real server, and devices on which players come to it.</summary>
sealed class Town : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("server-").FullName;

    public Town() => Server = Start();

    public LocalServer Server { get; private set; }
    public Wall Clock { get; } = new();

    /// <summary>What the server has to complain about; a test that ends with any fails.</summary>
    public List<string> Complaints { get; } = [];

    /// <summary>Starts the game on a device, with whoever is a guest there.</summary>
    /// <param name="id">What the device calls itself.</param>
    /// <param name="way">How the server is reached.</param>
    public TestGame Play(string device = "device", string? id = null, Action<ServerAddress>? way = null) => new(options =>
    {
        options.Device = new FakeDevice { DataFolder = Path.Combine(folder, "devices", device), Id = id ?? device };
        GameStart.Connect(options, address =>
        {
            (address.Url, address.Keys) = (Task.FromResult(Server.Url), Server.Keys);
            way?.Invoke(address);
        });
    });

    public void Restart()
    {
        Stop();
        Server = Start();
    }

    public void Stop() => Server.DisposeAsync().AsTask().Wait();

    public void Dispose()
    {
        Stop();
        Directory.Delete(folder, recursive: true);
        if (Complaints.Count > 0)
        {
            throw new InvalidOperationException(string.Join(Environment.NewLine, Complaints));
        }
    }

    LocalServer Start() => LocalServer.Start(new ServerOptions(folder) { Time = Clock, Log = Complain }).Result;

    void Complain(string text)
    {
        lock (Complaints)
        {
            Complaints.Add(text);
        }
    }

    /// <summary>The server's clock, which a test turns.</summary>
    public sealed class Wall : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2026, 1, 5, 3, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;
    }
}
