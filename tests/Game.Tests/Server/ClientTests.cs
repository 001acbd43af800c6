/*
 * Checks how the client guards its traffic with a test server: saving when the window loses focus,
 * polling on return, and refusing a request while another is open. Each test starts with a game
 * that is already logged in.
 */
using Engine;
using GameServer;
using Xunit;

namespace Game.Tests.Server;

public sealed class ClientTests : IDisposable
{
    private readonly TestServer testServer = new();
    private readonly TestGame game;
    private readonly QVServerAction client;

    public ClientTests()
    {
        game = testServer.Play();
        client = TestServer.LogIn(game);
    }

    public void Dispose()
    {
        game.Dispose();
        testServer.Dispose();
    }

    [Fact]
    public void Losing_focus_saves_once_and_resuming_polls_the_server()
    {
        var saves = DB_Pref.GetPref("saveVer", 0);
        game.App.RunInBackground = false;
        // Losing focus and becoming hidden arrive as two events but may raise the save version by
        // only one.
        game.App.SetFocus(false);
        game.App.SetVisible(false);
        testServer.Clock.Now += TimeSpan.FromHours(2);
        game.App.SetVisible(true);
        game.App.SetFocus(true);
        game.Seconds(2);

        Assert.Equal(saves + 1, DB_Pref.GetPref("saveVer", 0));
        Assert.Equal(
            testServer.Server.Get<GameServer.Calendar>().Epoch,
            testServer.Server.Get<Database>().Read(db => Account.Find(db, client.UN))!.LastSeen
        );
    }

    [Fact]
    public void A_second_request_is_refused_while_the_client_is_busy()
    {
        // IsConnection also takes the connection when it is free, so the same call answers false,
        // then true.
        Assert.False(client.IsConnection());
        Assert.True(client.IsConnection());

        client.EndServerConnection();
        // After the end the client stays busy a little longer: still at 0.2 seconds, no more at
        // 0.4.
        game.Seconds(0.2f);
        Assert.True(client.IsConnection());
        game.Seconds(0.2f);
        Assert.False(client.IsConnection());

        game.Seconds(QVGameSetting.Ins.i_max_server_connection_sec + 2); // nobody ends it
        Assert.Contains(Steps.Messages(), text => text.Contains("server timeout"));
        Assert.False(client.IsConnection());
    }
}
