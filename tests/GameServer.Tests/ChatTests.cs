/*
 * Talks to a test server through real hub connections, and checks who may connect, who may speak
 * and who hears it. Join creates a named player, connects a Listener with a sealed login and
 * subscribes it to a channel; lines then collect in the listener's queue until Next takes them.
 * Set and Sql change the configuration and the accounts while connections are open, so the tests
 * see whether the server looks again at each line. The test of the slow listener needs no network
 * and uses the two fakes StalledClient and Connection instead.
 */
using System.Net.WebSockets;
using System.Security.Claims;
using System.Text.Json.Nodes;
using System.Threading.Channels;
using Microsoft.AspNetCore.Http.Connections;
using Microsoft.AspNetCore.Http.Features;
using Microsoft.AspNetCore.SignalR;
using Microsoft.AspNetCore.SignalR.Client;
using Protocol;
using Xunit;
using static Protocol.ChatChannelType;

namespace GameServer.Tests;

public sealed class ChatTests : IDisposable
{
    private readonly TestServer server = new();

    /// <summary>
    /// Rivals would add lines of their own to the histories that the tests count.
    /// </summary>
    public ChatTests() => Set("server_rivals", "0");

    public void Dispose() => server.Dispose();

    [Theory, InlineData("lk", "guessed"), InlineData("userNo", "2"), InlineData("action", "game_main_check_all")]
    public async Task Only_a_login_opens_a_connection(string field, string value)
    {
        var player = server.Player("Ann");
        // Makes user 2 exist, so the row with userNo 2 is refused for not being Ann's and not for
        // being unknown.
        server.Player("Ben");
        player["action"] = ChatRules.LoginAction;
        player[field] = value;

        await Assert.ThrowsAsync<WebSocketException>(() => Listener.Connect(server, player));
    }

    [Fact]
    public async Task The_server_names_the_sender_and_limits_length_and_rate()
    {
        await using var ann = await Join("Ann", Region);
        await using var ben = await Join("Ben", Region);
        var forged = new ChatPacket(9, 2, "[GM]Ben", $"shit\n{new string('x', 74)}😀", RankingOrder: 1, Gender: 1)
        {
            IsOperator = true,
        };

        Assert.Equal(PublishResult.Published, await ann.Publish(Region, forged));

        // Of the claims about the sender only the gender survives. In the text the swear word
        // becomes four stars and the line break a space. That makes 5 + 74 = 79 characters, and
        // the emoji, which takes two, is dropped whole instead of being cut in half.
        Assert.Equal(new ChatPacket(1, 1, "Ann", $"**** {new string('x', 74)}", -1, Gender: 1), await ben.Next());
        Assert.Equal(PublishResult.TooSoon, await ann.Say(Region, "again"));
        // Ben has not spoken yet, so this refusal is due to the blank text and not to the rate
        // limit.
        Assert.Equal(PublishResult.Refused, await ben.Say(Region, "  "));
        Assert.Equal(PublishResult.Refused, await ben.Say(Global, "not subscribed"));
    }

    [Theory]
    [InlineData("chat_ban_end = 9e12", PublishResult.Banned)]
    [InlineData("chat_ban_end = 9e12, chat_ban_scope = 2", PublishResult.Banned)]
    [InlineData("chat_ban_end = 9e12, chat_ban_scope = 5", PublishResult.Published)]
    [InlineData("chat_ban_end = 1", PublishResult.Published)]
    [InlineData("nickname = '@1234567'", PublishResult.Refused)]
    [InlineData("nickname = '\u2060[GM]'", PublishResult.Refused)]
    public async Task Bans_and_names_count_from_the_next_line_on(string change, PublishResult expected)
    {
        await using var ann = await Join("Ann", Region);
        // Changed after Ann has connected, so the result shows that the account is read again for
        // each line. An end of 1 is long past, scope 5 does not cover the region channel, and an
        // invisible character does not hide the reserved name mark.
        Sql($"UPDATE accounts SET {change}");

        Assert.Equal(expected, await ann.Say(Region, "hello"));
    }

    [Fact]
    public async Task A_login_on_another_device_ends_the_connection()
    {
        await using var ann = await Join("Ann", Region);
        // The open connection belongs to the former session number and must fail at its next call.
        Sql("UPDATE accounts SET session = session + 1");

        await Assert.ThrowsAnyAsync<Exception>(() => ann.Say(Region, "hello"));
    }

