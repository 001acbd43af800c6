/*
 * Plays MimicShuffle on its model with a fixed seed. Open plays one round: it chooses a chest with
 * or without the mimic, steps through the shuffle, picks it and waits until it is open. After a
 * chest without the mimic the game can go on or cash out.
 */
using Xunit;
using static Game.Define.GameScenePopupIndex;
using static Game.MimicShuffle;

namespace Game.Tests.MiniGames;

public sealed class MimicShuffleTests
{
    private readonly MimicShuffle game = new(new Random(1));

    /// <summary>
    /// The pot is 200 × 2^(round - 1), so 25600 in round 8; round 26 would exceed an int and stops
    /// at int.MaxValue. The pay doubles along with it, 1, 4 and then 128 kills, but stays at 128
    /// after round 8.
    /// </summary>
    [Theory]
    [InlineData(1, 3, 5, 0.5f, 200, 1), InlineData(3, 4, 9, 0.41f, 800, 4), InlineData(8, 5, 19, 0.185f, 25600, 128)]
    [InlineData(9, 5, 21, 0.16f, 51200, 128), InlineData(26, 5, 21, 0.16f, int.MaxValue, 128)]
    public void Rounds_grow_and_double_the_pot_but_its_pay_only_until_the_eighth(
        int round,
        int chests,
        int swaps,
        float swapSeconds,
        int pot,
        int kills
    )
    {
        var landings = 0;
        game.Landed.Add(_ => landings++);

        do
        {
            // Counts the last round alone. Each swap lands two chests, hence the division by two
            // below.
            landings = 0;
            Open(mimic: false);
        } while (game.Round < round && game.Continue());
        game.CashOut();

        Assert.Equal((chests, swaps, pot), (game.Chests.DistinctBy(c => c.Position).Count(), landings / 2, game.Score));
        Assert.Equal(swapSeconds, RulesOf(round).SwapSeconds, tolerance: 0.0001);
        Assert.True(game.IsOver);
        Assert.Equal(kills, (double)MiniGameInfo.Of(MimicShufflePopup).KillsFor(game, game.Points), tolerance: 0.0001);
    }

    [Fact]
    public void Nothing_is_picked_or_cashed_out_early_and_the_mimic_takes_the_pot()
    {
        Open(mimic: false);
        game.Continue();
        game.CashOut();
        // Continue has begun a new shuffle, during which neither cashing out nor picking may work.
        Assert.False(game.IsOver || game.Pick(game.Chests[0].Position));

        Open(mimic: true);

        Assert.Equal((true, 0), (game.IsOver, game.Score));
        Assert.False(game.Continue());
    }

    private void Open(bool mimic)
    {
        // The object is kept through the shuffle, so its position below is where the chest ended
        // up.
        var chest = game.Chests.First(each => each.HoldsMimic == mimic);
        while (game.Phase != RoundPhase.AwaitPick)
            game.Step(0.05f);
        // At the time of picking, no lid or content may give the mimic away.
        Assert.All(game.Chests, each => Assert.Equal((0, 0), (each.Lid, each.Shown)));
        Assert.True(game.Pick(chest.Position));
        while (game.Phase == RoundPhase.Opening)
            game.Step(0.05f);
    }
}
