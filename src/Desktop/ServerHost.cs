using Game;
using GameServer;
using Protocol;

namespace Desktop;

/// <summary>The game's server: the one that the player names, or else its own, which starts beside the game and ends with it.</summary>
internal sealed class ServerHost : IDisposable
{
    private readonly string folder;
    private readonly Uri? elsewhere;
    private readonly Task<LocalServer>? own;

    public ServerHost(Options options, Action<string> log)
    {
        folder = Path.Combine(options.DataFolder, "server");
        elsewhere = options.Server;
        if (elsewhere == null) own = Task.Run(() => LocalServer.Start(new ServerOptions(folder) { Log = log }));
    }

    /// <summary>Another server's keys lie in the same place: its owner hands them out.</summary>
    public void Tell(ServerAddress address)
    {
        address.Keys = SharedKeys.Of(Path.Combine(folder, SharedKeys.FileName));
        address.Url = own == null ? Task.FromResult(elsewhere!) : UrlOf(own);
    }

    public void Dispose()
    {
        if (own is not { IsFaulted: false }) return;
        own.Result.DisposeAsync().AsTask().Wait();
    }

    private static async Task<Uri> UrlOf(Task<LocalServer> server) => (await server).Url;
}
