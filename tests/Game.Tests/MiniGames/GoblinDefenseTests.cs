/*
 * Steps the defence in small time slices, once without a shot and once shooting whoever comes
 * first.
 */
using Xunit;

namespace Game.Tests.MiniGames;

public sealed class GoblinDefenseTests
{
    private readonly GoblinDefense game = new(new Random(1));

    [Fact]
    public void The_third_goblin_over_the_line_ends_the_game_at_once()
    {
        var crossed = 0;
        game.Crossed.Add(_ => crossed++);

        while (!game.IsOver)
            game.Step(0.02f);

        // With three lives, the third crossing must end the game while there is still time on the
        // clock.
        Assert.Equal((3, 0, 0), (crossed, game.Lives, game.Score));
        Assert.InRange(game.SecondsLeft, 15, 23);
    }

    [Theory, InlineData("club", 1, 1), InlineData("sling", 1, 2), InlineData("shield", 2, 3)]
    public void Each_kind_takes_its_hits_and_gives_its_points_once(string figure, int hits, int points)
    {
        var checkedCount = 0;
        while (!game.IsOver)
        {
            game.Step(0.02f);
            if (game.Walkers.FirstOrDefault(walker => !walker.IsDead) is not { } next)
                continue;
            var before = game.Score;
            var shots = 0;
            // Shoot returns null once the walker is dead, so the count is the hits it took.
            while (game.Shoot(next.Center) != null)
                shots++;
            // Other kinds are shot as well before they are skipped, or they would cross the line
            // and cost lives.
            if (next.Kind.Figure != figure)
                continue;
            checkedCount++;
            Assert.Equal((hits, points), (shots, game.Score - before));
        }

        Assert.True(checkedCount > 0);
        Assert.Equal(3, game.Lives);
    }
}
