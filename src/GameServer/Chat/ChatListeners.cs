using System.Collections.Concurrent;
using Microsoft.AspNetCore.SignalR;
using Protocol;

namespace GameServer;

/// <summary>The login that opened a connection. It is checked anew for everything that the connection asks.</summary>
internal sealed record ChatLogin(int User, string Key)
{
    /// <summary>Null when the login is over or suspended.</summary>
    public Account? Player(Logins logins)
    {
        try
        {
            return logins.Check(User, Key);
        }
        catch (RefusedException)
        {
            return null;
        }
    }
}

/// <summary>The open connections by their ids.</summary>
internal sealed class ChatListeners(IHubContext<ChatHub> hub, Logins logins)
{
    private readonly ConcurrentDictionary<string, ChatListener> listeners = [];

    public IEnumerable<ChatChannel> OccupiedChannels =>
        listeners.SelectMany(entry => entry.Value.Channels.Values).Distinct();

    /// <summary>Null once the connection has ended.</summary>
    public ChatListener? Find(string connection) => listeners.GetValueOrDefault(connection);

    /// <summary>A player has one connection, the newest, so that nobody can multiply the cost of a line.</summary>
    public void Connect(ChatLogin login, HubCallerContext connection)
    {
        var listener = new ChatListener(login, connection, hub.Clients.Client(connection.ConnectionId));
        lock (listeners)
        {
            foreach (var older in listeners.Values.Where(other => other.Login.User == login.User))
                older.Disconnect();
            listeners[connection.ConnectionId] = listener;
        }
        _ = listener.Run();
    }

    public void Disconnect(string connection) => listeners.TryRemove(connection, out _);

    public void Broadcast(ChatChannel channel, ChatLine line)
    {
        foreach (var (_, listener) in listeners)
        {
            if (listener.Channels.GetValueOrDefault(channel.Type)?.Name != channel.Name)
                continue;
            if (channel.Type == ChatChannelType.Guild && !IsMember(listener, channel))
            {
                listener.Channels.TryRemove(channel.Type, out _);
                listener.Send(ChatRules.Unsubscribed, channel.Type);
                continue;
            }
            listener.Send(ChatRules.Received, line);
        }
    }

    private bool IsMember(ChatListener listener, ChatChannel guild) =>
        listener.Login.Player(logins) is { } player && guild.Admits(player);
}
