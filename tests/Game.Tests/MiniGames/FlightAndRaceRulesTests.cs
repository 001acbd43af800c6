/*
 * Checks the rules of the flight, race and shooting games on their models alone. The tests
 * subscribe to a game's events or keep their own count, let Play step it frame by frame, and
 * compare the totals at the end. Seeds make the runs repeatable, but expected orders and counts
 * may depend on them, so a change in how a model draws random numbers can shift results.
 */
using System.Numerics;
using Xunit;

namespace Game.Tests.MiniGames;

/// <summary>The rules of Adventure, Grand Prix, Balloon Archery, Goblin Pegs, Smash Distance and Coin Pusher.</summary>
public sealed class FlightAndRaceRulesTests
{
    private const float Frame = 1 / 60f;

    // The first stage has 7 monsters of 40 health and 6 gold, and a boss of 240 and 48.
    [Theory, InlineData(0, 20, 90), InlineData(2, 12, 90), InlineData(3, 20, 133)]
    public void Cheers_charge_the_ultimate_and_a_stage_pays_its_gold(int companion, int cheers, int gold)
    {
        var game = new ZirerAdventure();
        game.Choose(companion);

        for (var i = 0; i < cheers; i++)
        {
            // Trying before each cheer proves that the charge is full only after the last one: 20
            // cheers, or 12 with companion 2.
            Assert.False(game.TryUltimate());
            game.Cheer();
        }
        while (!game.Enemy.IsBoss)
            game.Step(Frame);
        Assert.Equal(240, game.Health);
        // The ultimate must fell the boss from its full 240 at one blow. That makes 7 + 1 = 8
        // kills and 7 * 6 + 48 = 90 gold, which companion 3 raises to 133.
        Assert.True(game.TryUltimate());

        Assert.Equal((gold, 8, 2, 2), (game.Score, game.Kills, game.Enemy.Stage, game.Level));
        Assert.Equal(4 / 12f, game.LevelProgress);
        // Health now belongs to the next monster, which has about a third more than the 40 of the
        // first stage.
        Assert.Equal(53.6f, game.Health, tolerance: 0.001f);
        var hits = 0;
        game.Hit.Add(_ => hits++);
        Play(game, seconds: 6.2f);
        Assert.InRange(hits, 26, 28); // 25 in the five fast seconds, then 2
    }

    [Fact]
    public void Without_cheers_the_favourite_wins_and_the_odds_give_the_order()
    {
        var race = new GrandPrix(new Random(1));
        race.Pick = race.Racers.Single(racer => racer.Odds == 4);

        Play(race);

        // Without cheers the racers come in by rising odds, so the pick with odds 4 is third.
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
        Play(race, each: () => race.Cheer());

        // Far more cheers are tried than count: the score holds 300 for them and 8000 besides, and
        // a further cheer is refused.
        Assert.Equal(8300, race.Score);
        Assert.False(race.Cheer());
        // The race ends here while the last racer is still running, so Order must also rank those
        // who have not crossed.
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

        // Cheering only while the pick is more than 0.5 behind keeps the two close enough for a
        // photo finish. The discard just turns the condition into a statement.
        Play(race, each: () => _ = race.Pick.X < favourite.X - 0.5f && race.Cheer());

        // The first entry is the slow motion, the other five are the crossings. Time already runs
        // at full speed when the first racer's crossing is reported.
        Assert.Equal([0.35f, 1, 1, 1, 1, 1], scales);
    }

