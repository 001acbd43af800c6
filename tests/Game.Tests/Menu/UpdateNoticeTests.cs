/*
 * Sets the newest version in the server's config, has the client check for it, and expects the
 * update button to show for 10001, lead to the store once confirmed, and vanish for 10000.
 */
using Engine;
using Game.Tests.Social;
using GameServer;
using Xunit;

namespace Game.Tests.Menu;

public sealed class UpdateNoticeTests : OnlineTestBase
{
    [Fact]
    public void A_newer_game_is_offered_beside_the_profile_until_the_operator_withdraws_it()
    {
        const string store = "https://store.example";
        WebPages.SetAddress("urlGooglePlay", store);
        Offer("10001");
        Assert.True(Find<Box>("updateButton").Object.Active);
        Press("updateButton");
        Press("answers/ok");
        Assert.Contains($"url {store}", ((FakeDevice)Game.App.Device).Asked);

        Offer("10000");
        Assert.False(Find<Box>("updateButton").Object.Active);
    }

    private void Offer(string version)
    {
        Server.Server.Get<Config>().Set("server_newest_game", version);
        // Runs the check now, and the wait after it gives the answer time to reach the screen.
        Client.game_main_check_all_doing(QVGameSetting.GMCK_JUST_DOING);
        Game.Seconds(0.3f);
    }
}
