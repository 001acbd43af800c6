using Xunit;

namespace Game.Tests.MiniGames;

public sealed class RocketCrashTests
{
    [Theory, InlineData(0, 1), InlineData(0.03f, 1), InlineData(0.515f, 2), InlineData(0.903f, 10)]
    public void A_rocket_bursts_at_its_point_pays_nothing_and_stays_in_view(float draw, float point)
    {
        var flight = new RocketCrash(draw);
        while (flight.IsFlying)
            flight.Step(0.001f);

        flight.CashOut();
        flight.Step(1.29f);
        Assert.False(flight.IsOver);
        flight.Step(0.02f);

        Assert.Equal(point, flight.Multiplier, tolerance: 0.01);
        Assert.Equal((true, 0), (flight.IsOver, flight.Score));
    }

    [Fact]
    public void The_best_flight_cashes_out_by_itself_at_a_hundred()
    {
        var flight = new RocketCrash(1);

        flight.Step(11.5f);
        Assert.True(flight.IsFlying);
        flight.Step(0.1f);

        Assert.Equal((true, 100), (flight.IsOver, flight.Score));
    }
}
