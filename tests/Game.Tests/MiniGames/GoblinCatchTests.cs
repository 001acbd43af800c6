/*
 * Checks reach, single scoring and the floor of zero when targets in holes are tapped, with a
 * fixed draw choosing the target.
 */
using System.Numerics;
using Xunit;
using static Game.Tests.MiniGames.ModelSteps;

namespace Game.Tests.MiniGames;

public sealed class GoblinCatchTests
{
    [Theory, InlineData(0.1f, 0), InlineData(0.2f, 5), InlineData(0.3f, 1)]
    public void A_target_scores_once_and_a_bomb_never_below_zero(float draw, int score)
    {
        var goblins = new GoblinCatch(new FixedRandom(draw));
        goblins.Step(Frame);
        var at = goblins.Holes.Single(hole => hole.Target != GoblinCatch.Target.None).Center;

        Assert.Null(goblins.Tap(at + new Vector2(1.2f, 0)));
        Assert.NotNull(goblins.Tap(at + new Vector2(1.1f, 0)));
        // The target is used up, so even a tap on its centre finds nothing.
        Assert.Null(goblins.Tap(at));
        Assert.Equal(score, goblins.Score);
    }
}
