/*
 * Checks how long absences are measured, greeted with the collection popup and paid, whatever the
 * clock, the network or the way of leaving does. The server field lives through a whole test,
 * while the game is replaced at each restart. BeAway stages the absence, and Play then lets server
 * clock and game run on together so that the greeting can appear. Tests read the result from
 * Extractor.CollectableSeconds and IsGreeting.
 */
using Engine;
using Game.Screens;
using Game.Tests.Server;
using Xunit;

namespace Game.Tests.Territory;

/// <summary>The game and its server on one computer, with an extractor that holds six hours.</summary>
public sealed class TimeAwayTests : IDisposable
{
    private const int Hour = 3600;
    /// <summary>
    /// Long, because 90 years are about 2.8 billion seconds, more than an int holds; the product
    /// with an int is then long too.
    /// </summary>
    private const long Year = 365 * 24 * Hour;

    private readonly TestServer server = new();
    private TestGame game;
    /// <summary>
    /// Start makes a new one for each game, so a fault forced on it doesn't outlive a restart
    /// through Start.
    /// </summary>
    private FaultyNetwork network = null!;

    public TimeAwayTests()
    {
        game = Start();
        Data.playerGender.Value = 0;
        Data.tPlayDay.Value = 2; // a change of day must not announce the blacksmith
        Play(20);
    }

    public enum Absence
    {
        Closed,
        Killed,
        Slept,

        /// <summary>Some systems count a sleep as one very long frame.</summary>
        SleptInOneFrame,
        /// <summary>
        /// Frames go on without focus, so this isn't time away and pays nothing.
        /// </summary>
        Minimised,
        PlayedWithoutServer,
    }

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static bool IsGreeting => PopupManager.Instance.GetCurrentPopup()?.Get<ExtractorCollectionPopup>() != null;

    public void Dispose()
    {
        // The game goes first, while the server it talks to still exists.
        game.Dispose();
        server.Dispose();
    }

    /// <summary>
    /// Ten hours are cut to the six that the extractor holds, 200 seconds are too short to count
    /// and 400 are paid whole. A clock that was set back pays nothing instead of a negative time.
    /// </summary>
    [Theory]
    [InlineData(Absence.Closed, 5 * Hour, 5 * Hour)]
    [InlineData(Absence.Closed, 10 * Hour, 6 * Hour)]
    [InlineData(Absence.Closed, 200, 0)]
    [InlineData(Absence.Closed, 400, 400)]
    [InlineData(Absence.Closed, 90 * Year, 6 * Hour)]
    [InlineData(Absence.Closed, -5 * Hour, 0)]
    [InlineData(Absence.Killed, 5 * Hour, 5 * Hour)]
    [InlineData(Absence.Slept, 5 * Hour, 5 * Hour)]
    [InlineData(Absence.Slept, 90 * Year, 6 * Hour)]
    [InlineData(Absence.Slept, -2 * Year, 0)]
    [InlineData(Absence.SleptInOneFrame, 5 * Hour, 5 * Hour)]
    [InlineData(Absence.Minimised, Hour, 0)]
    [InlineData(Absence.PlayedWithoutServer, Hour, 0)]
    public void Time_away_is_greeted_and_paid_once(Absence absence, long seconds, int paidSeconds)
    {
        BeAway(absence, seconds);
        Play(3);
        Assert.Equal(paidSeconds > 0, IsGreeting);
        // The few seconds of tolerance cover the play around the absence.
        Assert.InRange(Extractor.CollectableSeconds, paidSeconds - 3, paidSeconds + 3);
        if (paidSeconds > 0)
        {
            // Five hours are 300 minutes * 100 kills * 0.8, the gold of 24,000 kills.
            var gold = Extractor.CollectableSeconds / 60m * 100 * 0.8m * Drops.GetEffectiveGoldPerKill(false);
            var before = Data.gold.Value;
            game.Tap("claimButton");
            game.Seconds(0.5f);
            Assert.InRange(Data.gold.Value - before, gold - 50, gold + 50); // the fight goes on meanwhile
        }

        // Ten seconds are too short to be paid, so anything collectable after this restart would
        // be the first absence paid again.
        BeAway(Absence.Closed, 10);
        Play(3);
        Assert.Equal((false, 0), (IsGreeting, Extractor.CollectableSeconds));
    }

