/*
 * Plays raids through the real interface against a test server and compares what the device keeps
 * with what the server logs. Most tests go through the same helpers: Enter opens the lobby, starts
 * a run and deals the first damage, Finish ends it in a chosen way, and PassDays moves the
 * server's clock and lets the client notice. A score is the power of ten of the damage, so the
 * 1e12 dealt by Enter is expected as 12. Battles are watched through the stage's Special, which is
 * null when no special battle is on.
 */
using Engine;
using Game.Battle;
using Game.Screens;
using Game.Tests.Server;
using GameServer;
using Xunit;

namespace Game.Tests;

/// <summary>Whole raids, by mouse, on a real server.</summary>
public sealed class RaidServerTests : IDisposable
{
    private readonly TestServer server = new();
    private readonly TestGame game;

    public RaidServerTests()
    {
        game = server.Play(scene: "Battle");
        DB_PlayerGameData.Ins.firstCastle.Value = 1;
        DB_PlayerGameData.Ins.nowQuestNum.Value = 266;
        ShopShare.EndOffers(DB_PlayerGameData.Ins);
        Options.Ins.Choose(Option.AutoEnergyMode, false);
        TestServer.LogIn(game);
        // An invincible castle keeps a run from ending by itself, so that only Finish or the time
        // limit ends it.
        Battlefield.Instance.castle.Entity.Invincibility = true;
    }

    private static StageManager Stage => StageManager.Instance;

    /// <summary>
    /// One entry for each run the server knows; null stands for a run that was started but never
    /// got a score.
    /// </summary>
    private List<double?> LoggedScores =>
        server
            .Server.Get<Database>()
            .Read(db =>
                db.All($"SELECT score FROM raid_runs", row => row.IsDBNull(0) ? (double?)null : row.GetDouble(0))
            );

    public void Dispose()
    {
        // The game goes first, so that the server is still there while it closes.
        game.Dispose();
        server.Dispose();
    }

    [Theory]
    [InlineData(false, BattleEnd.TimeUp, true)]
    [InlineData(true, BattleEnd.CastleFell, true)]
    [InlineData(true, BattleEnd.GivenUp, false)]
    public void A_run_counts_unless_it_is_given_up(bool isTrial, BattleEnd end, bool counts)
    {
        var raid = isTrial ? RaidMode.Trial : RaidMode.World;
        Enter(raid);
        Assert.Equal(isTrial, StatManager.Instance.Stats.IsLimited);
        Finish(end);

        Assert.Equal(counts ? 12 : 0, raid.Score.Value, 3);
        // Giving up still leaves the row made at the start, with null as its score. The list is
        // therefore not empty in that case.
        Assert.Equal([counts ? 12 : null], LoggedScores);
        Assert.Equal(counts, Rankings.Instance.OwnRank(raid.Board) > 0);
        Assert.Equal(counts ? 2 : 0, PopupManager.Instance.GetPopupCount());
    }

    [Fact]
    public void A_retry_is_a_run_with_a_number_of_its_own_even_when_pressed_twice()
    {
        Enter(RaidMode.Trial);
        Finish(BattleEnd.CastleFell);

        game.Tap("retryButton");
        // The second press comes directly after the tap. Were it to start a run too, the log below
        // would hold a third row.
        game.Get<RaidResultPopup>().Retry();
        Deal(1e14);
        Assert.Equal((true, false), (StatManager.Instance.Stats.IsLimited, PopupManager.IsAnyOpen));
        Finish(BattleEnd.CastleFell);

        Assert.Equal([12, 14], LoggedScores);
    }

    [Fact]
    public void A_run_whose_start_request_fails_counts_on_the_device()
    {
        server.Close();
        Enter(RaidMode.World);
        // The server is back before the run ends, so only the start request is missing. Without it
        // the server has no run to give a score to, while the device still counts the 12.
        server.Open();
        Finish(BattleEnd.CastleFell);

        Assert.Equal(12, RaidMode.World.Score.Value, 3);
        Assert.Empty(LoggedScores);
    }

    [Fact]
    public void A_raid_leaves_the_battle_in_which_it_is_chosen_after_a_yes()
    {
        Assert.True(Stage.Enter(new JobChallenge()));

        RaidBattle.Start(RaidMode.World);
        // After a second the job challenge must still be on, because the raid waits for the
        // player's answer.
        game.Seconds(1);
        Assert.IsType<JobChallenge>(Stage.Special);
        game.Tap("answers/ok");
        game.Until(() => Stage.Special is RaidBattle);
    }

    [Fact]
    public void A_late_answer_does_not_end_a_battle_that_was_entered_meanwhile()
    {
        game.Open(RaidMode.World.Lobby);
        RaidBattle.Start(RaidMode.World);
        // The job challenge is entered before any game time passes, so the answer to the raid's
        // start finds another battle on the stage.
        Assert.True(Stage.Enter(new JobChallenge()));
        game.Seconds(2);

        Assert.IsType<JobChallenge>(Stage.Special);
    }

    [Fact]
    public void A_guest_is_refused_only_by_the_raid_that_bars_guests()
    {
        QVGameSetting.Ins.i_trialraid_available_guest = 0;

        RaidBattle.Start(RaidMode.Trial);
        game.Seconds(1);
        Assert.Null(Stage.Special);
        Assert.Equal([Texts.Get("GuestWorldRaidBlocked")], Steps.Messages());

        RaidBattle.Start(RaidMode.World);
        game.Until(() => Stage.Special is RaidBattle);
    }

