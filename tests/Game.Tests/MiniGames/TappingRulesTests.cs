using System.Numerics;
using Xunit;

namespace Game.Tests.MiniGames;

/// <summary>The rules of Gold Fever, Gold Golem Raid, Slime Clicker and Bird Flight.</summary>
public sealed class TappingRulesTests
{
    [Theory, InlineData(0.2f, 1), InlineData(0.19f, 3), InlineData(0.02f, 90)]
    public void A_tap_on_the_ore_may_be_critical_or_a_jackpot(float draw, int points) =>
        Assert.Equal(points, new GoldFever(new FixedRandom(draw)).Tap(GoldFever.Center)!.Value.Points);

    [Fact]
    public void The_23rd_tap_starts_the_fever_and_the_25th_breaks_the_stone()
    {
        var game = new GoldFever(new FixedRandom(0.9f));
        Assert.Null(game.Tap(GoldFever.Center + new Vector2(1.51f, 0)));

        var hits = Enumerable.Range(0, 26).Select(_ => game.Tap(GoldFever.Center)!.Value).ToList();

        // The combo is 2.1, 2.15, 2.2 and 2.25; a fever counts nine times, silver twice.
        Assert.Equal([2, 19, 19, 40], hits[22..].Select(hit => hit.Points));
        Assert.Equal(24, hits.FindIndex(hit => hit.BrokeOre));
        game.Step(1);
        Assert.True(game.Combo > 2);
        game.Step(4);
        Assert.Equal((1f, false), (game.Combo, game.Fever.IsActive));
    }

    [Fact]
    public void Perfect_hits_build_combo_and_rage_and_break_the_golem_in_fifty()
    {
        var game = new GoldGolemRaid();
        Assert.Equal(new GoldGolemRaid.Hit(10, false, false, false), game.Strike());
        game.Step(0.5f / 2.4f);

        var hits = Enumerable.Range(0, 80).Select(_ => game.Strike()).ToList();

        Assert.Equal([60, 90, 120, 150, 150, 150, 150, 150, 150, 300, 300, 300, 600], hits[..13].Select(h => h.Points));
        Assert.Equal([11, 27, 49], hits.Index().Where(each => each.Item.BrokePart).Select(each => each.Index));
        Assert.Equal(1200, hits[^1].Points);
        game.Step(0.05f);
        Assert.Equal(158.4, game.Cursor, tolerance: 0.01);
    }

    [Theory, InlineData(40, 40, 1, 0), InlineData(70, 100, 1, 0.5f), InlineData(182, 410, 3, 1)]
    public void A_tap_scores_by_the_stage_that_the_slime_had(int taps, int score, int stage, float growth)
    {
        var game = new SlimeClicker();
        Assert.False(game.Tap(SlimeClicker.Center + new Vector2(0, 1.2f)));
        for (var i = 0; i < taps; i++)
            game.Tap(SlimeClicker.Center);
        Assert.Equal(((double)score, stage, growth), (game.Score, game.Stage, game.Growth));
    }

    [Theory, InlineData(0.5f, 1), InlineData(0.99f, 0)]
    public void A_bird_at_middle_height_passes_a_middle_gap_and_hits_a_high_one(float draw, int score)
    {
        var game = new BirdFlight(new FixedRandom(draw));
        for (var frame = 0; frame < 6 * 60; frame++)
        {
            if (game.Height < -0.4f)
                game.Flap();
            game.Step(1 / 60f);
        }
        Assert.Equal(((double)score, score == 0), (game.Score, game.IsHit));
        Assert.Equal(score > 0, game.Flap());
    }

    [Fact]
    public void A_long_frame_moves_the_bird_only_a_twentieth_of_a_second()
    {
        var game = new BirdFlight(new FixedRandom(0));
        game.Step(0.3f);
        Assert.Equal(0.2125, game.Height, tolerance: 0.0001);
    }
}