    /// <summary>
    /// Two hours are already waiting. A clock set back two years takes none of them away, another
    /// hour makes three, and 90 years fill the extractor to six.
    /// </summary>
    [Theory, InlineData(-2 * Year, 2 * Hour), InlineData(Hour, 3 * Hour), InlineData(90 * Year, 6 * Hour)]
    public void An_unclaimed_reward_outlasts_a_crash_and_any_clock(long seconds, int paidSeconds)
    {
        BeAway(Absence.Closed, 2 * Hour);
        Play(3);
        BeAway(Absence.Killed, seconds);
        Play(3);
        Assert.True(IsGreeting);
        Assert.InRange(Extractor.CollectableSeconds, paidSeconds - 5, paidSeconds + 5);
    }

    [Fact]
    public void A_new_day_begins_with_its_announcement_then_the_greeting_then_the_guides_words()
    {
        Data.tPlayDay.Value = 0; // the blacksmith comes on the second day
        StartFromTitle(quest: 54);
        // Only the announcement shows at first; the greeting and the guide's words each wait for
        // what comes before them to be closed.
        Assert.Equal((GameScenePopupIndex.ForgeUnlockPopup, null), (PopupManager.Instance.Top, Talk.Instance.Line));

        game.Key(Key.Escape);
        Play(4);
        Assert.Equal((true, null), (IsGreeting, Talk.Instance.Line));

        game.Tap("claimButton");
        Play(4);
        Assert.Null(Talk.Instance.Line); // the list of rewards is still open
        game.Get<BaseItemToast>().Close();
        Play(1);
        Assert.NotNull(Talk.Instance.Line);
    }

    [Fact]
    public void Kills_count_for_the_guided_quest_while_the_greeting_is_open()
    {
        StartFromTitle(quest: QuestTable.FixedCount + 6); // thirty monsters
        game.Seconds(10); // in frames of a size at which arrows hit
        Assert.True(IsGreeting);
        var count = Data.nowQuestCount.Value;
        // At least one kill must have counted behind the open greeting, but fewer than thirty, so
        // the quest is still running when the count is compared below.
        Assert.InRange(count, 1, 29);

        game.Tap("claimButton");
        Play(1);
        game.Get<BaseItemToast>().Close();
        Play(1);
        Assert.InRange(QuestManager.Instance.CurrentCount, count, 30);
    }

    [Fact]
    public void After_the_greeting_the_collection_opens_in_front_of_the_extractor()
    {
        // The greeting makes the collection popup exist before the extractor's own popup is shown,
        // so the order of creation would leave it behind.
        BeAway(Absence.Closed, Hour);
        Play(3);
        game.Tap("claimButton");
        Play(1);
        game.Get<BaseItemToast>().Close();
        PopupManager.Instance.ShowPopup(GameScenePopupIndex.TerritoryExtractorPopup);
        Play(1);
        game.Tap("collectTab");
        Play(1);

        Assert.True(IsGreeting);
        Assert.True(game.Get<ExtractorCollectionPopup>().Object.Index > game.Get<ExtractorPopup>().Object.Index);
    }

    [Theory, InlineData(false), InlineData(true)]
    public void Time_away_is_paid_although_the_first_answers_were_lost(bool restarts)
    {
        // Sleep keeps the same game and network, so the check made on waking loses its answer as
        // well.
        network.ForcedFault = NetworkFault.AnswerLost;
        BeAway(Absence.Slept, 2 * Hour);
        Play(400);
        Assert.False(IsGreeting);

        network.ForcedFault = null;
        // Away for no time at all: the restart alone must not lose the two hours, and the new
        // network has no forced fault.
        if (restarts)
            BeAway(Absence.Killed, 0);
        Play(400);

        Assert.True(IsGreeting);
        // Some 800 seconds were played meanwhile, and none of them may be added to the two hours.
        Assert.InRange(Extractor.CollectableSeconds, 2 * Hour - 5, 2 * Hour + 5);
    }

    [Fact]
    public void Two_checks_that_overlap_count_one_absence()
    {
        server.Clock.Now += TimeSpan.FromHours(2);
        // No frame runs between the two calls, so the second is made before the game can act on an
        // answer to the first. Counting both would give four hours.
        QVServerAction.Ins.game_main_check_all_doing(QVGameSetting.GMCK_DO_TOUCH);
        QVServerAction.Ins.game_main_check_all_doing(QVGameSetting.GMCK_DO_TOUCH);
        Play(3);

        Assert.InRange(Extractor.CollectableSeconds, 2 * Hour - 5, 2 * Hour + 5);
    }

