/*
 * Checks what the game does when its server can't be reached, is closed or refuses it, and that
 * progress gets through once the server is back. Outages come about in two ways: testServer.Close
 * and Open take the real server away and bring it back, while Gateway sits in a second game's HTTP
 * handler and answers in the server's place. The tests then look at the messages on screen, the
 * time scale and the gold that the server has stored.
 */
using System.Net;
using System.Text.Json.Nodes;
using Engine;
using GameServer;
using Protocol;
using Xunit;

namespace Game.Tests.Server;

/// <summary>The server is away, closed, or says no.</summary>
public sealed class OutageTests : IDisposable
{
    private readonly TestServer testServer = new();
    private readonly TestGame game;
    private readonly QVServerAction client;

    public OutageTests()
    {
        game = testServer.Play();
        client = TestServer.LogIn(game);
    }

    /// <summary>
    /// Reads the server's copy and not the game's own data, so a match proves that a save arrived.
    /// </summary>
    private decimal SavedGold => testServer.Saved(client.UID_GS, "device", data => data.gold.Value);

    public void Dispose()
    {
        game.Dispose();
        testServer.Dispose();
    }

    [Fact]
    public void The_game_goes_on_without_its_server_and_the_next_connection_saves()
    {
        testServer.Close();
        DB_PlayerGameData.Ins.gold.Value = 12;
        client.account_cloud_save_doing(QVGameSetting.GMCK_DO_TOUCH, true);
        game.Seconds(500); // several checks in vain
        Assert.Contains(Steps.Messages(), text => text.Contains("stays on this device"));
        // The time scale of 1 shows that play isn't paused, and the equal counts show that no
        // message is there twice, however many checks failed.
        Assert.Equal((1, Steps.Messages().Distinct().Count()), (Time.Scale, Steps.Messages().Length));

        testServer.Open();
        // No save is asked for here: the game has to send the waiting progress by itself.
        game.Seconds(200);

        Assert.Equal(12, SavedGold);
    }

    [Theory]
    [InlineData("SERVER_ERROR")]
    [InlineData("SERVER_CONNECT_FAIL")]
    [InlineData("<html>Bad gateway</html>")]
    public void A_failing_gateway_only_delays_the_login(string words)
    {
        // Each request lowers the counter before the parity test. From 5 it becomes 4, 3, 2, 1, 0,
        // so requests 1, 3 and 5 fail and 2 and 4 pass; from the sixth on all pass. The last
        // assert thus demands at least six requests.
        var left = 5;
        using var late = testServer.Play(
            "late",
            address => address.CreateHandler = () => new Gateway(() => left-- > 0 && left % 2 == 0 ? words : null)
        );
        _ = late.App;

        late.Until(() => QVServerAction.Ins.bLogined, 300);

        Assert.True(left < 0);
    }

    [Fact]
    public void A_proxy_whose_server_is_away_is_like_no_server()
    {
        // The login has to pass before the proxy starts to fail. The empty body comes with status
        // 502 and must give the transport message.
        var isAway = false;
        using var proxied = testServer.Play(
            "proxied",
            address => address.CreateHandler = () => new Gateway(() => isAway ? "" : null, HttpStatusCode.BadGateway)
        );
        var away = TestServer.LogIn(proxied);
        isAway = true;

        away.account_cloud_save_doing(QVGameSetting.CLOUD_SAVE_AT_SETTING_POPUP, true);
        proxied.Until(() => !away.isCloudSavingNow);

        Assert.Equal([Texts.Get("TransportError")], Steps.Messages());
    }

    [Fact]
    public void The_title_says_once_that_the_server_is_away_and_not_when_it_is_back()
    {
        var isAway = true;
        using var title = testServer.Play(
            "title",
            address => address.CreateHandler = () => new Gateway(() => isAway ? "SERVER_ERROR" : null)
        );
        // Several attempts fail in this time, yet the message may show only once. It must also be
        // gone when the first setup has succeeded.
        title.Seconds(70); // all quick attempts
        Assert.Equal([Texts.Get("MESSAGE_SERVER_CONNECT_FAIL_NETWORK_NOT_GOOD")], Steps.Messages());

        isAway = false;
        title.Until(() => QVServerAction.Ins.isCompleteFirstSetting, 70);

        Assert.Empty(Steps.Messages());
    }

    [Fact]
    public void A_game_with_the_keys_of_another_server_says_so()
    {
        using var other = new TestServer();
        // The visitor has the address of one server and the keys of the other, so the two sides
        // can't read each other.
        using var visitor = other.Play(configure: address =>
            address.Endpoint = Task.FromResult(new ServerEndpoint(testServer.Server.Url, other.Server.Keys))
        );

        visitor.Seconds(1);

        Assert.Equal([Texts.Get("ServerKeysNeeded")], Steps.Messages());
    }

