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

/// <summary>Which connection hears which channels: at most one of each type.</summary>
internal sealed class ChatListeners(IHubContext<ChatHub> hub, Logins logins)
{
    private readonly ConcurrentDictionary<(string Connection, ChatChannelType Type), Listener> listeners = [];
    private readonly Dictionary<int, HubCallerContext> connections = [];

    public IEnumerable<ChatChannel> OccupiedChannels => listeners.Select(entry => entry.Value.Channel).Distinct();

    public ChatChannel? ChannelOf(string connection, ChatChannelType type) =>
        listeners.GetValueOrDefault((connection, type))?.Channel;

    /// <summary>A player has one connection, the newest, so that nobody can multiply the cost of a line.</summary>
    public void Connect(int user, HubCallerContext connection)
    {
        lock (connections)
        {
            connections.GetValueOrDefault(user)?.Abort();
            connections[user] = connection;
        }
    }

    public Task Disconnect(int user, HubCallerContext connection)
    {
        lock (connections)
        {
            if (connections.GetValueOrDefault(user)?.ConnectionId == connection.ConnectionId)
                connections.Remove(user);
        }
        return Task.WhenAll(Enum.GetValues<ChatChannelType>().Select(type => Remove(connection.ConnectionId, type)));
    }

    public async Task Add(string connection, ChatLogin login, ChatChannel channel)
    {
        await Remove(connection, channel.Type);
        listeners[(connection, channel.Type)] = new Listener(login, channel);
        await hub.Groups.AddToGroupAsync(connection, channel.Name);
    }

    public Task Remove(string connection, ChatChannelType type) =>
        listeners.TryRemove((connection, type), out var listener)
            ? hub.Groups.RemoveFromGroupAsync(connection, listener.Channel.Name)
            : Task.CompletedTask;

    public async Task Broadcast(ChatChannel channel, ChatLine line)
    {
        if (channel.Type == ChatChannelType.Guild)
            await RemoveFormerMembers(channel);
        await hub.Clients.Group(channel.Name).SendAsync(ChatRules.Received, line);
    }

    private async Task RemoveFormerMembers(ChatChannel guild)
    {
        foreach (var ((connection, type), listener) in listeners.Where(entry => entry.Value.Channel.Name == guild.Name))
        {
            if (listener.Login.Player(logins) is { } player && guild.Admits(player))
                continue;
            await Remove(connection, type);
            await hub.Clients.Client(connection).SendAsync(ChatRules.Unsubscribed, type);
        }
    }

    private sealed record Listener(ChatLogin Login, ChatChannel Channel);
}
