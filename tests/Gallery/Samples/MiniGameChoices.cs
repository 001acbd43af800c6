/*
 * Plays mini-games up to a chosen moment and leaves them there for the picture. Start opens a game
 * through its player and begins it; the methods then finish it, play on or wait until the screen's
 * state matches. The goblin rush sample doesn't begin a game: it writes the week's progress and
 * only opens the popup.
 */
using Engine;
using Game;
using Game.Tests;

namespace Gallery;

/// <summary>Moments of the mini-games that are neither mid-play nor the result.</summary>
internal sealed class MiniGameChoiceSamples : SampleSet
{
    public override IEnumerable<Sample> Samples =>
        [
            new("popups/MiniGamePopup, a daily game played", PlayDailyGame),
            new("popups/GoblinRushPopup, late in the week", OpenRushLateInTheWeek),
            new("popups/GoblinPegsPopup, aiming", AimAtPegs),
            new("popups/MimicShufflePopup, deciding", PickASafeChest),
            new("popups/RocketCrashPopup, burst", FlyTooFar) { Seconds = 0.5f },
            new("popups/MegaChainBoomPopup, mega boom", FillTheGauge) { Seconds = 0.92f },
        ];

    private static void PlayDailyGame(TestGame game)
    {
        Start(game, new GoblinChasePlayer()).Finish();
        game.Tap("leaveButton");
    }

    private static void OpenRushLateInTheWeek(TestGame game)
    {
        var data = DB_PlayerGameData.Ins;
        // Uses up the free attempts exactly, so the popup shows a day with none left.
        data.goblinRushPlayCnt.Value = GoblinRushService.DailyFreeAttempts;
        data.goblinRushWeeklyScore.Value = 6420;
        data.goblinRushBestScore.Value = 815;
        // Sets the two lowest bits, so two rewards count as collected.
        data.goblinRushRewardBit.Value = 0b11;
        new GoblinRushPlayer().Open(game);
    }

    private static void AimAtPegs(TestGame game)
    {
        var player = Start(game, new GoblinPegsPlayer());
        // Pressed and not let go, so the aim stays visible. The point is given in field
        // coordinates and converted to the screen.
        game.Press(player.Screen.Field.World.ToScreen(new(2, -4)));
    }

    private static void PickASafeChest(TestGame game)
    {
        var player = Start(game, new MimicShufflePlayer());
        // Current is matched by type as well as phase, so the test is simply false while another
        // game or none is there.
        player.PlayUntil(() => player.Screen.Current is MimicShuffle { Phase: MimicShuffle.RoundPhase.Deciding });
    }

    private static void FillTheGauge(TestGame game)
    {
        var player = Start(game, new MegaChainPlayer());
        // An empty gauge alone could also match before the first batch; asking for a batch too
        // makes this the moment after the gauge was spent.
        player.PlayUntil(() => player.Screen.Current is MegaChain { LatestBatch: not null, Gauge: 0 });
    }

    private static void FlyTooFar(TestGame game)
    {
        var player = Start(game, new RocketCrashPlayer());
        // Nobody cashes out, so the rocket flies on until it crashes, for which the limit has to
        // leave enough time.
        game.Until(() => player.Screen.Current is RocketCrash { HasCrashed: true }, limit: 15);
    }

    private static MiniGamePlayer Start(TestGame game, MiniGamePlayer player)
    {
        player.Open(game);
        player.Start();
        return player;
    }
}
