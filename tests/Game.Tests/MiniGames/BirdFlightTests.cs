/*
 * Flies the bird model with fixed draws in place of chance, so that the height of the gaps is
 * known. The tests check scoring and hits, and that the motion does not depend on the frame
 * length.
 */
using Xunit;

namespace Game.Tests.MiniGames;

public sealed class BirdFlightTests
{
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
        // After a hit, Flap must refuse with false.
        Assert.Equal(score > 0, game.Flap());
    }

    [Fact]
    public void A_long_frame_moves_the_bird_as_far_as_many_short_ones()
    {
        var (slow, smooth) = (new BirdFlight(new FixedRandom(0)), new BirdFlight(new FixedRandom(0)));
        // Both fall for 0.3 s. Under a constant pull g, one plain step would fall 0.09 g but 18
        // short ones only 0.0475 g, so long frames need care.
        slow.Play(0.3f);
        for (var frame = 0; frame < 18; frame++)
            smooth.Play(1 / 60f);
        Assert.Equal(smooth.Height, slow.Height, tolerance: 0.0001f);
    }
}
