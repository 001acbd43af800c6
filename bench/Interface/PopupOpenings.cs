using Engine;
using Engine.Tests;
using Game;
using Game.Tests;
using Game.Tests.MiniGames;
using SkiaSharp;

namespace Benchmarks.Interfaces;

/// <summary>
/// The longest frame while a popup opens for the first time, in processor time of the game's own thread, beside an
/// ordinary frame of the same minute. It should stay under 34 ms, drawn in software.
/// </summary>
internal static class PopupOpenings
{
    private const int Frames = 60;

    /// <param name="names">Popups such as "TerritoryPopup"; without any, all that open by their number alone.</param>
    public static void Run(IReadOnlyList<string> names)
    {
        if (names.Count == 0)
            names = [.. Enum.GetNames<GameScenePopupIndex>().Skip(1)];
        using var gl = OffscreenGl.Open() ?? throw new PlatformNotSupportedException("There is no GL here.");
        using var screen = SKSurface.Create(gl.Skia, true, new SKImageInfo(1280, 720));
        foreach (var isWarmUp in new[] { true, false }) // players have the code compiled
        {
            // A store of its own reads all templates and pages again.
            using var game = new TestGame(options =>
            {
                options.Content = new ContentStore(options.Content.Folder);
                Players.Veteran(options);
            });
            if (isWarmUp)
                names = [.. names.Where(OpensByNumber)];
            Measure(600); // until the battle has shown what it has
            foreach (var name in names)
            {
                var popup = Enum.Parse<GameScenePopupIndex>(name);
                var ordinary = Measure(Frames).Order().ElementAt(Frames / 2);
                PopupManager.Instance.ShowPopup(popup);
                var longest = Measure(Frames).Max();
                if (!isWarmUp)
                    Console.WriteLine($"{name, -20} {longest, 5:0.0} ms, an ordinary frame {ordinary:0.0} ms");
                PopupManager.Instance.RequestHidePopupAll();
            }

            List<double> Measure(int frames)
            {
                var times = new List<double>();
                for (; frames > 0; frames--)
                {
                    var start = ThreadClock.Milliseconds;
                    game.App.Step(1 / 60f);
                    game.App.Draw(screen.Canvas);
                    // A window waits for each picture, too. On a busy machine they would queue up, and the driver allocates
                    // 2 MB for each render pass that waits, on this thread.
                    gl.Skia.Flush(submit: true, synchronous: true);
                    times.Add(ThreadClock.Milliseconds - start);
                    Thread.Sleep(10); // other threads load meanwhile
                }
                return times;
            }
        }
    }

    private static bool OpensByNumber(string name) =>
        Engine.Templates.Find(name)?.Sample<PopupObjectParent>()?.Accepts(new(Enum.Parse<GameScenePopupIndex>(name)))
        == true;
}