    [Theory]
    [InlineData(QVGameSetting.CLOUD_SAVE_AND_QUIT)]
    [InlineData(QVGameSetting.CLOUD_SAVE_CHANGE_DEVICE)]
    public void Save_and_quit_quits_only_when_the_server_has_it(int reason)
    {
        // With the server gone the save ends in failure, and the game must go on at normal speed
        // instead of quitting with unsaved progress. The second half repeats the call with the
        // server open.
        testServer.Close();
        client.account_cloud_save_doing(reason, true);
        game.Until(() => !client.isCloudSavingNow);
        Assert.Equal((false, 1), (game.App.IsQuitting, Time.Scale));

        testServer.Open();
        DB_PlayerGameData.Ins.gold.Value = 5;
        client.account_cloud_save_doing(reason, true);
        game.Until(() => game.App.IsQuitting);
        Assert.Equal(5, SavedGold);
    }

    [Fact]
    public void Whoever_needs_a_save_learns_whether_it_arrived()
    {
        testServer.Close();
        DB_PlayerGameData.Ins.gold.Value = 3;
        // Another save has already been started when Save asks for its own, and the caller must
        // still learn its true result.
        client.account_cloud_save_doing(QVGameSetting.GMCK_DO_TOUCH, true);
        Assert.False(Save(game, client));

        testServer.Open();
        Assert.True(Save(game, client));
        Assert.Equal(3, SavedGold);
    }

    [Fact]
    public void A_save_that_the_server_wants_again_has_not_arrived()
    {
        // RESULT alone doesn't settle it: with this message, even TRUE must be reported as not
        // arrived.
        var again = new JsonObject { ["RESULT"] = "TRUE", ["MESSAGE"] = "account_cloud_save_success_2" };
        // The lambda captures the variable, so a new value applies from the next request on. It
        // starts as null to let the login through.
        string? words = null;
        using var other = testServer.Play("other", address => address.CreateHandler = () => new Gateway(() => words));
        var otherClient = TestServer.LogIn(other);

        words = new Envelope(testServer.Server.Keys).SealReply([again]);
        Assert.False(Save(other, otherClient));

        words = null;
        Assert.True(Save(other, otherClient));
    }

    [Fact]
    public void A_server_with_too_many_requests_gets_them_again()
    {
        var busy = new Envelope(testServer.Server.Keys).SealReply([new JsonObject { ["RESULT"] = "SE" }]);
        // Requests during the login push this below zero and pass. Set to 3 afterwards, it turns
        // away three requests and lets the fourth through, so Save succeeds only if the client
        // tries again.
        var left = 0;
        using var other = testServer.Play(
            "other",
            address => address.CreateHandler = () => new Gateway(() => left-- > 0 ? busy : null)
        );
        var otherClient = TestServer.LogIn(other);

        left = 3;

        Assert.True(Save(other, otherClient));
    }

    [Fact]
    public void Maintenance_takes_the_last_progress_and_says_for_how_long()
    {
        // From noon to 13:02:05 is the 01:02:05 that the message must end with.
        testServer.Server.Get<Config>().Set("server_closed_until", "2026-01-05 13:02:05"); // it's noon in Korea
        DB_PlayerGameData.Ins.gold.Value = 9;

        client.game_main_check_all_doing(QVGameSetting.GMCK_DO_TOUCH);
        // The order of the waits matters: the client first drops its login, and the save must then
        // be over before the stored gold is compared.
        game.Until(() => !client.bLogined);
        game.Until(() => !client.isCloudSavingNow);

        Assert.EndsWith("● 01:02:05", Steps.Messages()[^1]);
        Assert.InRange(Time.Scale, 0, 0.001f);
        testServer.Server.Get<Config>().Set("server_closed_until", "");
        Assert.Equal(9, SavedGold);
    }

    [Fact]
    public void An_old_game_is_sent_to_the_store()
    {
        // Asks for a higher version than this game has; confirming the message must quit the game.
        testServer.Server.Get<Config>().Set("server_least_game", "20000");

        client.game_main_check_all_doing(QVGameSetting.GMCK_DO_TOUCH);
        game.Frames(3);
        game.Tap("answers/ok");

        Assert.True(game.App.IsQuitting);
    }

    /// <summary>
    /// Runs a save and turns its result into a plain return value. Null means that it hasn't
    /// finished, which lets the wait tell a pending save from one that returned false.
    /// </summary>
    private static bool Save(TestGame game, QVServerAction client)
    {
        bool? result = null;
        client.Run(async ct => result = await client.SaveToServer(QVGameSetting.CLOUD_SAVE_LUCKYBOX_RESULT, ct));
        game.Until(() => result != null, 60);
        return result!.Value;
    }

    /// <summary>Answers in place of the server when it has something to say.</summary>
    private sealed class Gateway(Func<string?> words, HttpStatusCode status = HttpStatusCode.OK)
        : DelegatingHandler(new SocketsHttpHandler())
    {
        /// <summary>
        /// Asks for words once per request, which is why the tests can count requests in that
        /// callback. Only null goes on to the real server; an empty string is an answer too.
        /// </summary>
        protected override async Task<HttpResponseMessage> SendAsync(
            HttpRequestMessage request,
            CancellationToken cancellationToken
        ) =>
            words() is { } text
                ? new HttpResponseMessage(status) { Content = new StringContent(text) }
                : await base.SendAsync(request, cancellationToken);
    }
}
