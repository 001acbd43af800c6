/*
 * Checks the rules of several booth games on their models, mostly without a screen. The models get
 * a seeded or fixed random source and are stepped until the moment in question, so a run can be
 * repeated. Only the records need the surrounding game, for its stage, its stored state and its
 * clock.
 */
using System.Numerics;
using Engine;
using Xunit;
using static Game.Define;

namespace Game.Tests.MiniGames;

/// <summary>The rules of records, Chain Blast, Peg Drop, Roulette, Goblin Chase and Goblin Catch.</summary>
public sealed class FairRulesTests : IDisposable
{
    private const float Frame = 1 / 60f;

    /// <summary>
    /// The test framework makes a new instance for each test case, so records and clock do not
    /// carry over from one case to the next.
    /// </summary>
    private readonly TestGame game = new(Players.Midway);

    public void Dispose() => game.Dispose();

    [Fact]
    public void The_days_reward_waits_for_a_score_and_returns_on_the_next_day()
    {
        var info = MiniGameInfo.Of(GameScenePopupIndex.GoblinBlastPopup);
        var kill = Drops.CalGoldByNowStage();

        // A game of 0 earns nothing and leaves the day's gold waiting. The first scoring game
        // takes it at 0.0004 kills a point: 1500 give 0.6. A score above the earlier ones adds
        // 1000, so 500 becomes 1500 and 600 becomes 1600, while a second 500 stays 500.
        Assert.Equal(new MiniGameResult(0, false, 0, 0), MiniGameRecords.Settle(info, new Finished(0)));
        Assert.Equal(
            new MiniGameResult(1500, true, 1500, 0.6m * kill),
            MiniGameRecords.Settle(info, new Finished(500))
        );
        Assert.Equal(new MiniGameResult(500, false, 0, 0), MiniGameRecords.Settle(info, new Finished(500)));
        Assert.Equal(new MiniGameResult(1600, true, 1100, 0), MiniGameRecords.Settle(info, new Finished(600)));
        // A single frame of 86400 seconds moves the clock on by a day, and 100 points then bring
        // gold again.
        game.Frames(1, step: 24 * 3600);
        Assert.Equal(
            new MiniGameResult(100, false, 500, 0.04m * kill),
            MiniGameRecords.Settle(info, new Finished(100))
        );
    }

    /// <summary>
    /// Goblins follow 18 + 4 * (round - 1) up to 46 in round 8. The target climbs on to 42 in round
    /// 10, so the last rounds get harder through the target alone.
    /// </summary>
    [Theory]
    [InlineData(1, 18, 6), InlineData(2, 22, 9), InlineData(4, 30, 16), InlineData(7, 42, 31)]
    [InlineData(8, 46, 37), InlineData(9, 46, 40), InlineData(10, 46, 42), InlineData(30, 46, 42)]
    public void Chain_blast_waves_grow_to_a_limit(int round, int goblins, int target) =>
        Assert.Equal((goblins, target), ChainBlast.WaveOf(round));

    [Theory, InlineData(1), InlineData(2), InlineData(3), InlineData(4)]
    public void One_bomb_scores_its_chain_and_decides_the_round(int seed)
    {
        var blast = new ChainBlast(new Random(seed));

        Assert.True(blast.DropBomb(blast.Goblins[0].Position));
        // The second bomb must be refused while the first still works, or two chains would mix in
        // one score.
        Assert.False(blast.DropBomb(blast.Goblins[1].Position));
        while (blast.Blasts.Count > 0)
            blast.Step(Frame);

        // The sum is as if the nth goblin paid 100 * n: a chain of 3 gives 100 + 200 + 300 = 600 =
        // 50 * 3 * 4.
        Assert.Equal(50 * blast.Chain * (blast.Chain + 1), blast.Score);
        // The first round asks for 6 goblins, so 5 end the game in round 1 and 6 lead to round 2.
        Assert.Equal(blast.Chain < 6 ? (true, 1) : (false, 2), (blast.IsOver, blast.Round));
    }

    /// <summary>
    /// A fever pays five times as much: 2500 at 2.2 against 500 at -2.2, and 10000 at 3.4 against
    /// 2000 at -3.2.
    /// </summary>
    [Theory]
    [InlineData(-3.2f, false, 2000, false), InlineData(-2.2f, false, 500, true), InlineData(-0.7f, false, 50, false)]
    [InlineData(0, true, 500, false), InlineData(2.2f, true, 2500, true), InlineData(3.4f, true, 10000, false)]
    public void A_marble_scores_its_slot(float x, bool inFever, int points, bool isNearMiss)
    {
        var slot = PegBoard.SlotAt(x);
        Assert.Equal((points, isNearMiss), (new PegDrop.Landing(slot, inFever).Points, PegBoard.IsNearMiss(slot)));
    }

