/*
 * Makes two samples for each MiniGamePlayer kind that Discover finds, one caught in full swing and
 * one played to its finish. Played gives both the same setup, which opens the popup, stops the
 * time scale and starts the game before the given step takes over.
 */
using Engine;
using Game;
using Game.Tests;

namespace Gallery;

internal sealed class MiniGameSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            .. Played("playing", player => player.PlayUntil(() => player.IsInFullSwing)),
            .. Played("result", player => player.Finish()),
        ];

    private static IEnumerable<Sample> Played(string state, Action<MiniGamePlayer> play) =>
        Discover
            .All<MiniGamePlayer>()
            .Select(kind => new Sample(
                $"popups/{kind.Popup}, {state}",
                game =>
                {
                    // The discovered instance supplies only the popup's name and the type. Each
                    // run creates its own player, so no state carries over from an earlier play;
                    // the type needs a public parameterless constructor.
                    var player = (MiniGamePlayer)Activator.CreateInstance(kind.GetType())!;
                    player.Open(game);
                    Time.Scale = 0; // the battle is not seen
                    player.Start();
                    play(player);
                }
            )
            {
                Seconds = 0.25f,
            });
}
