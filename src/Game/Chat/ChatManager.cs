using Engine;

namespace Game;

/// <summary>Keeps the connection to the chat open while the player can use it.</summary>
public sealed partial class ChatManager : Singleton<ChatManager>
{
    private const int MaxReconnectWaitSeconds = 8;
    private const double PauseForceReconnectSeconds = 8;

    /// <summary>Null while disconnected.</summary>
    private ChatSubscriptions? channels;
    private Running connection;
    private Running reconnection;
    private int reconnectWaitSeconds = 1;
    private bool isIdleDisconnected;
    private bool isEnergySaving;
    private DateTimeOffset? pausedAt;
    private (int User, int Region)? observedLogin;

    public ChatFeed Feed { get; } = new();

    /// <summary>Raised when the availability, the readiness or the channel has changed.</summary>
    public Signal Changed { get; } = new();

    /// <summary>Raised when the chat was switched off, and the messages are gone.</summary>
    public Signal Closed { get; } = new();

    /// <summary>Creates the client of each connection; tests substitute their own.</summary>
    public Func<IChatClient> CreateClient { get; set; } = () => new SignalRChatClient();

    public bool IsReadyToChat => channels?.NameOf(CurrentChannelType) != null;

    /// <summary>
    /// Why nothing can be written now, as a term; null when all is well, or will be with the idle player's next movement.
    /// </summary>
    public string? WaitingTerm =>
        IsReadyToChat || isIdleDisconnected ? null
        : channels != null && (channels.Client.CanChat || reconnectWaitSeconds == 1) ? "ConnectingSever" // no try has failed
        : "ChatConnectionLost";

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(DataChanged.OnGameSettingChanged, ApplySettings, this);
        App.Current.Paused.Add(OnPause, this);
        App.Current.Focused.Add(OnFocus, this);
        Texts.Changed.Add(Feed.Renew, this);
        BlockList.Ins.Changed.Add(Feed.Renew, this);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        FollowLogin();
        FollowGuild();
        CheckIdle();
        CheckTimeout();
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        channels?.Client.Dispose();
    }

    public void SetChatEnabledByUser(bool enabled)
    {
        ChatSettings.IsChatEnabledByUser = enabled;
        isIdleDisconnected = false;
        ApplySettings();
    }

    public void SetEnergySaving(bool isOn)
    {
        isEnergySaving = isOn;
        if (isOn)
            Disconnect();
        else
            ConnectChat();
    }

    /// <summary>Does nothing while there is a connection, or none is allowed.</summary>
    public void ConnectChat()
    {
        if (
            channels != null
            || isEnergySaving
            || isIdleDisconnected
            || observedLogin == null
            || !ChatSettings.CanUseChat
        )
            return;
        reconnection.Stop();
        var opened = channels = new ChatSubscriptions(CreateClient());
        opened.Client.Received.Add(Receive, this);
        opened.Client.Unsubscribed.Add(Resubscribe, this);
        CurrentChannelType = ChatSettings.ResolveEnterableChannel(CurrentChannelType);
        timeoutAt = Time.RealNow + ConnectionTimeoutSeconds;
        connection = Run(async ct =>
        {
            await opened.Client.Connect(ct);
            await KeepSubscribed(opened, ct);
            OnConnectionLost();
        });
    }

    /// <summary>The messages stay on show.</summary>
    private void Disconnect()
    {
        connection.Stop();
        channels?.Client.Dispose();
        channels = null;
        Changed.Raise();
    }

    private void Reconnect()
    {
        Disconnect();
        ConnectChat();
    }

    private void OnConnectionLost()
    {
        if (IsReadyToChat) // another game may have taken the player's place
            QVServerAction.Ins.game_main_check_all_doing(QVGameSetting.GMCK_JUST_DOING);
        Disconnect();
        reconnection = Run(async ct =>
        {
            await Frames.Delay(Clock.Real, reconnectWaitSeconds, ct);
            reconnectWaitSeconds = Math.Min(2 * reconnectWaitSeconds, MaxReconnectWaitSeconds);
            ConnectChat();
        });
    }

    private void ApplySettings()
    {
        if (!ChatSettings.CanUseChat)
        {
            Disconnect();
            Feed.Replace([]);
            Closed.Raise();
            return;
        }
        ConnectChat();
        if (!ChatSettings.IsChannelEnterable(CurrentChannelType))
            Enter(CurrentChannelType);
        Changed.Raise();
    }

    private void FollowLogin()
    {
        (int, int)? login = QVServerAction.IsOnline ? (QVServerAction.OwnUser, Identity.Ins.Region) : null;
        if (login == observedLogin)
            return;
        observedLogin = login;
        CurrentChannelType = ChatSettings.StartChannel;
        Reconnect();
    }

    /// <summary>A player outside a guild is disconnected after a long time away from mouse and keys.</summary>
    private void CheckIdle()
    {
        var limit = QVGameSetting.Ins.i_delay_non_touch_check_time_hard;
        var isIdle = observedLogin != null && observedGuild <= 0 && limit >= 1 && Input.IdleSeconds >= limit;
        if (isIdle == isIdleDisconnected)
            return;
        isIdleDisconnected = isIdle;
        if (isIdle)
            Disconnect();
        else
            ConnectChat();
    }

    private void OnPause(bool isPaused)
    {
        var wasLong = (Time.Wall - pausedAt)?.TotalSeconds >= PauseForceReconnectSeconds;
        pausedAt = isPaused ? Time.Wall : null;
        if (!isPaused && wasLong && channels != null)
            Disconnect();
        OnFocus(!isPaused);
    }

    /// <summary>The player's return starts a new series of attempts.</summary>
    private void OnFocus(bool isBack)
    {
        if (!isBack)
            return;
        reconnectWaitSeconds = 1;
        ConnectChat();
    }
}
