/*
 * Checks how a conquest battle is settled for the various ways it can end. Play, from the base
 * class, starts the battle and brings about the given ending; the tests then compare whether the
 * node is cleared, what was paid and which popup is open.
 */
using Game.Battle;
using Game.Tests.Battle;
using Xunit;

namespace Game.Tests;

public sealed class ConquestEndingsTests : EndingsTestBase
{
    [Theory]
    [InlineData(Ending.Win, true)]
    [InlineData(Ending.NewDay, true)]
    [InlineData(Ending.WinAndLeave, true)]
    [InlineData(Ending.WinAndClose, true)]
    [InlineData(Ending.Clock, false)]
    [InlineData(Ending.CastleFalls, false)]
    [InlineData(Ending.GiveUp, false)]
    [InlineData(Ending.GameClosed, false)]
    public void A_node_is_cleared_and_paid_when_its_castle_falls(Ending ending, bool isWon)
    {
        // Only the difference is compared, so diamonds from before the battle do not count.
        var diamonds = Data.diaAccConquest.Value;

        Play(() => ConquestBattle.Start(Conquest.Nodes[20]), ending);

        Assert.Equal((isWon, isWon ? 200 : 0), (Conquest.Nodes[20].IsCleared, Data.diaAccConquest.Value - diamonds));
        // The map comes back after wins and losses alike, except when the game itself was closed.
        var isOpen = ending is not (Ending.GameClosed or Ending.WinAndClose);
        Assert.Equal(isOpen, PopupManager.Instance.GetCurrentPopup()?.Name == "ConquestPopup");
    }

    [Theory, InlineData(true), InlineData(false)]
    public void The_castle_that_falls_first_loses_also_within_one_frame(bool isWon)
    {
        ConquestBattle.Start(Conquest.Nodes[20]);
        Game.Until(() => Monsters.Living.Exists(enemy => enemy is ConquestMonsterCastle), limit: 30);
        // Both castles fall in the same frame, so the order alone decides: the enemy's first means
        // a win.
        FallTogether(enemyFirst: isWon);
        Assert.Equal(isWon, Conquest.Nodes[20].IsCleared);
    }

    /// <summary>One that burns on when the fight is lost counts as a kill of the stage.</summary>
    [Fact]
    public void Late_defenders_have_numbers_under_which_kills_are_counted()
    {
        ConquestBattle.Start(Conquest.Nodes[^1]);
        // More than five living enemies means that defenders beyond the first group have arrived.
        Game.Until(() => Monsters.Living.Count > 5, limit: 30);
        Assert.All(Monsters.Living, enemy => Assert.InRange(enemy.monsterEntity.monsterNumber, 0, 49));
    }
}
