using Engine;
using Protocol;

namespace Game;

/// <summary>A server's address and the keys that it shares with clients.</summary>
/// <param name="WasRepaired">The game's own server found one of its files damaged at this start.</param>
public sealed record ServerEndpoint(Uri Url, SharedKeys Keys, bool WasRepaired = false);

/// <summary>Why the game's own server cannot start.</summary>
/// <param name="term">Says so to the player, and what to do; {0} is the detail.</param>
public sealed class ServerStartException(string term, string detail, Exception cause) : Exception(cause.Message, cause)
{
    internal string Explanation => Texts.Format(term, Label.Plain(detail));
}

/// <summary>The server that the host has chosen. Without one, requests fail and the game goes on.</summary>
public sealed class ServerAddress
{
    public ServerAddress() =>
        CreateHandler = () =>
            new SocketsHttpHandler
            {
                ConnectTimeout = HasTimeLimits ? TimeSpan.FromSeconds(5) : Timeout.InfiniteTimeSpan,
                UseProxy = false,
            };

    public static ServerAddress Ins => App.Current.Shared<ServerAddress>();

    /// <summary>Completes when the server has started; requests wait for it.</summary>
    public Task<ServerEndpoint> Endpoint { get; set; } =
        Task.FromException<ServerEndpoint>(new InvalidOperationException("The game was started without a server."));

    /// <summary>
    /// Whether it is this game's own. Its accounts are then in the player's data folder, and no sign-in brings them to
    /// another computer.
    /// </summary>
    public bool IsOwn { get; set; }

    /// <summary>Starts the host's server anew; null where that is not the host's to do.</summary>
    public Func<Task<ServerEndpoint>>? Restart { get; set; }

    /// <summary>
    /// Whether connections and requests fail after their time limits. Tests wait, however busy the machine is.
    /// </summary>
    public bool HasTimeLimits { get; set; } = true;

    /// <summary>What keeps the host's server from starting, in words for the player; null when nothing does.</summary>
    internal string? Obstacle => (Endpoint.Exception?.InnerException as ServerStartException)?.Explanation;

#pragma warning disable RS0030 // the task has ended, so nothing blocks
    internal bool WasRepaired => Endpoint is { IsCompletedSuccessfully: true, Result.WasRepaired: true };
#pragma warning restore RS0030

    /// <summary>Creates the HTTP handler; tests substitute a faulty one.</summary>
    public Func<HttpMessageHandler> CreateHandler { get; set; }

    internal void RestartIfFailed()
    {
        if (Endpoint.IsFaulted && Restart != null)
            Endpoint = Restart();
    }
}
