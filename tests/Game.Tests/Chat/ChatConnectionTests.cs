using Engine;
using Game.Screens;
using Game.Tests.Social;
using Protocol;
using Xunit;
using static Protocol.ChatChannelType;

namespace Game.Tests.Chat;

/// <summary>When the game connects and what it subscribes, against a service that fails on request.</summary>
public sealed class ChatConnectionTests : OnlineTestBase
{
    private readonly List<(double At, FakeClient Client)> connections = [];
    private bool isServiceUp = true;
    private float secondsPerAnswer;

    public ChatConnectionTests()
    {
        Chat.SetChatEnabledByUser(false);
        Chat.CreateClient = () =>
        {
            connections.Add((Time.RealNow, new FakeClient(isServiceUp, secondsPerAnswer)));
            return Service;
        };
        Chat.SetChatEnabledByUser(true);
        Game.Until(() => Chat.IsReadyToChat);
    }

    private static ChatManager Chat => ChatManager.Instance;
    private FakeClient Service => connections[^1].Client;

    [Fact]
    public void An_open_chat_survives_an_outage_and_returns_within_seconds()
    {
        Game.Rename("Ann");
        Game.OpenChat();
        Chat.ChangeChatChannel(Global);
        Game.Seconds(0.5f);
        Service.Received.Raise(new ChatLine(1, "Global", new(1, 5, "Mira", "hello")));
        Game.Tap("input");
        Game.Type("half a line");
        var lostAt = Time.RealNow;
        Service.CanChat = isServiceUp = false;

        Game.Seconds(45);

        Assert.Equal([1, 3, 7, 15, 23, 31, 39], connections.Skip(1).Select(attempt => (int)(attempt.At - lostAt)));
        Assert.Equal(Texts.Get("ChatConnectionLost"), Find<Label>("enterMessage").Text);
        Assert.Equal((1, "half a line"), (Chat.Feed.Messages.Count, Find<Field>("input").Text));
        BlockList.Ins.AddBlockUser(5, "Mira");
        Assert.Empty(Chat.Feed.Messages);
        isServiceUp = true;
        Game.Until(() => Chat.IsReadyToChat, 8);
        Assert.Equal((Global, "half a line"), (Chat.CurrentChannelType, Find<Field>("input").Text));
        Service.CanChat = false;
        Game.Seconds(1.2f);
        Assert.True(Chat.IsReadyToChat);
    }

    [Fact]
    public void What_is_written_while_a_line_is_on_its_way_stays()
    {
        Game.Rename("Ann");
        Game.OpenChat();
        (Service.IsAnswering, Service.Verdict) = (false, PublishResult.Published);

        Game.Write("one");
        Game.Key(Key.Enter);
        Game.Type("two");
        Service.IsAnswering = true;
        Game.Seconds(0.2f);

        Assert.Equal("two", Find<Field>("input").Text);
    }

    [Fact]
    public void A_line_that_cannot_be_sent_yet_says_why()
    {
        Game.Rename("Ann");
        Game.OpenChat();
        Service.CanChat = isServiceUp = false;

        Game.Write("one");

        Assert.Equal("one", Find<Field>("input").Text);
        var toast = BaseSimpleToastManager.Instance.Object.InChildren<Label>(activeOnly: true);
        Assert.Equal(Texts.Get("ChatConnectionLost"), toast?.Text);
    }

    [Fact]
    public void A_switch_without_an_answer_ignores_other_tabs_and_reconnects_after_ten_seconds()
    {
        Service.IsAnswering = false;
        Chat.ChangeChatChannel(Global);
        Chat.ChangeChatChannel(Region);
        Game.Seconds(9.5f);
        Assert.Equal((Global, 1), (Chat.CurrentChannelType, connections.Count));

        Game.Seconds(1);

        Assert.Equal((true, 2), (Chat.IsReadyToChat, connections.Count));
    }

    [Fact]
    public void A_slow_line_connects_since_each_answer_has_its_own_time()
    {
        secondsPerAnswer = 6;
        Service.CanChat = false;
        Game.Seconds(2);
        QVGameSetting.Ins.i_chat_region = 2; // the tab closes while the chat connects
        QVGameSetting.Ins.InitGameSettingForVisible();

        Game.Until(() => Service.CanChat && Chat.IsReadyToChat, 24);
        QVGameSetting.Ins.i_chat_region = 1;
        Chat.ChangeChatChannel(Region);
        Game.Until(() => Chat.IsReadyToChat, 13);

        Assert.Equal(2, connections.Count);
    }

    [Fact]
    public void The_guild_channel_is_kept_in_the_background_until_the_player_leaves()
    {
        Data.guildNo.Value = 27;
        Game.Frames(3);
        Assert.Equal(ChatChannelType.Guild, Chat.CurrentChannelType);
        Chat.ChangeChatChannel(Global);
        Game.Frames(3);
        var line = new ChatLine(1, "Guild", new(1, 5, "Mira", "raid tonight"));
        Service.Received.Raise(line);
        Service.Received.Raise(line);
        Assert.Empty(Chat.Feed.Messages);

        Chat.ChangeChatChannel(ChatChannelType.Guild);
        Assert.Equal([line.Packet], Chat.Feed.Messages);
        Game.Frames(3);
        Data.guildNo.Value = 0;
        Game.Frames(3);

        Assert.Equal("+Region -Region +Guild +Global -Global -Guild +Region", string.Join(' ', Service.Requests));
    }

