/*
 * Loses games through their real screens and checks what the player is shown and paid. Start opens
 * a game with its player class and hands back the screen; AssertLost waits for the result window
 * and compares the whole result.
 */
using Engine;
using Game.Screens;
using Xunit;

namespace Game.Tests.MiniGames;

/// <summary>The games of nerve, lost: they end by themselves and pay nothing.</summary>
public sealed class LostStakeTests : IDisposable
{
    private readonly TestGame game = new(Players.Midway);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_rocket_that_is_left_alone_bursts()
    {
        var screen = Start(new RocketCrashPlayer());

        AssertLost(screen);
        // The extra second lets the score label settle before it is compared with the multiplier
        // at which the rocket burst.
        game.Seconds(1);
        Assert.Equal($"x{((RocketCrash)screen.Current).Multiplier:F2}", game.Get<Label>("score").Text);
    }

    [Fact]
    public void A_flight_without_a_point_tells_how_far_the_record_is()
    {
        // With a record of 7, a flight that scores nothing is 7 short, hence the -7 below.
        SaveFile.Values.Set("BIRD_FLIGHT_BEST", 7);
        Start(new BirdFlightPlayer());

        game.Until(() => game.Get<ResultWindow>().Object.Active, limit: 15);

        Assert.Equal("To the record  -7", game.Get<Label>("difference").Text);
    }

    [Fact]
    public void The_mimic_leaves_the_days_reward_open()
    {
        var screen = Start(new MimicShufflePlayer());
        var shuffle = (MimicShuffle)screen.Current;

        // A chest can't be picked before this phase, so an earlier tap would be lost.
        game.Until(() => shuffle.Phase == MimicShuffle.RoundPhase.AwaitPick);
        game.Tap(screen.Field.World.ToScreen(shuffle.Chests.Single(chest => chest.HoldsMimic).Position));

        AssertLost(screen);
        // A loss must not use up the day's reward; a later win today still earns it.
        Assert.True(MiniGameRecords.PaysGoldNow(screen.Info));
    }

    private MiniGameScreen Start(MiniGamePlayer player)
    {
        player.Open(game);
        player.Start();
        return player.Screen;
    }

    private void AssertLost(MiniGameScreen screen)
    {
        game.Until(() => game.Get<ResultWindow>().Object.Active, limit: 15);
        Assert.Equal(new MiniGameResult(0, false, 0, 0), screen.Result);
    }
}
