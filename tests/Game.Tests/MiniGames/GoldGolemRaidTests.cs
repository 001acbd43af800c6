/*
 * Strikes a GoldGolemRaid model without a screen and checks how points grow over a run of perfect
 * hits.
 */
using Xunit;

namespace Game.Tests.MiniGames;

public sealed class GoldGolemRaidTests
{
    [Fact]
    public void Perfect_hits_build_combo_and_rage_and_break_the_golem_in_fifty()
    {
        var game = new GoldGolemRaid();
        Assert.Equal(new GoldGolemRaid.Hit(10, false, false, false), game.Strike());
        // No step follows until the 80 strikes are done, so they meet the cursor where this one
        // leaves it.
        game.Step(0.5f / 2.4f);

        var hits = Enumerable.Range(0, 80).Select(_ => game.Strike()).ToList();

        Assert.Equal([60, 90, 120, 150, 150, 150, 150, 150, 150, 300, 300, 300, 600], hits[..13].Select(h => h.Points));
        // Indexes start at zero: the 12th, 28th and 50th strikes break a part.
        Assert.Equal([11, 27, 49], hits.Index().Where(each => each.Item.BrokePart).Select(each => each.Index));
        Assert.Equal(1200, hits[^1].Points);
        game.Step(0.05f);
        Assert.Equal(158.4, game.Cursor, tolerance: 0.01);
    }
}
