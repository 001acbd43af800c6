/*
 * Checks that the mine's diamonds and a running upgrade go by the server's clock while no game
 * runs. One TestServer outlives two games: the first sets up the mine and is disposed, the clock
 * is moved, and the second logs in and reads the result.
 */
using Engine;
using Game.Tests.Server;
using Xunit;

namespace Game.Tests.Territory;

public sealed class TerritoryClockTests
{
    private const int Year = 365 * 24;

    // The mine has dug for an hour, and its upgrade of five hours has just begun.
    [Theory]
    [InlineData(2, 180, 3), InlineData(6, 240, 0), InlineData(30 * Year, 240, 0)]
    [InlineData(-3, 60, 5), InlineData(-10 * Year, 60, 5)]
    public void Upgrades_and_the_mine_go_on_while_the_game_is_closed_and_lose_nothing_to_the_clock(
        int hoursAway,
        int diamonds,
        int hoursLeft
    )
    {
        using var server = new TestServer();
        using (Enter(server))
        {
            var data = DB_PlayerGameData.Ins;
            (data.mineRank.Value, data.goblinSlave.Value, data.nowQuestNum.Value) = (3, 4, 266);
            // An hour and 30 seconds ago, which makes 60 diamonds. Two hours away bring 180, six
            // stop at the limit of 240, and a clock set back leaves 60 and the full five hours.
            data.lastMineClaimTimeUtc.Value = QVTime.Ins.GetServerEpochTime() - 3630;
            Assert.True(Mine.Building.StartUpgrade());
        }

        server.Clock.Now += TimeSpan.FromHours(hoursAway);
        using var game = Enter(server);

        Assert.Equal(diamonds, Mine.AccumulatedDiamonds);
        Assert.Equal(hoursLeft, Mine.Building.RemainingSeconds / 3600.0, 0.01);
        var badge = RedDotManager.Instance.GetNode(RedDotKey.TERRITORY_CENTRAL_MINE_MANAGE_BUTTON);
        Assert.Equal(hoursLeft == 0, badge.IsActive);
        game.Open(Mine.Building.Popup);
        Assert.Equal(hoursLeft == 0 ? BuildingRank.A : BuildingRank.B, Mine.Building.Rank);
    }

    private static TestGame Enter(TestServer server)
    {
        var game = server.Play(scene: "Battle");
        TestServer.LogIn(game);
        game.Seconds(1);
        return game;
    }
}