    [Fact]
    public void A_closed_tab_moves_the_player_and_the_servers_switch_hides_the_chat()
    {
        QVGameSetting.Ins.i_chat_region = 2;
        QVGameSetting.Ins.InitGameSettingForVisible();
        Assert.Equal(Global, Chat.CurrentChannelType);

        QVGameSetting.Ins.i_chat_available = 0;
        QVGameSetting.Ins.InitGameSettingForVisible();

        Assert.False(Service.CanChat);
        Assert.False(Find<Box>("chatPreview/strip").Object.Active);
    }

    [Theory, InlineData(0, false), InlineData(27, true)]
    public void Only_guild_members_stay_connected_while_idle(int guild, bool stays)
    {
        Data.guildNo.Value = guild;
        Game.Frames(3);
        Service.Received.Raise(new ChatLine(1, $"{Chat.CurrentChannelType}", new(1, 5, "Mira", "hello")));
        QVGameSetting.Ins.i_delay_non_touch_check_time_hard = 5;
        Game.Seconds(6);
        Assert.Equal(stays, Service.CanChat);
        Assert.EndsWith("hello", Find<Label>("chatPreview/line").Text);

        Game.Type("hello");

        Game.Until(() => Chat.IsReadyToChat, 0.1f);
    }

    [Fact]
    public void The_first_Enter_after_a_long_absence_says_that_the_chat_connects()
    {
        Game.Rename("Ann");
        Game.OpenChat();
        Game.Tap("input");
        Game.Type("half a line");
        QVGameSetting.Ins.i_delay_non_touch_check_time_hard = 5;
        Game.Seconds(6);
        secondsPerAnswer = 1;

        Game.Key(Key.Enter);
        Game.Frames(2);

        var connecting = Texts.Get("ConnectingSever");
        Assert.Equal(("half a line", connecting), (Find<Field>("input").Text, Find<Label>("enterMessage").Text));
        Assert.Equal([connecting], Steps.Toasts());
    }

    [Fact]
    public void Power_saving_disconnects_and_keeps_the_messages()
    {
        Service.Received.Raise(new ChatLine(1, "Region", new(1, 5, "Mira", "hello")));

        EnergySaveController.Instance.StartEnergySaving();
        Game.Seconds(3);
        Assert.Equal((false, 1), (Service.CanChat, Chat.Feed.Messages.Count));
        EnergySaveController.Instance.StopEnergySaving();

        Game.Until(() => Chat.IsReadyToChat, 0.1f);
    }

    [Fact]
    public void A_rivals_line_follows_the_language()
    {
        Service.Received.Raise(new ChatLine(1, "Region", new(1, 5, "Mira", "RivalChat1"), IsTerm: true));
        Texts.Language = "Korean";

        Assert.Equal(Texts.Get("RivalChat1"), Assert.Single(Chat.Feed.Messages).Message);
    }

    [Fact]
    public void The_list_keeps_thirty_messages_and_follows_only_a_reader_at_the_bottom()
    {
        Press("chatPreview/strip");
        var list = Find<Scroll>("messages");
        for (var id = 1; id <= 31; id++)
            Service.Received.Raise(new ChatLine(id, "Region", new(1, 5, "Mira", $"line {id}")));
        Assert.Equal((30, "line 2"), (Chat.Feed.Messages.Count, Chat.Feed.Messages[0].Message));
        Assert.Equal(0, list.Position.Y, 0.01);

        list.Position = new(0, 0.5f);
        Service.Received.Raise(new ChatLine(32, "Region", new(1, 5, "Mira", "line 32")));

        Assert.Equal(0.5, list.Position.Y, 0.01);
    }

    [Fact]
    public void Another_channel_starts_at_its_newest_line()
    {
        Data.guildNo.Value = 27;
        Game.Frames(3);
        Chat.ChangeChatChannel(Region);
        Game.Frames(3);
        for (var id = 1; id <= 60; id++)
            Service.Received.Raise(new ChatLine(id, id > 30 ? "Guild" : "Region", new(1, 5, "Mira", $"line {id}")));
        Press("chatPreview/strip");
        var list = Find<Scroll>("messages");
        list.Position = new(0, 0.5f);

        Press("tab2");

        Assert.Equal(("line 60", 0), (Chat.Feed.Messages[^1].Message, list.Position.Y));
    }

    private sealed class FakeClient(bool isUp, float secondsPerAnswer) : IChatClient
    {
        public bool CanChat { get; set; }
        public bool IsAnswering { get; set; } = true;
        public PublishResult Verdict { get; set; } = PublishResult.Refused;
        public List<string> Requests { get; } = [];
        public Signal<ChatLine> Received { get; } = new();
        public Signal<ChatChannelType> Unsubscribed { get; } = new();

        public async Task Connect(CancellationToken ct)
        {
            for (var answer = 0; answer < 3; answer++) // of the line, the socket and the chat itself
                await Wait(ct);
            CanChat = isUp;
            await Frames.Next(ct); // the game hears of it a frame later
        }

        public async Task<ChatHistory?> Subscribe(ChatChannelType type, int historyCount, CancellationToken ct)
        {
            Requests.Add($"+{type}");
            await Wait(ct);
            await Frames.Until(() => IsAnswering, ct);
            return new ChatHistory($"{type}", []);
        }

        public Task Unsubscribe(ChatChannelType type, CancellationToken ct)
        {
            Requests.Add($"-{type}");
            return Wait(ct);
        }

        public async Task<PublishResult> Publish(ChatChannelType type, ChatPacket packet, CancellationToken ct)
        {
            await Frames.Until(() => IsAnswering, ct);
            return Verdict;
        }

        public void Dispose() => CanChat = false;

        private async Task Wait(CancellationToken ct)
        {
            if (secondsPerAnswer > 0)
                await Frames.Delay(Clock.Real, secondsPerAnswer, ct);
        }
    }
}
