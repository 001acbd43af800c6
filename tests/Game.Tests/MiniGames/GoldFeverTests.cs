/*
 * Checks the scoring of GoldFever on its model alone; FixedRandom hands out a chosen draw, so the
 * points of a tap can be worked out beforehand.
 */
using System.Numerics;
using Xunit;

namespace Game.Tests.MiniGames;

public sealed class GoldFeverTests
{
    [Theory, InlineData(0.2f, 1), InlineData(0.19f, 3), InlineData(0.02f, 90)]
    public void A_tap_on_the_ore_may_be_critical_or_a_jackpot(float draw, int points) =>
        Assert.Equal(points, new GoldFever(new FixedRandom(draw)).Tap(GoldFever.Center)!.Value.Points);

    [Fact]
    public void The_23rd_tap_starts_the_fever_and_the_25th_breaks_the_stone()
    {
        var game = new GoldFever(new FixedRandom(0.9f));
        Assert.Null(game.Tap(GoldFever.Center + new Vector2(1.51f, 0)));

        // Points are cut, not rounded: 2.15 × 9 = 19.35 gives 19, and 2.25 × 9 × 2 = 40.5 gives
        // 40. The 23rd tap begins the fever but is itself still paid without it.
        var hits = Enumerable.Range(0, 26).Select(_ => game.Tap(GoldFever.Center)!.Value).ToList();

        // The combo is 2.1, 2.15, 2.2 and 2.25; a fever counts nine times, silver twice.
        Assert.Equal([2, 19, 19, 40], hits[22..].Select(hit => hit.Points));
        Assert.Equal(24, hits.FindIndex(hit => hit.BrokeOre));
        game.Step(1);
        Assert.True(game.Combo > 2);
        game.Step(4);
        Assert.Equal((1f, false), (game.Combo, game.Fever.IsActive));
    }
}
