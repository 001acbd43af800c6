using Game;
using GameServer;
using Protocol;

namespace Desktop;

/// <summary>Connects the game to the server named on the command line, or else runs a local one.</summary>
internal sealed class ServerHost : IDisposable
{
    private readonly string folder;
    private readonly Action<string> log;
    private readonly Task<ServerEndpoint> endpoint;
    private LocalServer? localServer;

    public ServerHost(Options options, Action<string> log)
    {
        folder = FolderOf(options);
        this.log = log;
        endpoint = Task.Run(() => Connect(options.Server));
    }

    /// <summary>What the player has to do before a remote server can be used; null when all is there.</summary>
    public static string? MissingKeys(Options options) =>
        options.Server == null || File.Exists(Path.Combine(FolderOf(options), SharedKeys.FileName))
            ? null
            : $"Ask whoever runs {options.Server} for its {SharedKeys.FileName}, and put it into {FolderOf(options)}.";

    public void Configure(ServerAddress address) => address.Endpoint = endpoint;

    public void Dispose()
    {
        ((IAsyncResult)endpoint).AsyncWaitHandle.WaitOne();
        localServer?.DisposeAsync().AsTask().Wait();
    }

    private static string FolderOf(Options options) => Path.Combine(options.DataFolder, "server");

    private async Task<ServerEndpoint> Connect(Uri? remoteUrl)
    {
        try
        {
            // The keys of a remote server come from its operator and are stored where the local ones would be.
            if (remoteUrl != null)
                return new ServerEndpoint(remoteUrl, SharedKeys.Read(Path.Combine(folder, SharedKeys.FileName)));
            localServer = await LocalServer.Start(new ServerOptions(folder) { Log = log });
            return new ServerEndpoint(localServer.Url, localServer.Keys, localServer.WasRepaired);
        }
        catch (Exception failure)
        {
            log($"The game plays without a server: {failure.Message}");
            throw;
        }
    }
}
