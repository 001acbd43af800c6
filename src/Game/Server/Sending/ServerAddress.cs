using Engine;
using Protocol;

namespace Game;

/// <summary>Where a server is, and what it shares with its games.</summary>
/// <param name="WasRepaired">The game's own server found one of its files damaged at this start.</param>
public sealed record ServerPlace(Uri Url, SharedKeys Keys, bool WasRepaired = false);

/// <summary>The game server, as the host of the game names it. Without one every request fails, and the game goes on.</summary>
public sealed class ServerAddress
{
    public static ServerAddress Ins => App.Current.Shared<ServerAddress>();

    /// <summary>A server that is still starting is waited for.</summary>
    public Task<ServerPlace> Place { get; set; } =
        Task.FromException<ServerPlace>(new InvalidOperationException("The game was started without a server."));

#pragma warning disable RS0030 // the task has ended, so nothing blocks
    internal bool WasRepaired => Place is { IsCompletedSuccessfully: true, Result.WasRepaired: true };
#pragma warning restore RS0030

    /// <summary>The way there; tests make it a bad one.</summary>
    public Func<HttpMessageHandler> Road { get; set; } =
        () => new SocketsHttpHandler { ConnectTimeout = TimeSpan.FromSeconds(5), UseProxy = false };
}