    [Theory, InlineData(1, -9), InlineData(2, 0), InlineData(3, 1.1f), InlineData(4, 2.85f)]
    public void Every_marble_lands_also_split_ones_and_those_of_the_fever(int seed, float x)
    {
        var drop = new PegDrop(new Random(seed));
        var (splits, fevers, landings, inFever) = (0, 0, 0, 0);
        drop.Split.Add(_ => splits++);
        drop.FeverBegan.Add(() => fevers++);
        drop.Landed.Add(landing => (landings, inFever) = (landings + 1, inFever + (landing.InFever ? 1 : 0)));

        // The limit of 40 seconds keeps a stuck marble from hanging the test; IsOver is then false
        // and the check below fails.
        for (var i = 0; i < 60 * 40 && !drop.IsOver; i++)
        {
            drop.Drop(x);
            drop.Step(Frame);
        }

        Assert.Equal((52, 3), (drop.Pins.Count, drop.Pins.Count(pin => pin.Splits)));
        // The 20 marbles of a game land once each, and a split adds one more landing, so 3 splits
        // make 23.
        Assert.Equal((true, 1, 20 + splits), (drop.IsOver, fevers, landings));
        Assert.InRange(inFever, 10, landings - 1);
    }

    [Theory, InlineData(-9), InlineData(9)]
    public void A_marble_does_not_jam_beside_the_wall(float x)
    {
        var drop = new PegDrop(new Random(1));
        drop.Drop(x);
        for (var i = 0; i < 60 * 8; i++)
            drop.Step(Frame);
        // A marble caught between the wall and a pin would still be listed after these 480 frames.
        Assert.Empty(drop.Balls);
    }

    /// <summary>
    /// The near misses lie on both sides of the 50 at 315: the 2 at 270 and the 1 that is found at
    /// 350, 0 and 22.5.
    /// </summary>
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
            // Stop is pressed before every step, yet only the first press may count: the wheel
            // still turns 308 degrees, which ends on the 50. The tiny steps keep the angle within
            // the tolerance.
            roulette.Stop();
            roulette.Step(0.001f);
        }
        Assert.Equal(308, roulette.Angle, tolerance: 0.5);
        Assert.Equal(50, roulette.Score);
    }

    [Theory, InlineData(0.9f, 1, false), InlineData(0.1f, 1, true), InlineData(0.1f, 2, false)]
    public void A_tall_rock_needs_the_jump_in_the_air(float draw, int jumps, bool crashes)
    {
        var chase = new GoblinChase(new FixedRandom(draw));
        while (chase is { IsOver: false, Score: < 22 })
        {
            // The second jump comes at 17.8, 1.6 after the first, while the hero is still in the
            // air.
            if (chase.Jumps < jumps && chase.Score > 16.2f + chase.Jumps * 1.6f)
                chase.Jump();
            chase.Step(Frame);
        }
        Assert.Equal(crashes, chase.IsOver);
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
        // He crashes above the ground, so the resting height cannot be read from his position: a
        // late single jump ends at 0, before the rock, and an early double one at 2, on top.
        Assert.True(chase.Hero.Y > 1);
        Assert.Equal(height, chase.RestingHeight);
    }

    [Theory, InlineData(0.1f, 0), InlineData(0.2f, 5), InlineData(0.3f, 1)]
    public void A_target_scores_once_and_a_bomb_never_below_zero(float draw, int score)
    {
        var goblins = new GoblinCatch(new FixedRandom(draw));
        goblins.Step(Frame);
        // The fixed draw picks the target, a bomb at 0.1 and others at 0.2 and 0.3. Single also
        // demands that one step fills just one hole.
        var at = goblins.Holes.Single(hole => hole.Target != GoblinCatch.Target.None).Center;

        // The reach lies between 1.1 and 1.2. The miss has to come first, because a hit uses the
        // target up.
        Assert.Null(goblins.Tap(at + new Vector2(1.2f, 0)));
        Assert.NotNull(goblins.Tap(at + new Vector2(1.1f, 0)));
        Assert.Null(goblins.Tap(at));
        Assert.Equal(score, goblins.Score);
    }

    /// <summary>
    /// Carries a given score into Settle without any play.
    /// </summary>
    private sealed class Finished : MiniGame
    {
        public Finished(int score) => Score = score;

        public override void Step(float seconds) => IsOver = true;
    }
}
