/*
 * Lets simulated players play seeded games of a booth and compares what they earn for their time.
 * Both theories go through Play, which sums kills and seconds over the seeds 0 to 99, so a result
 * can be repeated.
 */
using Xunit;

namespace Game.Tests.MiniGames;

/// <summary>Effort and skill decide what a game is worth, not the choice of the booth.</summary>
public sealed class FairPlayTests
{
    private const int Games = 100;

    /// <summary>For the result and the next start.</summary>
    private const float PauseSeconds = 5;

    public static TheoryData<GameScenePopupIndex> PayingGames =>
        [.. MiniGameInfo.Booths.Where(game => game.Gold != GoldRule.NoGold).Select(game => game.Popup)];
    /// <summary>
    /// A booth is checked here if it has a careless bot, and it then needs a middling one too, or
    /// the lookup throws.
    /// </summary>
    public static TheoryData<GameScenePopupIndex> TemptingGames => [.. Bots.Careless.Keys];

    [Theory, MemberData(nameof(PayingGames))]
    public void A_minute_of_any_game_pays_about_a_hundred_kills(GameScenePopupIndex popup)
    {
        var (kills, seconds) = Play(Bots.Middling[popup], popup);

        // This is kills per minute: 500 kills in 300 seconds give 100.
        Assert.InRange(60 * kills / seconds, 70, 130);
    }

    [Theory, MemberData(nameof(TemptingGames))]
    public void Clicking_without_looking_earns_less_than_a_third(GameScenePopupIndex popup)
    {
        var careless = Play(Bots.Careless[popup], popup);
        var middling = Play(Bots.Middling[popup], popup);

        Assert.InRange(careless.Kills, 0, middling.Kills / 3);
    }

    private static (double Kills, float Seconds) Play(Func<Random, Bot> newBot, GameScenePopupIndex popup)
    {
        var info = MiniGameInfo.Of(popup);
        var (kills, seconds) = (0m, 0f);
        for (var seed = 0; seed < Games; seed++)
        {
            var bot = newBot(new Random(seed));
            // With the pause a game of 10 seconds costs 15, so short games gain nothing by quick
            // restarts.
            seconds += bot.Play() + PauseSeconds;
            kills += info.KillsFor(bot.Game, bot.Game.Points);
        }
        return ((double)kills, seconds);
    }
}
