/*
 * Checks the peg shooter in two ways: through the real screen for how presses are handled, and on
 * the bare model for score, popping order and arrows.
 */
using System.Numerics;
using Engine;
using Xunit;

namespace Game.Tests.MiniGames;

public sealed class GoblinPegsTests
{
    [Fact]
    public void A_press_that_began_during_a_shot_does_not_fire_the_next()
    {
        using var game = new TestGame(Players.Midway);
        var player = new GoblinPegsPlayer();
        player.Open(game);
        player.Start();
        var pegs = (GoblinPegs)player.Screen.Current;
        var target = player.Screen.Field.World.ToScreen(pegs.Pegs[0].Position);
        game.Tap(target);

        // The finger goes down while the first arrow flies and is lifted only when aiming is
        // possible again. The arrows are counted in between, because the first shot may have won
        // one back.
        game.Press(target);
        game.Until(() => pegs.CanAim, limit: 30);
        var left = pegs.ArrowsLeft;
        game.Lift(target);
        game.Frames(2);

        Assert.Equal((true, left), (pegs.CanAim, pegs.ArrowsLeft));
    }

    [Theory, InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void Pegs_score_by_combo_and_pop_in_the_order_of_their_hits(int seed)
    {
        var game = new GoblinPegs(new Random(seed));
        var (hits, pops) = (new List<GoblinPegs.Peg>(), new List<GoblinPegs.Peg>());
        var (expected, shots, catches) = (0, 0, 0);
        game.Hit.Add(hit =>
        {
            hits.Add(hit.Peg);
            // The combo counts hits that have not popped yet: the fifth plain peg pays 100 * (5 /
            // 5 + 1) = 200.
            expected += (hit.Peg.IsGoblin ? 300 : 100) * ((hits.Count - pops.Count) / 5 + 1);
        });
        game.Popped.Add(pops.Add);
        game.Caught.Add(() => catches++);
        Assert.Equal((30, 10), (game.Pegs.Count, game.Pegs.Count(peg => peg.IsGoblin)));
        Assert.False(game.Fire(GoblinPegs.Shooter + new Vector2(0.09f, 0)));

        // Fire is called only when CanAim holds, and shots grows only if the arrow was really
        // fired.
        game.PlayOn(each: () => shots += game.CanAim && game.Fire(game.Pegs[0].Position) ? 1 : 0);

        Assert.Equal(hits, pops);
        Assert.Equal(expected + (hits.Count(peg => peg.IsGoblin) == 10 ? 5000 : 0), game.Score);
        Assert.Equal(8 - shots + catches, game.ArrowsLeft);
        Assert.True(game.IsCleared || game.ArrowsLeft == 0);
    }
}
