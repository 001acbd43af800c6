using Engine;
using Protocol;

namespace Game;

/// <summary>
/// One connection to the chat service. Failures are results, not exceptions. Signals are raised on the game's thread,
/// and no more once it is disposed.
/// </summary>
public interface IChatClient : IDisposable
{
    /// <summary>False before <see cref="Connect"/> has succeeded, and after the connection was lost.</summary>
    bool CanChat { get; }

    /// <summary>A line of a subscribed channel; the player's own come back too.</summary>
    Signal<ChatLine> Received { get; }

    /// <summary>The service has ended a subscription.</summary>
    Signal<ChatChannelType> Unsubscribed { get; }

    Task Connect(CancellationToken ct);

    /// <summary>Null when refused. It replaces an earlier subscription of that type.</summary>
    Task<ChatHistory?> Subscribe(ChatChannelType type, int historyCount, CancellationToken ct);

    Task Unsubscribe(ChatChannelType type, CancellationToken ct);

    Task<PublishResult> Publish(ChatChannelType type, ChatPacket packet, CancellationToken ct);
}
