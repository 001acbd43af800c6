using Engine;
using SkiaSharp;
using Xunit;

namespace Game.Tests.MiniGames;

internal static class FrameBudget
{
    /// <summary>
    /// Steps and drawing calls stay under 2 ms. Every frame of the play counts, with the simulated player's thinking.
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
        TestContext.Current.TestOutputHelper?.WriteLine($"{busiest:0.00} ms, longest {frames.Max():0.0} ms");
        Assert.InRange(busiest, 0.001, 2);
    }
}
