/*
 * Answers the calls of a connected game to hear a channel, leave it or write to it. Connecting
 * registers a ChatListener under the connection's id; Subscribe enters a channel there by type,
 * and Publish reads it back, so a game must subscribe to a type before it can write to it. Both
 * ask Caller first, which checks the login again.
 */
using Microsoft.AspNetCore.SignalR;
using Protocol;

namespace GameServer;

/// <summary>What a connected game may ask. <see cref="ChatEndpoint"/> has checked its login.</summary>
internal sealed class ChatHub(
    Database database,
    Config config,
    Calendar calendar,
    Logins logins,
    RateLimits limits,
    Rivals rivals,
    RivalChatter chatter,
    ChatListeners listeners,
    ChatModeration moderation
) : Hub
{
    private ChatLogin Login => (ChatLogin)Context.GetHttpContext()!.Items[typeof(ChatLogin)]!;

    /// <summary>Null when refused. A line may arrive both in the history and by itself.</summary>
    public ChatHistory? Subscribe(ChatChannelType type, int historyCount)
    {
        if (Caller() is not { } player || ChatChannel.Of(player, type, config) is not { } channel)
            return null;
        chatter.CatchUp(channel);
        // Entered before the history is read: a line published in between then arrives twice,
        // whereas the other order would lose it. CatchUp has already stored the rivals' due lines,
        // so the history includes them.
        if (listeners.Find(Context.ConnectionId) is { } listener)
            listener.Channels[type] = channel;
        var count = Math.Clamp(historyCount, 1, ChatRules.MaxHistory);
        var lines = database.Read(db => ChatLines.Latest(db, channel, count, withRivals: rivals.All.Count > 0));
        return new ChatHistory(channel.Name, lines);
    }

    public void Unsubscribe(ChatChannelType type) =>
        listeners.Find(Context.ConnectionId)?.Channels.TryRemove(type, out _);

    public async Task<PublishResult> Publish(ChatChannelType type, ChatPacket? sent)
    {
        if (
            Caller() is not { } player
            || sent == null
            || listeners.Find(Context.ConnectionId)?.Channels.GetValueOrDefault(type) is not { } channel
            || !channel.Admits(player)
            || moderation.Sign(player, sent) is not { Message.Length: > 0 } packet
        )
            return PublishResult.Refused;
        // Asked last, because a null answer starts the send delay; an empty message or a guild the
        // player has left is refused above without costing that wait.
        if (moderation.Refusal(player, type) is { } refusal)
            return refusal;
        // A silenced player's line is echoed without being stored, so negated clock ticks take the
        // place of a row id.
        if (moderation.IsSilenced(player))
            await Clients.Caller.SendAsync(ChatRules.Received, new ChatLine(-calendar.Now.Ticks, channel.Name, packet));
        else
            listeners.Broadcast(
                channel,
                database.Write(player, db => ChatLines.Add(db, channel, packet, calendar.Epoch))
            );
        return PublishResult.Published;
    }

    public override Task OnConnectedAsync()
    {
        listeners.Connect(Login, Context);
        return Task.CompletedTask;
    }

    public override Task OnDisconnectedAsync(Exception? exception)
    {
        listeners.Disconnect(Context.ConnectionId);
        return Task.CompletedTask;
    }

    /// <summary>
    /// Ends the connection when chat is closed or the login no longer holds. Otherwise it counts
    /// one request, so a hub method should call it once.
    /// </summary>
    private Account? Caller()
    {
        if (!moderation.IsChatOpen || Login.Player(logins) is not { } player)
        {
            Context.Abort();
            return null;
        }
        limits.CountRequest(player);
        return player;
    }
}
