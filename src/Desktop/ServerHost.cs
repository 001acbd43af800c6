using Game;
using GameServer;
using Protocol;

namespace Desktop;

/// <summary>The game's server: the one that the player names, or else its own, which starts beside the game and ends with it.</summary>
internal sealed class ServerHost : IDisposable
{
    private readonly string folder;
    private readonly Action<string> log;
    private readonly Task<ServerPlace> place;
    private LocalServer? own;

    public ServerHost(Options options, Action<string> log)
    {
        folder = Path.Combine(options.DataFolder, "server");
        this.log = log;
        place = Task.Run(() => Find(options.Server));
    }

    public void Tell(ServerAddress address) => address.Place = place;

    public void Dispose()
    {
        ((IAsyncResult)place).AsyncWaitHandle.WaitOne();
        own?.DisposeAsync().AsTask().Wait();
    }

    private async Task<ServerPlace> Find(Uri? elsewhere)
    {
        try
        {
            // Another server's keys lie where the own one's would: its owner hands them out.
            if (elsewhere != null)
                return new ServerPlace(elsewhere, SharedKeys.Read(Path.Combine(folder, SharedKeys.FileName)));
            own = await LocalServer.Start(new ServerOptions(folder) { Log = log });
            return new ServerPlace(own.Url, own.Keys, own.WasRepaired);
        }
        catch (Exception failure)
        {
            log($"The game plays without a server: {failure.Message}");
            throw;
        }
    }
}
