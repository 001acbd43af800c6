using Engine;
using Protocol;

namespace Game;

/// <summary>Where the game server is, as the host of the game says. Without one every request fails, and the game goes on.</summary>
public sealed class ServerAddress
{
    public static ServerAddress Ins => App.Current.Shared<ServerAddress>();

    /// <summary>A server that is still starting is waited for.</summary>
    public Task<Uri> Url { get; set; } = Task.FromException<Uri>(new InvalidOperationException("The game was started without a server."));

    public SharedKeys Keys { get; set; } = SharedKeys.New();

    /// <summary>The way there; tests make it a bad one.</summary>
    public Func<HttpMessageHandler> Road { get; set; } = () => new SocketsHttpHandler { ConnectTimeout = TimeSpan.FromSeconds(5), UseProxy = false };
}
