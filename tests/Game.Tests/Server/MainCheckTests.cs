/*
 * Checks how a logged-in game takes over dates, limits, mail and config from the server. The tests
 * put marker values into the player's data, move the server's clock or change its config, call
 * Check to send the request and let frames pass, and then compare the data. The raid score test
 * instead hands the refresh its counters directly. Expected dates count from noon on Monday, 5
 * January 2026, in server time.
 */
using System.Text.Json.Nodes;
using Engine;
using GameServer;
using Xunit;

namespace Game.Tests.Server;

public sealed class MainCheckTests : IDisposable
{
    /// <summary>
    /// xUnit builds a new instance of the class for each test case, so a clock or config changed in
    /// one case is gone in the next.
    /// </summary>
    private readonly TestServer testServer = new();
    private readonly TestGame game;
    private readonly QVServerAction client;
    private readonly DB_PlayerGameData data;

    public MainCheckTests()
    {
        game = testServer.Play();
        client = TestServer.LogIn(game);
        data = DB_PlayerGameData.Ins;
        game.Frames(3);
    }

    /// <summary>
    /// The order counts: the raid score test joins the names of the cleared scores in this order
    /// and compares the text with its row.
    /// </summary>
    private DB_PrefFloat[] RaidScores =>
        [data.worldRaidScoreN1, data.worldRaidScoreN2, data.trialRaidScoreN1, data.trialRaidScoreN2];

    public void Dispose()
    {
        game.Dispose();
        testServer.Dispose();
    }

    /// <summary>
    /// Three days bring one daily reset, not three, and the second Check must add nothing. Seven is
    /// a marker: it stays where no new period began and becomes 0 where one did.
    /// </summary>
    [Fact]
    public void Limits_start_over_once_however_many_days_have_passed()
    {
        data.dailyKillCount.Value = 7;
        data.weeklyGetBox.Value = 7;
        data.packageMonthlyAllBuyCount.Value = 7;
        // Entries are topped up, not zeroed: mineEnter goes from 1 to 3, keyMineAcc grows by the
        // same 2, and trialEnter stays at 5.
        data.mineEnter.Value = 1;
        data.trialEnter.Value = 5;
        data.treasureGoblinCount.Value = 4;
        data.firstCashReward.Value = 1;
        data.attendance28DCount.Value = 28;
        data.attendance28DAvailableCount.Value = 28;
        var days = data.tPlayDay.Value;
        var keys = data.keyMineAcc.Value;

        testServer.Clock.Now += TimeSpan.FromDays(3); // from Monday to Thursday
        Check();
        Check();

        Assert.Equal(
            (0, 7, 7),
            (data.dailyKillCount.Value, data.weeklyGetBox.Value, data.packageMonthlyAllBuyCount.Value)
        );
        Assert.Equal(
            (days + 1, 3, keys + 2, 5),
            (data.tPlayDay.Value, data.mineEnter.Value, data.keyMineAcc.Value, data.trialEnter.Value)
        );
        Assert.Equal(
            (0, 2, 0, 1),
            (
                data.treasureGoblinCount.Value,
                data.firstCashReward.Value,
                data.attendance28DCount.Value,
                data.attendance28DAvailableCount.Value
            )
        );

        // From 8 January this leads to 5 February, so a new week and a new month have both begun.
        testServer.Clock.Now += TimeSpan.FromDays(28);
        Check();
        Assert.Equal((0, 0), (data.weeklyGetBox.Value, data.packageMonthlyAllBuyCount.Value));
    }

