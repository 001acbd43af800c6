using Game.Battle;
using Game.Tests.Battle;
using Xunit;

namespace Game.Tests;

public sealed class ConquestEndingsTests : EndingsTestBase
{
    [Theory]
    [InlineData(Ending.Win, false, true)]
    [InlineData(Ending.NewDay, false, true)]
    [InlineData(Ending.Clock, false, false)]
    [InlineData(Ending.CastleFalls, false, false)]
    [InlineData(Ending.GiveUp, false, false)]
    [InlineData(Ending.GameClosed, false, false)]
    [InlineData(Ending.GiveUp, true, true)]
    [InlineData(Ending.GameClosed, true, true)]
    public void A_node_is_cleared_and_paid_when_its_castle_falls(Ending ending, bool killsFirst, bool isWon)
    {
        var diamonds = Data.diaAccConquest.Value;

        Play(() => ConquestBattle.Start(Conquest.Nodes[20]), ending, killsFirst);

        Assert.Equal((isWon, isWon ? 200 : 0), (Conquest.Nodes[20].IsCleared, Data.diaAccConquest.Value - diamonds));
        Assert.Equal(ending != Ending.GameClosed, PopupManager.Instance.GetCurrentPopup()?.Name == "ConquestPopup");
    }

    /// <summary>One that burns on when the fight is lost counts as a kill of the stage.</summary>
    [Fact]
    public void Late_defenders_have_numbers_under_which_kills_are_counted()
    {
        ConquestBattle.Start(Conquest.Nodes[^1]);
        Game.Until(() => Monsters.Living.Count > 5, limit: 30);
        Assert.All(Monsters.Living, enemy => Assert.InRange(enemy.monsterEntity.monsterNumber, 0, 49));
    }
}