    [Fact]
    public void A_balloon_pops_once_within_reach_and_bombs_stop_at_zero()
    {
        var game = new BalloonArchery(new Random(4));
        var worth = new Dictionary<BalloonArchery.Kind, int>
        {
            [BalloonArchery.Kind.Gold] = 5,
            [BalloonArchery.Kind.Bomb] = -3,
        };
        var (expected, count) = (0, 0);

        Play(game, each: PopNewest);

        Assert.Equal(expected, game.Score);
        Assert.InRange(count, 51, 53); // 30 s at intervals from 0.8 to 0.4 s

        void PopNewest()
        {
            // The newest balloon stands last in the list. Nothing happens in frames where there is
            // none or it has been popped already.
            if (game.Balloons is not [.., { IsPopped: false } balloon])
                return;
            // The reach is 0.9 from the centre, tested just outside and just inside.
            Assert.Null(game.Tap(balloon.Position + new Vector2(0.91f, 0)));
            Assert.Same(balloon, game.Tap(balloon.Position + new Vector2(0.89f, 0)));
            Assert.Null(game.Tap(balloon.Position));
            // The floor applies at every pop, not to the final sum: 2, a bomb and a gold one give
            // 0 and then 5, where a plain sum would give 4.
            expected = Math.Max(0, expected + worth.GetValueOrDefault(balloon.Kind, 1));
            count++;
        }
    }

    [Fact]
    public void The_first_balloon_is_in_sight_for_over_seven_seconds()
    {
        var game = new BalloonArchery(new Random(4));
        game.Step(Frame);
        var first = game.Balloons[0];
        var seconds = 0f;

        Play(game, each: () => seconds += Math.Abs(first.Position.Y) < 5 ? Frame : 0);

        // The sight from -5 to 5 is 10 high and takes 19.2 / 2.6 = 7.38 seconds, about 1.35 a
        // second.
        Assert.Equal(19.2f / 2.6f, seconds, tolerance: 0.05f);
    }

    [Fact]
    public void The_first_balloon_rises_over_the_counter_within_a_second()
    {
        const float counterTop = -4.1f;
        var game = new BalloonArchery(new Random(4));

        game.Step(Frame);
        // The balloon must start wholly hidden, at least 0.75 below the counter's top.
        Assert.True(game.Balloons[0].Position.Y < counterTop - 0.75f);
        game.Step(1);
        Assert.True(game.Balloons[0].Position.Y > counterTop);
    }