    /// <summary>
    /// The offer lasts six hours in all: five away leave one, twenty leave none, and a clock set
    /// back 400 days leaves six, not more.
    /// </summary>
    [Theory]
    [InlineData(Absence.Closed, 5 * Hour, 1), InlineData(Absence.Closed, 20 * Hour, 0)]
    [InlineData(Absence.Slept, 20 * Hour, 0), InlineData(Absence.Closed, -400 * 24 * Hour, 6)]
    public void An_open_offer_runs_on_and_the_next_one_waits_for_the_player(
        Absence absence,
        long seconds,
        int hoursLeft
    )
    {
        Data.nowQuestNum.Value = 200;
        var (open, next) = (Deal("pack_hotlimited"), Deal("pack_hotlimited1"));
        open.Open();

        BeAway(absence, seconds);
        Play(20);

        Assert.InRange(open.SecondsLeft, hoursLeft * Hour - 60, hoursLeft * Hour);
        // The next offer must stay unopened even when the first ran out during the absence, and
        // the menu shows a deal only while the first has time left.
        Assert.Equal((HotDeal.NeverOpened, hoursLeft > 0), (next.Cell.Value, MainMenu.Instance.HasHotDeal));

        static HotDeal Deal(string product) => HotDeal.Of(ShopProduct.Get(product))!;
    }

    /// <summary>
    /// Starts a game on the battle screen and logs it in, with its own network and a clock shared
    /// with the server, whose saved state carries over.
    /// </summary>
    private TestGame Start()
    {
        network = new FaultyNetwork(seed: 0);
        var started = server.Play(
            configure: address => address.CreateHandler = () => network,
            scene: "Battle",
            sharesClock: true
        );
        TestServer.LogIn(started);
        return started;
    }

    /// <summary>Comes back on the next day, in the middle of the guided quests.</summary>
    private void StartFromTitle(int quest)
    {
        (Data.firstCastle.Value, Data.nowQuestNum.Value) = (1, quest);
        // The day passes while no game runs; the quest was written beforehand, for the next game
        // to load.
        game.Dispose();
        server.Clock.Now += TimeSpan.FromDays(1);
        game = server.Play(scene: SceneNames.Title, sharesClock: true);
        Play(4);
        game.Tap("tapToStart");
        Play(4);
    }

    /// <summary>
    /// Moves the server's clock and the game in equal steps of half a second, clock first, so the
    /// two never drift apart. Play(3) is six frames.
    /// </summary>
    private void Play(long seconds)
    {
        for (var half = 0; half < seconds * 2; half++)
        {
            server.Clock.Now += TimeSpan.FromSeconds(0.5);
            game.Frames(1, 0.5f);
        }
    }

    /// <summary>
    /// Stages one absence and returns with a running game. Closed and Killed replace the game
    /// field, so objects taken from the old game must not be used afterwards.
    /// </summary>
    private void BeAway(Absence absence, long seconds)
    {
        switch (absence)
        {
            case Absence.Closed or Absence.Killed:
                if (absence == Absence.Closed)
                {
                    game.Dispose();
                }
                else
                {
                    // Writes the save before the crash, so the test is about the missing shutdown
                    // and not about unsaved values.
                    SaveFile.Values.Flush();
                    server.Crash(game);
                }
                server.Clock.Now += TimeSpan.FromSeconds(seconds);
                game = Start();
                break;
            case Absence.Slept or Absence.SleptInOneFrame:
                // The clock leaps while the game gets a single frame, either a short one or one as
                // long as the whole sleep.
                server.Clock.Now += TimeSpan.FromSeconds(seconds);
                game.Frames(1, absence == Absence.Slept ? 0.1f : seconds);
                break;
            case Absence.Minimised:
                game.App.Focused.Raise(false);
                Play(seconds);
                game.App.Focused.Raise(true);
                break;
            default:
                server.Close();
                Play(seconds);
                server.Open();
                // Time for the game to find the server again, so that a wrong payment would show
                // before the caller looks.
                Play(200);
                break;
        }
    }
}
