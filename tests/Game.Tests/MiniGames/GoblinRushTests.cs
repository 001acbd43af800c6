/*
 * Checks the daily attempts, scores and reward tiers of the thief-catching event, mostly by
 * pressing its real buttons. A simulated player opens the popup and plays, while the assertions
 * read the event service and the saved player data. Opening comes before starting, and the saved
 * counters are set before opening where a test needs them. The last test steps the model alone,
 * with its own kinds of thieves.
 */
using Engine;
using Game.Screens;
using Xunit;
using static Game.GoblinRushService;

namespace Game.Tests.MiniGames;

public sealed class GoblinRushTests : IDisposable
{
    private readonly TestGame game = new(Players.Midway);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_day_has_three_free_games_then_two_for_an_advertisement_and_each_counts_once_however_it_ends()
    {
        var player = new GoblinRushPlayer();
        var scores = new List<int>();
        // With this set, the advertisement starts lead into the game without the wait that the
        // next test has to make.
        Data.adFree.Value = 1;
        player.Open(game);

        foreach (var start in new[] { "free", "free", "free", "ad", "ad" })
        {
            Assert.Equal(start == "ad", game.Get<PushButton>("adStartButton").Object.Active);
            game.Tap(start + "StartButton");
            if (scores.Count == 0)
            {
                // Only the first game is played out. The others are left as soon as they have
                // points, which must use up an attempt all the same.
                player.Finish();
                Assert.Equal($"New record!  +{player.Screen.Current.Score:N0}", game.Get<Label>("difference").Text);
            }
            else
                player.PlayUntil(() => player.Screen.Current.Score > 0);
            scores.Add((int)player.Screen.Current.Score);
            game.Tap("leaveButton");
            game.Seconds(0.6f);
            // The label shows the free games left, 2 after the first, and stays at 0 during the
            // two for advertisements.
            Assert.EndsWith($"{Math.Max(0, 3 - scores.Count)} / 3", game.Get<Label>("attemptsText").Text);
            game.Tap("enterRush");
            game.Seconds(0.6f);
        }

        Assert.Equal((scores.Sum(), scores.Max()), (WeeklyScore, BestScore));
        Assert.True(game.Get<Label>("noAttempts").Object.Active);
        Assert.False(TryConsumeFreeAttempt() || TryConsumeAdAttempt());
    }

    [Theory, InlineData(false, 1), InlineData(true, 0)]
    public void An_advertisement_starts_a_game_unless_the_popup_was_closed_meanwhile(bool closes, int used)
    {
        var player = new GoblinRushPlayer();
        // Three games played use up the free ones, so the advertisement button is on offer.
        Data.goblinRushPlayCnt.Value = 3;
        player.Open(game);

        game.Tap("adStartButton");
        if (closes)
            player.Screen.HidePopup();
        game.Until(() => QVAds.IsAdPlaying);
        game.Seconds(6);

        Assert.False(QVAds.IsAdPlaying);
        // The attempt is taken only when the advertisement ends with the popup still open; a
        // closed popup neither uses one nor starts a game.
        Assert.Equal((used, !closes), (Data.goblinRushAdPlayCnt.Value, player.Screen.State == MiniGameState.Playing));
    }

    [Fact]
    public void A_double_press_on_the_results_button_takes_no_attempt()
    {
        var player = new GoblinRushPlayer();
        player.Open(game);
        player.Start();
        player.Finish();

        // The first press leaves the results. The second comes right after and must not start a
        // game: of three attempts only the one played is gone, so 2 are left.
        game.Key(Key.Enter);
        game.Key(Key.Enter);

        Assert.Equal((MiniGameState.Ready, 2), (player.Screen.State, FreeAttemptsLeft));
    }

    [Fact]
    public void What_is_caught_counts_at_once_however_the_game_ends()
    {
        var player = new GoblinRushPlayer();
        player.Open(game);
        player.Start();
        player.PlayUntil(() => player.Screen.Current.Score > 0);

        Assert.Equal((player.Screen.Current.Score, player.Screen.Current.Score), (WeeklyScore, BestScore));
    }

    [Fact]
    public void A_tier_pays_once_when_it_is_reached()
    {
        var reward = Tiers[2].Reward;
        // One point short, the claim gives nothing; the next point reaches the tier.
        AddPoints(Tiers[2].RequiredScore - 1, 1);
        new GoblinRushPlayer().Open(game);
        Assert.Empty(ClaimTier(2));
        AddPoints(1, 1);
        var before = Items.Amount(reward.Type);

        game.Tap("tier2/claimButton");

        // The button has already paid, so a second claim must come back empty and leave the amount
        // alone.
        Assert.Empty(ClaimTier(2));
        Assert.Equal(before + reward.Amount, Items.Amount(reward.Type));
        Assert.False(game.Get<PushButton>("tier2/claimButton").Object.Active);
        Assert.NotEmpty(ClaimTier(0));
        // Claimed tiers are kept as bits: tier 0 sets 1 and tier 2 sets 4, together 0b101.
        Assert.Equal(0b101, Data.goblinRushRewardBit.Value);
    }

    [Theory, InlineData(MoneyVisualType.GoldenJewel, 0), InlineData(MoneyVisualType.Dice, 31)]
    public void Golden_jewels_and_tiers_without_a_bit_are_refused(MoneyVisualType type, int tier)
    {
        Assert.Empty(ClaimTier(tier, new GoblinRushRewardTier(0, type, 5)));
        // A refusal must leave no mark, or the tier would count as claimed without having paid.
        Assert.Equal(0, Data.goblinRushRewardBit.Value);
    }

    [Fact]
    public void Six_thieves_at_most_run_inside_the_vault_and_none_is_caught_while_it_escapes()
    {
        // Only the second kind has a score of 10, so the check on the scores below proves that the
        // first does not turn up.
        var rush = new GoblinRush(new Random(1), [new("Never", -3, 1, 1, 1, 1), new("Lasting", 5, 10, 20, 1, 1)]);
        var most = 0;

        while (!rush.Thieves.Any(thief => thief.State == GoblinRush.ThiefState.Escaping))
        {
            // The bounds hold for as long as nobody escapes; the loop ends with the first who
            // does, before he can leave the vault.
            Assert.All(rush.Thieves, thief => Assert.InRange(thief.Position.X, -4.961f, 4.961f));
            rush.Step(0.02f);
            most = Math.Max(most, rush.Thieves.Count);
        }

        var first = rush.Thieves[0];
        // An escaping thief runs to the side he is on: at a positive X his direction is 1.
        Assert.Equal((6, Math.Sign(first.Position.X)), (most, first.Direction));
        Assert.Equal(38.8, rush.SecondsLeft, tolerance: 0.1);
        Assert.All(rush.Thieves, thief => Assert.Equal(10, thief.Kind.Score));
        // Another thief may stand at the same place, so the catch may return someone, but not the
        // one escaping.
        Assert.NotSame(first, rush.Catch(first.Position));
    }
}
