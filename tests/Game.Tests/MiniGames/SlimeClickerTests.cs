using System.Numerics;
using Xunit;

namespace Game.Tests.MiniGames;

public sealed class SlimeClickerTests
{
    [Theory, InlineData(40, 40, 1, 0), InlineData(70, 100, 1, 0.5f), InlineData(182, 410, 3, 1)]
    public void A_tap_scores_by_the_stage_that_the_slime_had(int taps, int score, int stage, float growth)
    {
        var game = new SlimeClicker();
        Assert.False(game.Tap(SlimeClicker.Center + new Vector2(0, 1.2f)));
        for (var i = 0; i < taps; i++)
            game.Tap(SlimeClicker.Center);
        Assert.Equal(((double)score, stage, growth), (game.Score, game.Stage, game.Growth));
    }
}
