/*
 * Checks MegaChain on hand-written boards and in one long seeded game. Arrange turns a string into
 * a board, seven gems to a row with the bottom row first, so cell 0 is at the bottom left and cell
 * 7 right above it. The first tests ask the board which cells belong together; the others tap and
 * step the game and follow score, gauge and clock.
 */
using Xunit;

namespace Game.Tests.MiniGames;

public sealed class MegaChainTests
{
    /// <summary>The letters of the gems. Boards are written from the bottom row up.</summary>
    private const string Letters = "rbgy+*";

    /// <summary>
    /// Neighbours are reached breadth first, the right one before the one above: 0, 1, 7, 2, 9. The
    /// + takes its row and then its column, and a swept gem brings its own colour along: cell 15
    /// adds 16. The * takes all nine reds.
    /// </summary>
    [Theory]
    [InlineData("rbrbrbr gygygyg rbrbrbr gygygyg rbrbrbr", "0")]
    [InlineData("rrrbrbr ryrygyg bgbgrbr gygygyg rbrbrbr", "0 1 7 2 9")]
    [InlineData("r+rbrbr gygygyg rbbgrbr gygygyg rbrbrbr", "0 1 2 3 4 5 6 8 15 22 29 16")]
    [InlineData("*bgyrbg gyrbgyr rbgyrbg byrbgyr rbgyrby", "0 4 9 13 14 18 23 27 28 32")]
    public void A_group_pops_in_the_order_in_which_it_is_reached(string gems, string cells) =>
        Assert.Equal(cells, string.Join(' ', Arrange(gems).Board.ExpandGroup(0)));

    /// <summary>
    /// Five reds and a + are not six plain gems, so nothing pops. On the second board the six reds
    /// at the bottom win over the seven blues at the top.
    /// </summary>
    [Theory]
    [InlineData("rrrrr+r gygygyg rbrbrbr gygygyg rbrbrbr", 0)]
    [InlineData("brrrrrr gygygyg rbrbrbr gygygyg bbbbbbb", 6)]
    public void Only_six_plain_gems_pop_by_themselves_and_the_first_region_goes_first(string gems, int size) =>
        Assert.Equal(size, Arrange(gems).Board.FindAutoGroup().Count);

    [Fact]
    public void A_cascade_doubles_and_goes_on_counting_the_gems()
    {
        // Once the five reds are gone, five yellows drop beside the one in cell 5 and make six,
        // which pop by themselves.
        var game = Arrange("rrrrryb yyyyygy gbgbgbg bgbgbgb gbgbgbg");

        Assert.True(game.Tap(MegaChain.PlaceOf(0)));
        Assert.False(game.Tap(MegaChain.PlaceOf(20)));
        game.Step(0.6f);
        Assert.Equal(15, game.Score);
        game.Step(0.02f);

        // Each gem pays its number in the chain: 1 to 5 make 15, then 6 to 11 make 51, doubled to
        // 102.
        Assert.Equal((15 + 102, 2), (game.Score, game.LatestBatch!.Multiplier));
    }

    [Fact]
    public void Fifty_gems_pop_the_whole_board_at_four_times_and_the_chain_outlasts_the_clock()
    {
        var game = new MegaChain(new Random(1));
        var batches = new List<MegaChain.Batch>();
        var gemsBeforeBoom = 0;
        game.BatchBegan.Add(batches.Add);
        game.MegaBoomed.Add(() => gemsBeforeBoom = batches.Sum(batch => batch.Cells.Count));

        while (gemsBeforeBoom == 0)
        {
            // Once 50 gems have popped, the boom must come before the chain comes to rest.
            Assert.True(game.IsResolving || batches.Sum(batch => batch.Cells.Count) < 50);
            game.Tap(MegaChain.PlaceOf(17));
            game.Step(0.02f);
        }
        Assert.True(gemsBeforeBoom >= 50);
        // The last batch is the whole board, 7 × 5 = 35 gems.
        Assert.Equal((35, 4, 0), (game.LargestBatch, batches[^1].Multiplier, game.Gauge));

        game.Step(game.SecondsLeft - 0.1f);
        Assert.Equal(0, game.Gauge);
        // Tapped with a tenth of a second left. The next step runs past the clock, but the game
        // ends only when the chain is done.
        game.Tap(MegaChain.PlaceOf(17));
        game.Step(0.2f);
        Assert.False(game.IsOver);
        game.Step(60);
        Assert.True(game.IsOver);
    }

    private static MegaChain Arrange(string gems)
    {
        var game = new MegaChain(new Random(1));
        foreach (var (cell, letter) in gems.Replace(" ", "").Index())
            game.Board[cell] = (Gem)Letters.IndexOf(letter);
        return game;
    }
}
