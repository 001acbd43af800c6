/*
 * Runs the chase with a fixed draw, so that the rock's height is known, and times the jumps by the
 * distance covered, which is also the score.
 */
using Xunit;
using static Game.Tests.MiniGames.ModelSteps;

namespace Game.Tests.MiniGames;

public sealed class GoblinChaseTests
{
    [Theory, InlineData(0.9f, 1, false), InlineData(0.1f, 1, true), InlineData(0.1f, 2, false)]
    public void A_tall_rock_needs_the_jump_in_the_air(float draw, int jumps, bool crashes)
    {
        var chase = new GoblinChase(new FixedRandom(draw));
        // The run stops at 22 so that a hero who clears the rock does not go on to later ones.
        while (chase is { IsOver: false, Score: < 22 })
        {
            if (chase.Jumps < jumps && chase.Score > 16.2f + chase.Jumps * 1.6f)
                chase.Jump();
            chase.Step(Frame);
        }
        Assert.Equal(crashes, chase.IsOver);
        // Points are tenths of the score: 21.93 gives 219.
        Assert.Equal(Math.Round(chase.Score * 10), chase.Points);
    }

    [Theory, InlineData(1, 16.2f, 0), InlineData(2, 12.8f, 2)]
    public void A_hero_who_crashes_in_a_jump_ends_before_the_rock_or_on_it(int jumps, float from, float height)
    {
        var chase = new GoblinChase(new FixedRandom(0.1f));
        while (!chase.IsOver)
        {
            if (chase.Jumps < jumps && chase.Score > from + chase.Jumps * 1.6f)
                chase.Jump();
            chase.Step(Frame);
        }
        Assert.True(chase.Hero.Y > 1);
        Assert.Equal(height, chase.RestingHeight);
    }
}
