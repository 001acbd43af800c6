using Game;
using GameServer;
using Protocol;

namespace Desktop;

/// <summary>
/// Provides the game server: the one given on the command line, or a local one that runs as long as the game.
/// </summary>
internal sealed class ServerHost : IDisposable
{
    private readonly string folder;
    private readonly Action<string> log;
    private readonly Task<ServerPlace> place;
    private LocalServer? localServer;

    public ServerHost(Options options, Action<string> log)
    {
        folder = Path.Combine(options.DataFolder, "server");
        this.log = log;
        place = Task.Run(() => Find(options.Server));
    }

    public void Configure(ServerAddress address) => address.Place = place;

    public void Dispose()
    {
        ((IAsyncResult)place).AsyncWaitHandle.WaitOne();
        localServer?.DisposeAsync().AsTask().Wait();
    }

    private async Task<ServerPlace> Find(Uri? remote)
    {
        try
        {
            // A remote server's keys, handed out by its owner, go where the local server would keep its own.
            if (remote != null)
                return new ServerPlace(remote, SharedKeys.Read(Path.Combine(folder, SharedKeys.FileName)));
            localServer = await LocalServer.Start(new ServerOptions(folder) { Log = log });
            return new ServerPlace(localServer.Url, localServer.Keys, localServer.WasRepaired);
        }
        catch (Exception failure)
        {
            log($"The game plays without a server: {failure.Message}");
            throw;
        }
    }
}
