using System.Data.Common;
using Game;
using GameServer;
using Protocol;

namespace Desktop;

/// <summary>Connects the game to the server named on the command line, or else runs a local one.</summary>
internal sealed class ServerHost : IDisposable
{
    private readonly Options options;
    private readonly string folder;
    private readonly Action<string> log;
    private Task<ServerEndpoint> endpoint;
    private LocalServer? localServer;
    private DirectoryInfo? temporary;

    public ServerHost(Options options, Action<string> log)
    {
        this.options = options;
        folder = FolderOf(options);
        this.log = log;
        endpoint = Start();
    }

    /// <summary>What the player has to do before a remote server can be used; null when all is there.</summary>
    public static string? MissingKeys(Options options) =>
        options.Server == null || File.Exists(Path.Combine(FolderOf(options), SharedKeys.FileName))
            ? null
            : $"Ask whoever runs {options.Server} for its {SharedKeys.FileName}, and put it into {FolderOf(options)}.";

    public void Configure(ServerAddress address)
    {
        address.Endpoint = endpoint;
        address.Restart = Start;
        address.IsOwn = options.Server == null;
    }

    public void Dispose()
    {
        ((IAsyncResult)endpoint).AsyncWaitHandle.WaitOne();
        localServer?.DisposeAsync().AsTask().Wait();
        temporary?.Delete(recursive: true);
    }

    private static string FolderOf(Options options) => Path.Combine(options.DataFolder, "server");

    private Task<ServerEndpoint> Start() => endpoint = Task.Run(Connect);

    private async Task<ServerEndpoint> Connect()
    {
        try
        {
            // The keys of a remote server come from its operator and are stored where the local ones would be.
            if (options.Server != null)
                return new ServerEndpoint(options.Server, SharedKeys.Read(Path.Combine(folder, SharedKeys.FileName)));
            var data = options.CanWriteData ? folder : CopyToTemporaryFolder();
            localServer = await LocalServer.Start(new ServerOptions(data) { Log = log });
            return new ServerEndpoint(localServer.Url, localServer.Keys, localServer.WasRepaired);
        }
        catch (Exception failure)
        {
            log($"The game plays without a server: {failure.Message}");
            throw failure is not (IOException or UnauthorizedAccessException or DbException)
                ? new ServerStartException("ServerStartFailed", failure.Message, failure)
            : FullDisk.Caused(failure, options.DataFolder) ? new ServerStartException("ServerDiskFull", "", failure)
            : new ServerStartException("ServerFolderBlocked", folder, failure);
        }
    }

    /// <summary>The player has been told that nothing can be kept, and plays on what there is.</summary>
    private string CopyToTemporaryFolder()
    {
        temporary ??= Directory.CreateTempSubdirectory("tarnwickello-");
        foreach (var file in Directory.Exists(folder) ? Directory.GetFiles(folder) : [])
        {
            var copy = Path.Combine(temporary.FullName, Path.GetFileName(file));
            File.Copy(file, copy, overwrite: true);
            File.SetAttributes(copy, FileAttributes.Normal); // no longer read-only
        }
        return temporary.FullName;
    }
}