    [Fact]
    public async Task A_player_has_one_connection()
    {
        var player = server.Player("Ann");
        player["action"] = ChatRules.LoginAction;
        await using var first = await Listener.Connect(server, player);
        await first.Subscribe(Region);

        await using var second = await Listener.Connect(server, player);

        Assert.NotNull(await second.Subscribe(Region));
        // The newer connection wins and the older one is closed. Any exception will do, as the
        // call may fail in more than one way.
        await Assert.ThrowsAnyAsync<Exception>(() => first.Subscribe(Region));
    }

    [Fact]
    public void A_listener_who_never_reads_is_disconnected_and_delays_nobody()
    {
        var connection = new Connection();
        var listener = new ChatListener(new ChatLogin(1, ""), connection, new StalledClient());
        // Not awaited, because the first send never finishes. Send must still return at once for
        // each of the 1000 lines, and the growing backlog has to end the connection.
        _ = listener.Run();

        for (var line = 0; line < 1000; line++)
            listener.Send(ChatRules.Received, line);

        Assert.True(connection.ConnectionAborted.IsCancellationRequested);
    }

    [Fact]
    public async Task Only_its_present_members_hear_a_guild()
    {
        await using var ann = await Join("Ann", Region);
        await using var ben = await Join("Ben", Region);
        await using var eve = await Join("Eve", Region);
        // Without a guild there is no channel to join, and the answer is null rather than an
        // error.
        Assert.Null(await ann.Subscribe(ChatChannelType.Guild));
        // Ann and Ben share guild 7 and Eve is in 8. Each account also gets a region number of its
        // own, so a common region cannot be what lets Ben hear Ann.
        Sql("UPDATE accounts SET guild = iif(nickname = 'Eve', 8, 7), region = user");
        foreach (var listener in new[] { ann, ben, eve })
            await listener.Subscribe(ChatChannelType.Guild);
        // Ann sends three lines in a row, which the usual delay would turn down.
        Set("f_chat_send_delay_seconds_guest", "0");

        await ann.Say(ChatChannelType.Guild, "welcome");
        // Ben leaves the guild but stays subscribed, so the server has to check membership when it
        // delivers and not just when he joins.
        Sql("UPDATE accounts SET guild = 0 WHERE nickname = 'Ben'");
        Assert.Equal(PublishResult.Refused, await ben.Say(ChatChannelType.Guild, "still here"));
        await ann.Say(ChatChannelType.Guild, "secret");
        await ann.Say(Region, "public");

        // Lines arrive in order, so "public" coming right after "welcome" proves that "secret" was
        // held back.
        Assert.Equal(["welcome", "public"], [(await ben.Next()).Message, (await ben.Next()).Message]);
        Assert.Equal("public", (await eve.Next()).Message);
    }

    [Fact]
    public async Task A_silenced_player_reaches_nobody_and_a_game_master_is_marked()
    {
        await using var ann = await Join("Ann", Region);
        await using var ben = await Join("Ben", Region);
        Set("server_chat_silenced", "5, 1");
        Set("server_game_masters", "2");

        await ann.Say(Region, "buy gold");
        await ben.Say(Region, "behave");

        // Ann still hears herself, while Ben's first line is his own and the history holds only
        // that one.
        Assert.Equal("buy gold", (await ann.Next()).Message);
        Assert.True(await ben.Next() is { NickName: "[GM]Ben", IsOperator: true });
        Assert.Single((await ben.Subscribe(Region))!.Lines);
    }

    [Fact]
    public async Task Rivals_have_been_talking_unless_they_are_turned_off()
    {
        await using var ann = await Join("Ann", Region);
        Set("server_rivals", "1");

        var lines = (await ann.Subscribe(Region))!.Lines;

        Assert.InRange(lines.Length, 5, 7);
        Assert.Equal(lines.Length, lines.DistinctBy(line => line.Packet.Message).Count());
        Assert.All(lines, line => Assert.True(line is { IsTerm: true, Packet.ServerNum: 1 }));
        // Asking again must return the same talk, with room for one line that may have come in the
        // meantime.
        Assert.InRange((await ann.Subscribe(Region))!.Lines.Length - lines.Length, 0, 1);
        server.Clock.Now -= TimeSpan.FromDays(10); // it was ahead
        // After the jump a new talk is added to the old one: with 6 lines at first, 11 to 14 are
        // accepted.
        Assert.InRange((await ann.Subscribe(Region))!.Lines.Length - lines.Length, 5, 8);
        Set("server_rivals", "0");
        Assert.Empty((await ann.Subscribe(Region))!.Lines);
    }

