/*
 * Drops marbles on the PegDrop model and checks where they land and what they pay. Seeds make the
 * falls repeatable, and Frame from ModelSteps sets the length of a step.
 */
using Xunit;
using static Game.Tests.MiniGames.ModelSteps;

namespace Game.Tests.MiniGames;

public sealed class PegDropTests
{
    /// <summary>
    /// A fever pays five times as much: the slots at -2.2 and 2.2 mirror each other and give 500
    /// without and 2500 with it.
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

        for (var i = 0; i < 60 * 40 && !drop.IsOver; i++)
        {
            // Asked for before every step; the game itself decides how many marbles there are.
            drop.Drop(x);
            drop.Step(Frame);
        }

        Assert.Equal((52, 3), (drop.Pins.Count, drop.Pins.Count(pin => pin.Splits)));
        // Twenty marbles are dropped and each split adds one more, so all of them must have
        // landed.
        Assert.Equal((true, 1, 20 + splits), (drop.IsOver, fevers, landings));
        // The fever covers at least ten landings but never all.
        Assert.InRange(inFever, 10, landings - 1);
    }

    /// <summary>
    /// Both values lie far beyond the outer slots, so the marble starts right at the wall and must
    /// still be gone after eight seconds.
    /// </summary>
    [Theory, InlineData(-9), InlineData(9)]
    public void A_marble_does_not_jam_beside_the_wall(float x)
    {
        var drop = new PegDrop(new Random(1));
        drop.Drop(x);
        for (var i = 0; i < 60 * 8; i++)
            drop.Step(Frame);
        Assert.Empty(drop.Balls);
    }
}
