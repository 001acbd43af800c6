using Engine;
using Protocol;

namespace Game;

// The channel on show is subscribed, and the guild's stays so in the background.
public sealed partial class ChatManager
{
    private const double AnswerTimeoutSeconds = 10;

    /// <summary>As long as any request may take: a connection needs several answers.</summary>
    private const double ConnectionTimeoutSeconds = 30;

    private bool needsSubscribing;
    private double timeoutAt; // of the connection, or of the one answer that is due
    private int observedGuild;

    public ChatChannelType CurrentChannelType { get; private set; } = ChatChannelType.Region;

    /// <summary>Null while the channel is not subscribed.</summary>
    public string? CurrentChannelName => channels?.NameOf(CurrentChannelType);

    /// <summary>Does nothing while another switch waits for the service.</summary>
    public void ChangeChatChannel(ChatChannelType requested)
    {
        if (IsReadyToChat && (requested != ChatChannelType.Guild || ChatSettings.IsInGuild))
            Enter(requested);
    }

    public Task<PublishResult> Publish(ChatPacket packet, CancellationToken ct) =>
        channels?.Client.Publish(CurrentChannelType, packet, ct) ?? Task.FromResult(PublishResult.Refused);

    private void Enter(ChatChannelType requested)
    {
        var type = ChatSettings.ResolveEnterableChannel(requested);
        if (type == CurrentChannelType)
            return;
        CurrentChannelType = type;
        needsSubscribing = true;
        ShowCurrentChannel();
    }

    private void ShowCurrentChannel()
    {
        timeoutAt = Math.Max(timeoutAt, Time.RealNow + AnswerTimeoutSeconds); // a connection on its way has longer
        Feed.Replace(channels?.LinesOf(CurrentChannelType) ?? []);
        Changed.Raise();
    }

    /// <summary>Ends when the connection is lost or of no use.</summary>
    private async Task KeepSubscribed(ChatSubscriptions opened, CancellationToken ct)
    {
        while (opened.Client.CanChat && await UpdateSubscriptions(opened, ct))
            await Frames.Until(() => needsSubscribing || !opened.Client.CanChat, ct);
    }

    private async Task<bool> UpdateSubscriptions(ChatSubscriptions opened, CancellationToken ct)
    {
        needsSubscribing = false;
        foreach (var type in Enum.GetValues<ChatChannelType>().Where(type => !IsWanted(type)))
        {
            timeoutAt = Time.RealNow + AnswerTimeoutSeconds;
            await opened.Unsubscribe(type, ct);
        }
        foreach (var type in new[] { CurrentChannelType, ChatChannelType.Guild })
        {
            if (!IsWanted(type) || opened.NameOf(type) != null)
                continue;
            timeoutAt = Time.RealNow + AnswerTimeoutSeconds;
            var isSubscribed = await opened.Subscribe(type, ct);
            if (type != CurrentChannelType)
                continue;
            if (isSubscribed)
            {
                reconnectWaitSeconds = 1;
                ShowCurrentChannel();
            }
            else if (type == ChatChannelType.Guild) // the player was removed from it, and has not heard yet
                Enter(ChatChannelType.Region);
            else
                return false;
        }
        return true;
    }

    private bool IsWanted(ChatChannelType type) =>
        type == CurrentChannelType || (type == ChatChannelType.Guild && ChatSettings.IsInGuild);

    private void Receive(ChatLine line)
    {
        if (channels!.Keep(line) && line.Channel == CurrentChannelName)
            Feed.Add(line);
    }

    private void Resubscribe(ChatChannelType type)
    {
        channels?.Forget(type);
        needsSubscribing = true;
        if (type == CurrentChannelType)
            ShowCurrentChannel();
    }

    /// <summary>Joining a guild shows its channel; leaving returns to the region's.</summary>
    private void FollowGuild()
    {
        var guild = DB_PlayerGameData.Ins.guildNo.Value;
        if (guild == observedGuild)
            return;
        observedGuild = guild;
        needsSubscribing = true;
        if (guild > 0)
            Resubscribe(ChatChannelType.Guild);
        if (guild > 0 && ChatSettings.IsChannelEnterable(ChatChannelType.Guild))
            ChangeChatChannel(ChatChannelType.Guild);
        else if (guild <= 0 && CurrentChannelType == ChatChannelType.Guild)
            Enter(ChatChannelType.Region);
        Changed.Raise();
    }

    private void CheckTimeout()
    {
        if (channels == null || IsReadyToChat || Time.RealNow < timeoutAt)
            return;
        if (channels.Client.CanChat)
            Reconnect();
        else
            OnConnectionLost();
    }
}
