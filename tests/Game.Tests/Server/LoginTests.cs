using Xunit;

namespace Game.Tests.Server;

public class LoginTests
{
    [Fact]
    public void AGuestPlaysOfflineAndTheProgressComesAlongToTheFirstServer()
    {
        using var town = new Town();
        using var game = town.Play();
        DB_PlayerGameData.Ins.gold.Value = 77;

        game.Until(() => QVServerAction.Ins.bLogined);

        Assert.Equal(77, DB_PlayerGameData.Ins.gold.Value);
        Assert.True(QVServerAction.Ins.iServerRegion > 0);
        Assert.StartsWith("", QVServerAction.Ins.NICKNAME_IN_GAME);
    }
}
