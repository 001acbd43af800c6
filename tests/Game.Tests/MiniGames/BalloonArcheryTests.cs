/*
 * Plays the balloon model without a screen, from a fixed seed so that each run is the same. PlayOn
 * steps the game and calls back on the way, which lets the tests pop balloons or add up time.
 */
using System.Numerics;
using Xunit;
using static Game.Tests.MiniGames.ModelSteps;

namespace Game.Tests.MiniGames;

public sealed class BalloonArcheryTests
{
    [Fact]
    public void A_balloon_pops_once_within_reach_and_bombs_stop_at_zero()
    {
        var game = new BalloonArchery(new Random(4));
        var worth = new Dictionary<BalloonArchery.Kind, int>
        {
            [BalloonArchery.Kind.Gold] = 5,
            [BalloonArchery.Kind.Bomb] = -3,
        };
        var (expected, count) = (0, 0);

        game.PlayOn(each: PopNewest);

        Assert.Equal(expected, game.Score);
        Assert.InRange(count, 51, 53); // 30 s at intervals from 0.8 to 0.4 s

        void PopNewest()
        {
            // Only the last balloon of the list is looked at, and it is skipped once popped, so
            // each one handled here is counted once.
            if (game.Balloons is not [.., { IsPopped: false } balloon])
                return;
            // The reach lies between 0.89 and 0.91. The miss has to come first, since a popped
            // balloon no longer answers even at its centre.
            Assert.Null(game.Tap(balloon.Position + new Vector2(0.91f, 0)));
            Assert.Same(balloon, game.Tap(balloon.Position + new Vector2(0.89f, 0)));
            Assert.Null(game.Tap(balloon.Position));
            // The floor applies at each pop, not at the end: 1, a bomb and a gold one give 0 + 5 =
            // 5, not 3.
            expected = Math.Max(0, expected + worth.GetValueOrDefault(balloon.Kind, 1));
            count++;
        }
    }

    [Fact]
    public void The_first_balloon_is_in_sight_for_over_seven_seconds()
    {
        var game = new BalloonArchery(new Random(4));
        game.Step(Frame);
        var first = game.Balloons[0];
        var seconds = 0f;

        game.PlayOn(each: () => seconds += Math.Abs(first.Position.Y) < 5 ? Frame : 0);

        // About 7.38 s. Time is added in whole frames, hence the tolerance.
        Assert.Equal(19.2f / 2.6f, seconds, tolerance: 0.05f);
    }

    [Fact]
    public void The_first_balloon_rises_over_the_counter_within_a_second()
    {
        const float counterTop = -4.1f;
        var game = new BalloonArchery(new Random(4));

        game.Step(Frame);
        Assert.True(game.Balloons[0].Position.Y < counterTop - 0.75f);
        game.Step(1);
        Assert.True(game.Balloons[0].Position.Y > counterTop);
    }
}