    [Theory, InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void Pegs_score_by_combo_and_pop_in_the_order_of_their_hits(int seed)
    {
        var game = new GoblinPegs(new Random(seed));
        var (hits, pops) = (new List<GoblinPegs.Peg>(), new List<GoblinPegs.Peg>());
        var (expected, shots, catches) = (0, 0, 0);
        game.Hit.Add(hit =>
        {
            hits.Add(hit.Peg);
            // Pegs hit but not yet popped form the combo, this one included. Whole division raises
            // the factor at every fifth: the fourth goblin pays 300, the fifth 600.
            expected += (hit.Peg.IsGoblin ? 300 : 100) * ((hits.Count - pops.Count) / 5 + 1);
        });
        game.Popped.Add(pops.Add);
        game.Caught.Add(() => catches++);
        Assert.Equal((30, 10), (game.Pegs.Count, game.Pegs.Count(peg => peg.IsGoblin)));
        Assert.False(game.Fire(GoblinPegs.Shooter + new Vector2(0.09f, 0)));

        Play(game, each: () => shots += game.CanAim && game.Fire(game.Pegs[0].Position) ? 1 : 0);

        Assert.Equal(hits, pops);
        Assert.Equal(expected + (hits.Count(peg => peg.IsGoblin) == 10 ? 5000 : 0), game.Score);
        // A shot takes one of the 8 arrows and a catch gives one back: 10 shots with 2 catches
        // leave none.
        Assert.Equal(8 - shots + catches, game.ArrowsLeft);
        Assert.True(game.IsCleared || game.ArrowsLeft == 0);
    }

    /// <summary>
    /// The speed is a quarter of the power but at least 3.75, and from 95 on it is 15 percent
    /// higher: 95 / 4 * 1.15 = 27.3125.
    /// </summary>
    [Theory, InlineData(0, 3.75f), InlineData(94.9f, 23.725f), InlineData(95, 27.3125f), InlineData(100, 28.75f)]
    public void The_power_sets_the_launch_speed(float power, float speed) =>
        Assert.Equal(speed, SmashDistance.LaunchSpeed(power), tolerance: 0.001f);

    [Fact]
    public void The_gauges_turn_back_and_a_flight_scores_its_distance_and_bonuses()
    {
        var game = new SmashDistance(new Random(5));
        var kicks = 0;
        game.Flight.Kicked.Add(_ => kicks++);

        // The first tap fixes the angle and the second the power, each after its gauge has turned
        // back. A third is refused because the flight is under way.
        game.Step(2.6f);
        game.Tap();
        game.Step(1.45f);
        game.Tap();
        Assert.False(game.Tap());
        Play(game);

        Assert.Equal(39, game.Angle, tolerance: 0.01f);
        Assert.Equal(98.5f, game.Power, tolerance: 0.01f);
        Assert.InRange(game.Score, 65, 600); // the first arc alone is 65 m
        Assert.Equal(Vector2.Zero, game.Flight.Velocity);
        // For 80 m, 2 kicks and 6 seconds in the air this gives 800 + 500 + 200 + 60 = 1560. The
        // tolerance allows for rounding.
        Assert.Equal(10 * game.Score + 500 + 100 * kicks + 10 * game.Flight.AirSeconds, game.Points, tolerance: 1);
    }

    /// <summary>
    /// The pad lifts a fall to 11 but keeps a faster climb of 12. The booster changes only the
    /// forward speed, the bird both.
    /// </summary>
    [Theory]
    [InlineData(SmashFlight.Kind.JumpPad, -8, 10, 11), InlineData(SmashFlight.Kind.JumpPad, 12, 10, 12)]
    [InlineData(SmashFlight.Kind.Booster, -8, 17, -8), InlineData(SmashFlight.Kind.Bird, -8, 14, -3)]
    public void An_obstacle_kicks_the_chestnut(SmashFlight.Kind kind, float rise, float x, float y) =>
        Assert.Equal(new Vector2(x, y), new SmashFlight.Obstacle(kind, default).Kick(new Vector2(10, rise)));

    [Theory, InlineData(-9, -3.6f), InlineData(-2, -2), InlineData(0, 0), InlineData(9, 2.2f)]
    public void The_pusher_takes_15_coins_and_ends_four_seconds_after_the_last(float click, float x)
    {
        var game = new CoinPusher(new Random(6));
        Assert.True(game.Drop(click));
        Assert.False(game.Drop(click));
        Assert.Equal(new Vector2(x, 3.2f), game.Shelf.PlaceOf(game.Shelf.Coins[18]));

        while (game.DropsLeft > 0)
        {
            game.Step(Frame);
            game.Drop(click);
        }
        // The loop above ends right at the last drop, so 3.9 seconds fall just short of the four
        // and 0.2 more pass them.
        Play(game, seconds: 3.9f);
        Assert.False(game.IsOver || game.Drop(click));
        Play(game, seconds: 0.2f);
        var score = game.Score;
        for (var i = 0; i < 600; i++)
            game.Step(Frame);

        Assert.True(game.IsOver && score > 0);
        Assert.Equal(score, game.Score);
    }

    [Theory, InlineData(-3.6f), InlineData(-2.8f)]
    public void No_coin_gets_into_the_pusher_or_behind_it(float x)
    {
        var game = new CoinPusher(new Random(7));

        Play(game, each: DropAndLook);

        void DropAndLook()
        {
            game.Drop(x);
            var corner = game.Shelf.PusherPosition + new Vector2(CoinShelf.PusherSize / 2);
            Assert.DoesNotContain(
                game.Shelf.Coins.Select(game.Shelf.PlaceOf),
                at => at.X < corner.X && at.Y < corner.Y
            );
        }
    }

    /// <summary>
    /// The limit of 200 seconds stops a game that does not end by itself, so callers who need the
    /// end must check it. The action runs before the step and sees the state that the last frame
    /// left.
    /// </summary>
    private static void Play(MiniGame game, float seconds = 200, Action? each = null)
    {
        for (var frame = 0; frame < seconds / Frame && !game.IsOver; frame++)
        {
            each?.Invoke();
            game.Step(Frame);
        }
    }
}