    [Fact]
    public void A_weaker_run_keeps_the_best_score()
    {
        // The best score stands for 1e13 damage, ten times what Enter deals. The weaker run is
        // still logged with its own score.
        RaidMode.World.Score.Value = 13;
        Enter(RaidMode.World);
        Finish(BattleEnd.CastleFell);

        Assert.Equal(13, RaidMode.World.Score.Value);
        Assert.Equal([12], LoggedScores);
    }

    [Fact]
    public void A_run_that_outlasts_its_season_does_not_count()
    {
        Enter(RaidMode.World);
        PassDays(7);
        Finish(BattleEnd.CastleFell);

        // The score may not slip into the past season either, hence the check of both values.
        Assert.Equal((0, 0), (RaidMode.World.Score.Value, RaidMode.World.PrevScore.Value));
        Assert.Equal([Texts.Get("WorldRaidChanged")], Steps.Messages());
    }

    [Fact]
    public void A_trial_run_counts_when_a_week_turns_in_the_middle_of_its_season()
    {
        Enter(RaidMode.Trial);
        // Only the client's time moves here, by one week of a season that lasts two. A world run
        // would be dropped at such a turn.
        QVTime.Ins.ResetTimeFrom(QVTime.Ins.GetServerEpochTime() + 7 * 86400); // the next main check counts the week
        Finish(BattleEnd.CastleFell);

        Assert.Equal(12, RaidMode.Trial.Score.Value, 3);
    }

    [Fact]
    public void The_last_seasons_rank_is_paid_once()
    {
        var raid = RaidMode.World;
        raid.Score.Value = 99; // the run's save was lost
        PassDays(7);
        Assert.True(RedDotManager.Instance.GetNode(RedDotKey.RAID_REWARD).IsActive);

        for (var i = 0; i < 3; i++)
        {
            // The second call follows the first with no time between them, the third a second
            // later, so a repeat is tried both at once and after a wait. One payment of 3000 must
            // remain.
            RaidRuns.Ins.ReceiveRankReward(raid, _ => { });
            game.Seconds(i);
        }

        Assert.Equal(3000, DB_PlayerGameData.Ins.courageToken.Value);
        Assert.False(RedDotManager.Instance.GetNode(RedDotKey.RAID_REWARD).IsActive);
    }

    [Fact]
    public void No_run_starts_while_the_season_is_settled_and_nobody_is_asked_to_leave_a_fight_for_it()
    {
        // Ten past midnight lies inside the settling time, which lasts until 00:30.
        PassDays(6.5 + 10.0 / 1440); // Monday, ten past midnight
        Assert.True(Stage.Enter(new JobChallenge()));
        RaidBattle.Start(RaidMode.World);
        game.Seconds(1);

        Assert.IsType<JobChallenge>(Stage.Special);
        // The refusal is the sole message: the question whether to leave the job challenge must
        // not come first.
        Assert.Equal([Texts.Get("WorldRaidSettlingMsg")], Steps.Messages());
    }

    [Theory, InlineData(false), InlineData(true)]
    public void The_lobby_of_a_raid_leads_to_its_own_shop(bool isTrial)
    {
        OpenLobby(isTrial ? RaidMode.Trial : RaidMode.World);
        game.Tap("shopButton");
        game.Seconds(1);
        Assert.True(
            PopupManager.Instance.IsOpen(
                isTrial ? GameScenePopupIndex.TrialRaidShopPopup : GameScenePopupIndex.RaidShopPopup
            )
        );
    }

    private void PassDays(double days)
    {
        // Moving the clock alone changes nothing on the client; the main check makes it ask the
        // server, and the second that follows leaves time for the answer.
        server.Clock.Now += TimeSpan.FromDays(days);
        QVServerAction.Ins.game_main_check_all_doing(QVGameSetting.GMCK_DO_TOUCH);
        game.Seconds(1);
    }

    private void OpenLobby(RaidMode raid)
    {
        PopupManager.Instance.RequestHideAllAndShowPopup(GameScenePopupIndex.CompetitionPopup);
        game.Seconds(1);
        game.Tap(raid.IsTrial ? "trialRaid" : "worldRaid");
        game.Seconds(1);
    }

    private void Enter(RaidMode raid)
    {
        OpenLobby(raid);
        var buttons = new List<PushButton>();
        Scenes.FindAll(buttons, activeOnly: true);
        // Single makes the test fail if more than one active button has this name.
        game.Tap(buttons.Single(button => button.Object.Name == "tryButton"));
        Deal(1e12);
    }

    private void Deal(double damage)
    {
        // The run begins only after the server's answer and the loading of the scene, so the
        // damage waits until the raid has its bones.
        game.Until(() => Stage.Special is RaidBattle { Bones.Count: > 0 }, 15);
        Monsters.Living[0].monsterEntity.TakeDamage(damage, default);
    }

    private void Finish(BattleEnd end)
    {
        // For TimeUp neither branch acts: the wait below is long enough for the run's own time
        // limit to end it.
        if (end == BattleEnd.GivenUp)
            game.TapEach("giveupBtn", "answers/ok"); // it would be a record
        else if (end == BattleEnd.CastleFell)
            Stage.FailAndRestart();
        game.Until(() => Stage.Special == null, 121);
        game.Seconds(3);
    }
}
