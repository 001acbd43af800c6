using Xunit;

namespace Game.Tests.PlayerData;

public class RandomSeedTests
{
    [Fact]
    public void Sequences_never_change()
    {
        foreach (
            var seed in (int[])
                [
                    0,
                    1,
                    -1,
                    161803398,
                    int.MaxValue,
                    int.MinValue,
                    .. Enumerable.Range(0, 1000).Select(i => i * 4_294_967),
                ]
        )
        {
            var ours = new SubtractiveGenerator(seed);
            var known = new Random(seed); // the same algorithm, as long as the platform keeps it
            for (var i = 0; i < 200; i++)
                Assert.Equal(known.NextDouble(), ours.Next());
        }
        Assert.Equal(0.24866858415709278, new SubtractiveGenerator(1).Next());
    }

    [Fact]
    public void A_restart_changes_no_draw()
    {
        using var device = new OneDevice();
        var once = Draw(2000);
        using var other = new OneDevice();

        int[] again = [.. Enumerable.Range(0, 20).SelectMany(_ => Draw(100, other))];

        Assert.Equal(once, again);
        Assert.Equal((1, 10), (once.Min(), once.Max()));

        int[] Draw(int times, OneDevice? on = null)
        {
            using var game = (on ?? device).Start();
            Identity.Ins.UserId = "U1";
            Identity.Ins.ServerNumber = 4;
            return [.. Enumerable.Range(0, times).Select(_ => DB_PlayerGameData.Ins.refinerySeed.Int(1, 11))];
        }
    }

    [Theory]
    [InlineData(100000, 5, 100000, 6)]
    [InlineData(100000, 1000, 100001, 0)]
    [InlineData(99998, 1000, 0, 0)]
    [InlineData(199998, 1000, 0, 0)]
    public void A_used_up_seed_gives_way_to_the_next(int seed, int count, int nextSeed, int nextCount)
    {
        using var device = new OneDevice();
        using var game = device.Start();
        var draws = DB_PlayerGameData.Ins.zirerSummonSeed;
        draws.Value.Value = seed;
        draws.Count.Value = count;

        Assert.InRange(draws.Float(0, 100), 0, 99.99999f);

        Assert.Equal((nextSeed, nextCount), (draws.Value.Value, draws.Count.Value));
    }
}
