using System.Numerics;
using Xunit;

namespace Game.Tests.MiniGames;

public sealed class SmashDistanceTests
{
    [Theory, InlineData(0, 3.75f), InlineData(94.9f, 23.725f), InlineData(95, 27.3125f), InlineData(100, 28.75f)]
    public void The_power_sets_the_launch_speed(float power, float speed) =>
        Assert.Equal(speed, SmashDistance.LaunchSpeed(power), tolerance: 0.001f);

    [Fact]
    public void The_gauges_turn_back_and_a_flight_scores_its_distance_and_bonuses()
    {
        var game = new SmashDistance(new Random(5));
        var kicks = 0;
        game.Flight.Kicked.Add(_ => kicks++);

        game.Step(2.6f);
        game.Tap();
        game.Step(1.45f);
        game.Tap();
        Assert.False(game.Tap());
        game.PlayOn();

        Assert.Equal(39, game.Angle, tolerance: 0.01f);
        Assert.Equal(98.5f, game.Power, tolerance: 0.01f);
        Assert.InRange(game.Score, 65, 600); // the first arc alone is 65 m
        Assert.Equal(Vector2.Zero, game.Flight.Velocity);
        Assert.Equal(10 * game.Score + 500 + 100 * kicks + 10 * game.Flight.AirSeconds, game.Points, tolerance: 1);
    }

    [Theory]
    [InlineData(SmashFlight.Kind.JumpPad, -8, 10, 11), InlineData(SmashFlight.Kind.JumpPad, 12, 10, 12)]
    [InlineData(SmashFlight.Kind.Booster, -8, 17, -8), InlineData(SmashFlight.Kind.Bird, -8, 14, -3)]
    public void An_obstacle_kicks_the_chestnut(SmashFlight.Kind kind, float rise, float x, float y) =>
        Assert.Equal(new Vector2(x, y), new SmashFlight.Obstacle(kind, default).Kick(new Vector2(10, rise)));
}