    /// <summary>
    /// A date far ahead resets the three limits. Going back to 2000 and then to the true date must
    /// leave the new values alone, and a month later they must reset again, although that date is
    /// still far below the highest one seen.
    /// </summary>
    [Fact]
    public void A_wrong_clock_that_is_set_right_neither_repeats_a_limit_nor_holds_one_up()
    {
        DB_PrefInt[] limits = [data.dailyKillCount, data.weeklyGetBox, data.packageMonthlyAllBuyCount];
        var today = testServer.Clock.Now;
        CheckOn(today.AddYears(70));
        Assert.Equal([0, 0, 0], Used(7));

        CheckOn(new(2000, 1, 1, 0, 0, 0, TimeSpan.Zero));
        CheckOn(today);
        Assert.Equal([7, 7, 7], Used(7));

        CheckOn(today.AddMonths(1));
        Assert.Equal([0, 0, 0], Used(7));

        void CheckOn(DateTimeOffset date)
        {
            testServer.Clock.Now = date;
            Check();
        }

        // Reads the values before it overwrites them, so a call reports what the last checks left
        // and sets the marker for the next ones.
        int[] Used(int next)
        {
            int[] used = [.. limits.Select(limit => limit.Value)];
            foreach (var limit in limits)
                limit.Value = next;
            return used;
        }
    }

    /// <summary>
    /// The four steps add up to two days. With 11 the dates go from 14 January to 3, 4, 15 and 16
    /// January, which ends in the week where it started, so no season is over. With 9500 the clock
    /// falls back about 26 years.
    /// </summary>
    [Theory, InlineData(11), InlineData(9500)]
    public void A_clock_that_is_behind_for_two_days_ends_no_season(int days)
    {
        testServer.Clock.Now += TimeSpan.FromDays(9); // to the second week of a trial raid
        Check();
        IDBPrefNumber[] counts =
        [
            data.eventMoney1Num,
            data.bountyExchangeBuyCounts[0],
            data.zirerPickupCount[0],
            data.worldRaidRankRewardGet,
            data.trialRaidRankRewardGet,
            data.trialRaidShop2WeekLimit[0],
        ];
        foreach (var count in counts)
            count.Value = 7;
        foreach (var score in RaidScores)
            score.Value = 7;

        foreach (var passed in (int[])[-days, 1, days, 1])
        {
            testServer.Clock.Now += TimeSpan.FromDays(passed);
            Check();
        }

        Assert.All(counts, count => Assert.Equal(7, count.Value));
        Assert.All(RaidScores, score => Assert.Equal(7, score.Value));
    }

    [Fact]
    public void A_new_day_begins_when_its_countdown_ends()
    {
        var left = QVTime.Ins.restDay_ServerSec;
        // Stops three seconds before midnight. The range below starts at 1 because the frames in
        // Check may use up part of that time.
        testServer.Clock.Now += TimeSpan.FromSeconds(left - 3);
        Check();
        data.dailyKillCount.Value = 7;
        Assert.InRange(MissionClock.SecondsLeft(Quest_type.Daily), 1, 3);

        // The game then runs one second longer than the countdown can have left. Check is not
        // called, so the reset must come from the game itself.
        testServer.Clock.Now += TimeSpan.FromSeconds(3);
        game.Seconds(4);

        Assert.Equal(0, data.dailyKillCount.Value);
        Assert.InRange(MissionClock.SecondsLeft(Quest_type.Daily), 86_395, 86_400);
    }

