using Engine;
using Game;
using Game.Tests;
using SkiaSharp;

namespace Gallery;

/// <summary>The samples of one folder of the game. Every derived class is found by itself.</summary>
internal abstract class SampleSet
{
    public abstract IEnumerable<Sample> Samples { get; }

    public static void Open(TestGame game, PopupArgs popup) => game.Open(popup);

    /// <summary>The server neither answers nor fails, so that nothing is said about it.</summary>
    protected static void KeepServerSilent(TestGame game)
    {
        game.OutsideWorkTimeout = TimeSpan.Zero;
        ServerAddress.Ins.Endpoint = new TaskCompletionSource<ServerEndpoint>().Task;
    }

    /// <summary>A popup after some taps.</summary>
    protected static Sample Tapped(
        GameScenePopupIndex popup,
        string state,
        Action<AppOptions> player,
        params string[] taps
    ) =>
        new(
            $"popups/{popup}{state}",
            game =>
            {
                Open(game, popup);
                game.TapEach(taps);
            }
        )
        {
            Player = player,
        };
}

/// <summary>Brings the game into the state that one picture shows.</summary>
/// <param name="Name">
/// The path of a template, which is then made before <paramref name="Fill"/> runs. Any other name, and that of a popup,
/// starts in the battle: "popups/MissionPopup, weekly", "situations/boss".
/// </param>
internal sealed record Sample(string Name, Action<TestGame> Fill)
{
    public Action<AppOptions> Player { get; init; } = Players.Midway;

    /// <summary>Draws several moments into one picture, in place of the screen.</summary>
    public Func<TestGame, SKBitmap>? Sheet { get; init; }

    /// <summary>How long the game runs on before the picture is taken.</summary>
    public float Seconds { get; init; } = 1.5f;
}
