using Engine;
using SkiaSharp;
using Xunit;

namespace Game.Tests.MiniGames;

internal static class FrameBudget
{
    private const double BudgetMilliseconds = 2;

    /// <summary>What <see cref="SortMilliseconds"/> gives on the machine that the budget is meant for.</summary>
    private const double UsualSortMilliseconds = 1;

    /// <summary>
    /// Steps and drawing calls stay under 2 ms, or as much more as the machine is slower than usual. Every frame of the
    /// play counts, with the simulated player's thinking.
    /// The busiest half second is the one with the highest median, so that code's first run does not decide.
    /// </summary>
    public static void AssertKept(TestGame game, Action play)
    {
        using var canvas = new SKNoDrawCanvas(1280, 720);
        var frameEnds = new List<double>();
        game.App.On(
            Phase.End,
            () =>
            {
                game.App.Draw(canvas);
                frameEnds.Add(ThreadClock.Milliseconds);
            }
        );

        play();

        var frames = frameEnds.Zip(frameEnds.Skip(1), (start, end) => end - start).ToList();
        var busiest = Enumerable
            .Range(0, frames.Count - 29)
            .Max(first => frames.Slice(first, 30).Order().ElementAt(15));
        var slowness = Math.Max(1, SortMilliseconds() / UsualSortMilliseconds);
        TestContext.Current.TestOutputHelper?.WriteLine(
            $"{busiest:0.00} ms, longest {frames.Max():0.0} ms, slowness {slowness:0.0}"
        );
        Assert.InRange(busiest, 0.001, BudgetMilliseconds * slowness);
    }

    /// <summary>The median processor time of a fixed calculation.</summary>
    private static double SortMilliseconds()
    {
        var times = new double[15];
        for (var run = 0; run < times.Length; run++)
        {
            var numbers = Enumerable.Range(0, 20_000).Select(i => i * 7919 % 20_011).ToArray();
            var start = ThreadClock.Milliseconds;
            Array.Sort(numbers);
            times[run] = ThreadClock.Milliseconds - start;
        }
        return times.Order().ElementAt(times.Length / 2);
    }
}
