/*
 * Checks the wave sizes of the chain bomb game and, on seeded games stepped until no blast is
 * left, that one bomb settles the round.
 */
using Xunit;
using static Game.Tests.MiniGames.ModelSteps;

namespace Game.Tests.MiniGames;

public sealed class GoblinBlastTests
{
    [Theory]
    [InlineData(1, 18, 6), InlineData(2, 22, 9), InlineData(4, 30, 16), InlineData(7, 42, 31)]
    [InlineData(8, 46, 37), InlineData(9, 46, 40), InlineData(10, 46, 42), InlineData(30, 46, 42)]
    public void Waves_grow_to_a_limit(int round, int goblins, int target) =>
        Assert.Equal((goblins, target), GoblinBlast.WaveOf(round));

    [Theory, InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void One_bomb_scores_its_chain_and_decides_the_round(int seed)
    {
        var blast = new GoblinBlast(new Random(seed));

        // The first goblin's own place makes sure that the bomb hits something.
        Assert.True(blast.DropBomb(blast.Goblins[0].Position));
        Assert.False(blast.DropBomb(blast.Goblins[1].Position));
        while (blast.Blasts.Count > 0)
            blast.Step(Frame);

        Assert.Equal(50 * blast.Chain * (blast.Chain + 1), blast.Score);
        // Round 1 wants 6 of its 18 goblins, so a chain of 5 ends the game.
        Assert.Equal(blast.Chain < 6 ? (true, 1) : (false, 2), (blast.IsOver, blast.Round));
    }
}