    [Fact]
    public void The_poll_brings_mail_and_the_server_time()
    {
        testServer
            .Server.Get<Database>()
            .Write(db =>
            {
                // Only the first of the three may arrive: the second ran out four days before the
                // server's date, and the third has another recipient.
                Mailbox.Send(db, client.UN, 40, 500, "Welcome", new DateTime(2026, 2, 1));
                Mailbox.Send(db, client.UN, 40, 1, "Too late", new DateTime(2026, 1, 1));
                Mailbox.Send(db, client.UN + 1, 40, 1, "For somebody else", new DateTime(2026, 2, 1));
                return 0;
            });

        Check();

        var mail = Assert.Single(MailController.Instance.Mails, mail => mail.Entry!.Id == 40);
        Assert.Equal((500, "Welcome"), (mail.Value, mail.Description));
        // Noon on 5 January to midnight on 1 February is 26.5 days; the tolerance is about 86
        // seconds.
        Assert.Equal(26.5, (mail.Expiration!.Value - Time.Wall).TotalDays, 0.001);
        var time = QVTime.Ins;
        var now = time.GetServerEpochTime();
        // This epoch time counts Korean time as if it were UTC, so noon there is noon here, and
        // the UTC value below is 9 hours less.
        Assert.Equal(new DateTimeOffset(2026, 1, 5, 12, 0, 0, TimeSpan.Zero).ToUnixTimeSeconds(), now, 1.0);
        Assert.InRange(time.restDay_ServerSec, 12 * 3600 - 3, 12 * 3600);
        game.Seconds(60);
        Assert.Equal((now + 60, now + 60 - 9 * 3600), (time.GetServerEpochTime(), time.GetServerUtcEpochTime()));
        Assert.InRange(time.restDay_ServerSec, 12 * 3600 - 63, 12 * 3600 - 60);
        // The difference leaves out the rest of today: 6 January to 1 February is 26 days.
        Assert.Equal(26 * 24 * 3600, time.restMonth_ServerSec - time.restDay_ServerSec);
    }

    [Fact]
    public void Chapters_that_the_server_adds_during_play_count_their_kills()
    {
        data.enemyKillCount[2].Value = 5;
        testServer.Server.Get<Config>().Set("i_max_stage", "2549");
        Check();

        data.nowStage.Value = Stages.MaxNowStage;
        KillCounters.Count(monsterNumber: 2);
        Assert.Equal(
            (255, 5, 1),
            (data.enemyKillCount.Count, data.enemyKillCount[2].Value, data.enemyKillCount[252].Value)
        );
        Assert.Same(StageData.Of(1549), StageData.Of(2549));
        Assert.True(Assets.Get<ArchivesMonsterDatabase>().TryGetById(252, out _));

        // The filter accepts every key, so a missing one would mean that a save leaves out the new
        // counter.
        var request = new JsonObject();
        new CloudDelta().AddTo(request, 1, _ => true);
        Assert.True(request.ContainsKey("eKill252"));
    }

    /// <summary>
    /// In these rows, entering an odd week clears world raid score N1 and an even week N2. The
    /// trial raid changes only on even weeks: 10 to 11 leaves it alone, 10 to 12 clears trRaidN2,
    /// and 3 to 7 passes through both of its slots.
    /// </summary>
    [Theory]
    [InlineData(10, 11, "wrRecordN1")]
    [InlineData(10, 12, "wrRecordN1 wrRecordN2 trRaidN2")]
    [InlineData(4, 5, "wrRecordN1")]
    [InlineData(5, 6, "wrRecordN2 trRaidN1")]
    [InlineData(3, 7, "wrRecordN1 wrRecordN2 trRaidN1 trRaidN2")]
    public void Raid_scores_of_past_periods_are_cleared(int from, int to, string cleared)
    {
        data.reWeek1.Value = data.weekCount.Value = from;
        foreach (var score in RaidScores)
        {
            score.Value = 1;
        }

        PeriodicRefresh.UpdateDailyWeeklyMonthlyRefresh(
            new()
            {
                ["reDay"] = data.reDay.Value + 1,
                ["reWeek1"] = to,
                ["reWeek2"] = 1,
                ["reMonth"] = 1,
            }
        );

        Assert.Equal(
            cleared,
            string.Join(' ', RaidScores.Where(score => score.Value == 0).Select(score => score.GetKeyName()))
        );
    }

    /// <summary>
    /// Three frames let the game receive and apply the answer; without them the asserts would read
    /// old data.
    /// </summary>
    private void Check()
    {
        client.game_main_check_all_doing(QVGameSetting.GMCK_JUST_DOING);
        game.Frames(3);
    }
}
