/*
 * Runs whole GrandPrix races on the model, without a screen. The seeds keep a race repeatable,
 * racers are told apart by their odds, and PlayOn steps the race to its end, with an optional
 * cheer before each step.
 */
using Xunit;

namespace Game.Tests.MiniGames;

public sealed class GrandPrixTests
{
    [Fact]
    public void Without_cheers_the_favourite_wins_and_the_odds_give_the_order()
    {
        var race = new GrandPrix(new Random(1));
        race.Pick = race.Racers.Single(racer => racer.Odds == 4);

        race.PlayOn();

        Assert.Equal([2, 3, 4, 6, 8], race.Order.Select(racer => racer.Odds));
        Assert.Equal((3, 150), (race.Place, race.Score));
    }

    [Fact]
    public void The_23rd_cheer_starts_a_spurt_and_300_cheers_count()
    {
        var race = new GrandPrix(new Random(2));
        race.Pick = race.Racers.Single(racer => racer.Odds == 8);

        for (var cheer = 1; cheer <= 23; cheer++)
        {
            race.Cheer();
            Assert.Equal(cheer == 23, race.Spurt.IsActive);
        }
        race.PlayOn(each: () => race.Cheer());

        Assert.Equal(8300, race.Score);
        Assert.False(race.Cheer());
        // The race ends without waiting for the last racer.
        Assert.False(race.Order[^1].HasFinished);
    }

    [Fact]
    public void A_close_race_slows_down_once_until_the_first_crosses()
    {
        var race = new GrandPrix(new Random(3));
        var favourite = race.Racers.Single(racer => racer.Odds == 2);
        race.Pick = race.Racers.Single(racer => racer.Odds == 3);
        var scales = new List<float>();
        race.PhotoFinishBegan.Add(() => scales.Add(race.TimeScale));
        race.Crossed.Add(_ => scales.Add(race.TimeScale));

        // Cheering only while the pick trails by more than half a unit keeps the two close enough
        // for a photo finish.
        race.PlayOn(each: () => _ = race.Pick.X < favourite.X - 0.5f && race.Cheer());

        // The first value comes from the photo finish, the other five from the crossings. Time is
        // back at 1 by the time the first crossing is told, and a second slowdown would add a
        // seventh value.
        Assert.Equal([0.35f, 1, 1, 1, 1, 1], scales);
    }
}
