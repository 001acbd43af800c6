using Xunit;

namespace Game.Tests.MiniGames;

public sealed class RouletteTests
{
    [Theory]
    [InlineData(0, 1, true), InlineData(22.5f, 1, true), InlineData(67.5f, 1, false), InlineData(135, 5, false)]
    [InlineData(270, 2, true), InlineData(315, 50, false), InlineData(350, 1, true)]
    public void The_wheel_gives_the_segment_under_the_pointer(float angle, int multiplier, bool isNearMiss) =>
        Assert.Equal((multiplier, isNearMiss), (Roulette.SpinAt(angle).Multiplier, Roulette.SpinAt(angle).IsNearMiss));

    [Fact]
    public void The_wheel_runs_on_for_308_degrees_whatever_is_pressed()
    {
        var roulette = new Roulette(0);
        while (roulette.SpinsLeft == 5)
        {
            roulette.Stop();
            roulette.Step(0.001f);
        }
        Assert.Equal(308, roulette.Angle, tolerance: 0.5);
        Assert.Equal(50, roulette.Score);
    }
}