    private async Task<Listener> Join(string name, ChatChannelType type)
    {
        var player = server.Player(name);
        // The nickname goes through the server's own request before the login, because lines carry
        // the name of the account and not the one in the packet.
        server.Ask(player, "account_nickname_change", new() { ["newNickname"] = name });
        player["action"] = ChatRules.LoginAction;
        var listener = await Listener.Connect(server, player);
        await listener.Subscribe(type);
        return listener;
    }

    private void Set(string key, string value) => server.Get<Config>().Set(key, value);

    private void Sql(string sql) =>
        server
            .Get<Database>()
            .Write(db =>
            {
                db.Script(sql);
                return 0;
            });

    /// <summary>Sending to it never ends.</summary>
    private sealed class StalledClient : IClientProxy
    {
        /// <summary>
        /// Ends only by cancellation, like a client that has stopped reading.
        /// </summary>
        public Task SendCoreAsync(string method, object?[] args, CancellationToken cancellationToken) =>
            Task.Delay(Timeout.Infinite, cancellationToken);
    }

    private sealed class Connection : HubCallerContext
    {
        private readonly CancellationTokenSource aborted = new();

        public override string ConnectionId => "";
        public override string? UserIdentifier => null;
        public override ClaimsPrincipal? User => null;
        public override IDictionary<object, object?> Items { get; } = new Dictionary<object, object?>();
        public override IFeatureCollection Features { get; } = new FeatureCollection();
        public override CancellationToken ConnectionAborted => aborted.Token;

        /// <summary>
        /// Only trips the token, which is how the test sees that the listener was cut off.
        /// </summary>
        public override void Abort() => aborted.Cancel();
    }

    private sealed class Listener(HubConnection hub) : IAsyncDisposable
    {
        /// <summary>
        /// Unbounded, so the hub callback can store a line without waiting even when the test reads
        /// late or not at all.
        /// </summary>
        private readonly Channel<ChatPacket> heard = Channel.CreateUnbounded<ChatPacket>();

        public static async Task<Listener> Connect(TestServer server, JsonObject login)
        {
            var hub = new HubConnectionBuilder()
                .WithUrl(
                    new Uri(server.Url, ChatRules.HubPath),
                    HttpTransportType.WebSockets,
                    options =>
                    {
                        // Goes straight to the socket, so a refused login shows up as a failed
                        // handshake, the WebSocketException that the login test expects.
                        options.SkipNegotiation = true;
                        options.Headers[ChatRules.LoginHeader] = new Envelope(server.Keys).SealRequest(login, "1.0.0");
                    }
                )
                .Build();
            var listener = new Listener(hub);
            // Registered before the start, so that no early line is lost.
            hub.On<ChatLine>(ChatRules.Received, line => listener.heard.Writer.TryWrite(line.Packet));
            await hub.StartAsync();
            return listener;
        }

        public Task<ChatHistory?> Subscribe(ChatChannelType type) =>
            hub.InvokeAsync<ChatHistory?>(ChatRules.Subscribe, type, 30);

        public Task<PublishResult> Publish(ChatChannelType type, ChatPacket packet) =>
            hub.InvokeAsync<PublishResult>(ChatRules.Publish, type, packet);

        /// <summary>
        /// The sender fields stay blank, since the server fills them in from the account.
        /// </summary>
        public Task<PublishResult> Say(ChatChannelType type, string text) => Publish(type, new(0, 0, "", text));

        /// <summary>
        /// The limit turns a line that never comes into a failed test instead of a hanging one.
        /// </summary>
        public Task<ChatPacket> Next() => heard.Reader.ReadAsync().AsTask().WaitAsync(TimeSpan.FromMinutes(2));

        public ValueTask DisposeAsync() => hub.DisposeAsync();
    }
}
