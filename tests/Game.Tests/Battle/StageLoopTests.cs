/*
 * Plays the loop of stages in a running game: farming, challenges, chapter bosses, special battles
 * and the ways back from them. Start boots a game with preset progress, and Restart boots another
 * on the same data folder, so that what it shows has been saved. Tests then press buttons or call
 * the stage manager, and decide a fight with KillAll, WinUntil or DestroyCastle. AssertFarming
 * checks that the game has settled into farming again. The properties read global instances, so
 * one game must be disposed before the next begins.
 */
using System.Numerics;
using Engine;
using Game.Battle;
using Xunit;
using static Game.Tests.Battle.ProtectedBattle;

namespace Game.Tests.Battle;

/// <summary>The test decides who wins: monsters and castle take no harm but what it deals.</summary>
public sealed class StageLoopTests : IDisposable
{
    private readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("stages-");
    /// <summary>
    /// Start sets this, so a test has to call it before anything else. Dispose relies on it too.
    /// </summary>
    private TestGame game = null!;

    private static StageManager Stage => StageManager.Instance;
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    /// <summary>
    /// Hides the class of the same name inside these tests, which is why they write
    /// Game.Battle.Castle in full for its constants.
    /// </summary>
    private static PlayerEntity Castle => Battlefield.Instance.castle.Entity;

    public void Dispose()
    {
        // The game goes first, since the folder deleted next is the one it keeps its data in.
        game.Dispose();
        folder.Delete(recursive: true);
    }

    [Fact]
    public void Idle_farming_fills_the_field_and_brings_an_elite_for_a_hundred_kills()
    {
        Start(stage: 10);
        game.Seconds(3);
        Assert.Equal(StageData.Of(10).MaxMonsters, Monsters.Living.Count);
        for (var kills = 0; kills < 100; kills++)
        {
            // Checked before each kill, so an elite that comes before the hundredth kill fails the
            // test.
            Assert.DoesNotContain(Monsters.Living, enemy => enemy.monsterEntity.monster_Rank == Monster_rank.Elite);
            // Kills can outrun the arrival of new monsters, and indexing an empty list would
            // throw.
            game.Until(() => Monsters.Living.Count > 0);
            Kill(Monsters.Living[0]);
        }
        Assert.Single(Monsters.Living, enemy => enemy.monsterEntity.monster_Rank == Monster_rank.Elite);
        KillAll();
        game.Seconds(4.8f);
        // After the elite's death the field stays empty for 4.8 seconds and has monsters again by
        // 5.2, so the pause is about five seconds.
        Assert.Empty(Monsters.Living);
        game.Seconds(0.4f);
        Assert.NotEmpty(Monsters.Living);
    }

    [Theory]
    [InlineData(50, false), InlineData(60, false), InlineData(61, false), InlineData(75, false)]
    [InlineData(60, true), InlineData(61, true)]
    public void Every_frame_rate_brings_five_monsters_a_second(int framesPerSecond, bool isTrial)
    {
        Start(stage: 10);
        // The usual limit would stop the arrivals. About 50 come during the measurement, which
        // fits under 100 along with those already there.
        SpawnManager.Instance.GlobalMaxMonsterCount = 100;
        if (isTrial)
            DungeonBattle.Enter(Dungeons.Trial, 0);
        game.Seconds(isTrial ? 4 : 1);
        var before = Monsters.Living.Count;
        // The frames add up to ten seconds at any rate, for example 610 frames of 1/61 second.
        // Five a second make 50, with one more or less allowed for where the interval begins.
        game.Frames(10 * framesPerSecond, 1f / framesPerSecond);
        Assert.InRange(Monsters.Living.Count - before, 49, 51);
    }

    [Fact]
    public void One_number_can_replace_the_size_of_all_crowds_and_waves()
    {
        Start(stage: 10);
        SpawnManager.Instance.GlobalMaxMonsterCount = 3;
        // Clears the monsters that came under the old limit, so that the count shows the new one.
        KillAll();
        game.Seconds(3);
        Assert.Equal(3, Monsters.Living.Count);
        Stage.ForceChallengeMode();
        game.Until(() => Stage is { stageType: Stage_type.Main, IsFading: false });
        Assert.Equal(3, Monsters.Living.Count);
    }

    [Fact]
    public void Challenges_chain_up_to_the_chapter_boss_which_opens_the_next_landscape()
    {
        Start(stage: 48);
        game.Tap("challengeModeButton");
        // Wins stages 48 and 49 in a row. The chapter's last stage then stays current, because the
        // boss has to fall before stage 50 opens.
        WinUntil(() => Stage.stageType == Stage_type.Idle && !Stage.IsFading);
        Assert.Equal((49, 49, true), (Stages.Now, Data.clearStage.Value, Stages.IsChapterBossDue));

        game.Tap("chapterBossTryButton");
        // Matches when exactly one monster is alive and it is a Boss.
        game.Until(() => Monsters.Living is [Boss]);
        // The archer holds his fire at first, although the boss already counts as living.
        Assert.False(Battlefield.Instance.player.IsAttacking);
        game.Until(() => Battlefield.Instance.player.IsAttacking, limit: 20);
        WinUntil(() => Stage.stageType == Stage_type.Idle && !Stage.IsFading);
        Assert.Equal((50, 0), (Stages.Now, Data.clearChapterBoss.Value));
        // Stages count from 0 with 50 to a chapter, so stage 50 is the first of the second
        // chapter.
        Assert.Equal("Stage 2-1", game.Get<Label>("idleStageTextObj/stage").Text);
        Assert.Equal("bg2_ground", game.Get<Backdrop>("Scenery/ground").Sprite!.Name);
        AssertFarming();
    }

    /// <summary>Figures, animations, pictures and sounds of all chapters are asked for here by their names.</summary>
    [Fact]
    public void Every_chapter_plays_through_with_all_it_needs()
    {
        Start(stage: 0);
        for (var chapter = 0; chapter < Stages.LastChapter; chapter++)
        {
            // Picks the last stage but one of a chapter, 98 for chapter 1. Two wins from there
            // make its boss due.
            StageSelect.Choose(chapter * 50 + 48);
            Stage.ForceChallengeMode();
            WinUntil(() => Stage.stageType == Stage_type.Idle && !Stage.IsFading);
            // This second challenge is the boss fight. It runs for a while before the win, longer
            // in the first ten chapters, so that more of it is played.
            Stage.ChallengeMode();
            game.Seconds(chapter < 10 ? 15 : 4);
            WinUntil(() => Stage.stageType == Stage_type.Idle && !Stage.IsFading);
        }
        // The last round chose 39 * 50 + 48 = 1998, and there is no further stage to move on to.
        Assert.Equal((1998, true), (Stages.Now, Stages.IsAllChapterClear));
        Assert.False(game.Get<Box>("challengeModeButton").Object.Active);
        Assert.DoesNotContain(game.Log, line => line.Level == LogLevel.Warn);
    }

    [Fact]
    public void The_castle_does_not_roll_away_from_the_last_stage()
    {
        Start(stage: 1999);
        // The first fight wins stage 1999 and the second wins the boss of its chapter.
        for (var fight = 0; fight < 2; fight++)
        {
            Stage.ChallengeMode();
            WinUntil(() => Stage.stageType == Stage_type.Idle && !Stage.IsFading);
        }
        Assert.True(Stages.IsAllChapterClear);
        AssertFarming();

        var clears = 0;
        GlobalEventModule.AddEvent(StageEvent.Cleared, () => clears++, null);
        Stage.ForceChallengeMode();
        // With everything cleared the last stage can still be fought. Two clears in a row show
        // whether the castle drifts from its place.
        WinUntil(() => clears == 2);
        game.Until(() => !Stage.IsFading);
        Assert.Equal(Game.Battle.Castle.CastlePosOrigin, Battlefield.Instance.MoveObject.Position);
    }

    [Theory, InlineData(true, false), InlineData(false, false), InlineData(false, true)]
    public void A_lost_challenge_returns_to_farming_by_a_defeat_or_a_word_about_the_clock(
        bool castleFalls,
        bool hasAdvice
    )
    {
        Start(stage: 30, hasAdvice ? Players.Midway : null);
        var defeats = 0;
        GlobalEventModule.AddEvent(StageEvent.Defeated, () => defeats++, null);
        game.Tap("challengeModeButton");
        game.Seconds(62);
        // After 62 seconds the clock is about to run out, so the next four seconds end the
        // challenge even if the castle stands.
        Assert.Matches("00:0[01]", game.Get<Label>("dungeonTimerObj/text").Text);
        Assert.Equal(Stage_type.Main, Stage.stageType);
        if (castleFalls)
            DestroyCastle();
        game.Seconds(4);
        // Running out of time leads back to stage 30 too, but raises no defeat event.
        Assert.Equal((30, castleFalls ? 1 : 0), (Stages.Now, defeats));
        // The toast belongs to a lapsed clock alone. It is absent after a fall of the castle, and
        // also for the player who gets advice instead.
        Assert.Equal(!castleFalls && !hasAdvice, BaseSimpleToastManager.Instance.IsShowing);
        AssertFarming();
    }

    [Theory, InlineData(true), InlineData(false)]
    public void Advice_after_a_fall_while_farming_covers_no_window(bool opensWindow)
    {
        Start(stage: 30);
        DestroyCastle();
        // Opens the window in the gap between the fall and the advice, so that the advice finds it
        // already there.
        game.Seconds(0.6f);
        if (opensWindow)
            game.Open(GameScenePopupIndex.SkillPopup);
        game.Seconds(2);
        Assert.Equal(!opensWindow, BaseSimpleToastManager.Instance.IsShowing);
        game.Open(GameScenePopupIndex.EquipPopup);
        // A window opened later must also take down a toast that is already showing.
        Assert.False(BaseSimpleToastManager.Instance.IsShowing);
    }

    [Theory, InlineData(309, 308), InlineData(349, 348), InlineData(308, 308), InlineData(9, 9)]
    public void A_lost_challenge_leads_to_the_best_stage_to_farm_unless_the_player_chose_another(int lost, int farmed)
    {
        // Progress is preset so that the stage named lost is the next one to clear.
        Start(lost);
        LoseChallenge();
        Assert.Equal(farmed, Stages.Now);
        LoseChallenge();
        // A second defeat must not lower the stage further.
        Assert.Equal(farmed, Stages.Now);

        // Once the player has picked the stage himself, a defeat brings him back to it, even where
        // 308 was preferred to 309 before.
        Stage.MoveToStage(lost);
        LoseChallenge();
        Assert.Equal(lost, Stages.Now);

        void LoseChallenge()
        {
            game.Until(() => !Stage.IsFading);
            Stage.ChallengeMode();
            game.Until(() => Stage is { stageType: Stage_type.Main, IsFading: false });
            // The challenge is fought on the uncleared stage, even when the player was farming a
            // lower one.
            Assert.Equal(lost, Stages.Now);
            DestroyCastle();
            game.Until(() => Stage.stageType == Stage_type.Idle);
        }
    }

    [Theory, InlineData("lost"), InlineData("given up"), InlineData("left for a dungeon"), InlineData("closed")]
    public void However_a_challenge_ends_the_player_farms_the_chosen_stage_until_he_has_reached_a_new_one(string end)
    {
        Start(stage: 57);
        // Stages up to 56 are cleared, so the challenge from 54 first passes through stages that
        // were won before.
        Stage.MoveToStage(54);
        game.Until(() => !Stage.IsFading);
        Stage.ChallengeMode();
        WinUntil(() => Stages.Now == 56);
        game.Until(() => !Stage.IsFading);
        if (end == "lost")
            DestroyCastle();
        else if (end == "given up")
            Stage.GiveUp();
        else if (end == "left for a dungeon")
            Stage.Enter(new CountedBattle());
        else
            Restart();
        game.Until(() => Stage.stageType == Stage_type.Idle);
        // Stage 56 was reached but is not new, so the choice of 54 still holds after each of the
        // four endings.
        Assert.Equal(54, Stages.Now);

        game.Until(() => !Stage.IsFading);
        Stage.ChallengeMode();
        // Reaching 58 means that 57 was won for the first time. That replaces the choice, and
        // giving up now leaves the player on 58.
        WinUntil(() => Stages.Now == 58);
        Stage.GiveUp();
        Assert.Equal(58, Stages.Now);
    }

    [Fact]
    public void After_a_special_battle_the_button_asks_for_the_challenge_that_it_broke_off()
    {
        Start(stage: 60, Players.Midway);
        // The first round breaks off farming and the second a challenge. Just the second may make
        // the guide point at the button.
        foreach (var wasChallenge in new[] { false, true })
        {
            if (wasChallenge)
                Stage.ForceChallengeMode();
            game.Until(() => !Stage.IsFading);
            Assert.True(Stage.Enter(new JobChallenge()));
            game.Seconds(3);
            Stage.GiveUp();
            game.Seconds(3);
            // Closes whatever windows the battle left open before looking for the guide's mark.
            PopupManager.Instance.RequestHidePopupAll();
            game.Seconds(1);
            Assert.Equal(wasChallenge, GuidePing.Instance.ShownAt?.Object.Name == "challengeModeButton");
        }
        game.Tap("challengeModeButton");
        game.Seconds(1);
        Assert.NotEqual(GuideTarget.Challenge, GuidePing.Instance.Target);
    }

    [Fact]
    public void After_a_defeat_the_button_asks_for_another_challenge_when_the_player_has_grown()
    {
        Start(stage: 60, Players.Midway);
        Stage.ForceChallengeMode();
        game.Until(() => !Stage.IsFading);
        DestroyCastle();
        game.Seconds(3);
        // A defeat alone does not ask for another try.
        Assert.False(Stage.AwaitsChallenge);
        Stage.MoveToStage(59);
        // Power grown by 30 percent is enough to ask again, and starting a challenge withdraws the
        // request.
        Data.powerPoint.Value *= 1.3;
        Assert.True(Stage.AwaitsChallenge);
        Stage.ForceChallengeMode();
        Assert.False(Stage.AwaitsChallenge);
    }

    [Theory, InlineData(30), InlineData(49)]
    public void A_shot_that_lands_with_the_last_kill_does_not_take_the_win(int stage)
    {
        Start(stage);
        Data.canChapterBoss.Value = 1;
        var wins = 0;
        GlobalEventModule.AddEvent(StageEvent.Cleared, () => wins++, null);
        Stage.ForceChallengeMode();
        game.Until(() => Monsters.Living.Exists(enemy => enemy.isBoss && enemy.CanBeHit), limit: 20);
        KillAll();
        // No frame passes between the last kill and the fall of the castle, so both happen at the
        // same moment. The win must stand and be counted once.
        DestroyCastle();
        game.Seconds(1);
        Assert.Equal(1, wins);
    }

    [Theory, InlineData(0, true), InlineData(4, true), InlineData(0, false)]
    public void A_job_challenge_promotes_only_when_its_bosses_fall_in_time(int tier, bool wins)
    {
        Start(stage: 5);
        Data.jobTier.Value = tier;
        Assert.True(Stage.Enter(new JobChallenge()));
        game.Until(() => Monsters.OnField.Count > 0);
        // The fight must still be running after 32 seconds, and the hint to tap is marked for tier
        // 0 alone.
        game.Seconds(32);
        Assert.Equal(Sp_stage_type.JobChallenge, Stage.sp_Stage_Type);
        Assert.Equal(tier == 0, Guide.IsMarked(GuideMark.TapHint));
        if (wins)
        {
            KillAll();
            game.Frames();
            Assert.False(Guide.IsMarked(GuideMark.TapHint)); // nothing is left to shoot at
        }
        // Without a win this waits for the clock to end the battle, and the tier stays as it was.
        game.Until(() => Stage.stageType == Stage_type.Idle);
        Assert.Equal(wins ? tier + 1 : tier, Jobs.Tier);
        AssertFarming();
    }

    [Fact]
    public void The_archer_shoots_at_the_others_when_a_boss_dies_in_its_entrance()
    {
        Start(stage: 5);
        Data.jobTier.Value = 4;
        Stage.Enter(new JobChallenge());
        // The boss can already be hit while the archer is still held back, and this is the moment
        // the test needs.
        game.Until(() => Monsters.Living.Exists(enemy => enemy is Boss { CanBeHit: true }));
        Assert.False(Battlefield.Instance.player.IsAttacking);
        Kill(Monsters.Living.OfType<Boss>().Single());
        // Looked at without a frame in between, so the boss's death itself has to release the
        // archer.
        Assert.True(Battlefield.Instance.player.IsAttacking);
        Assert.Equal(2, Monsters.Living.Count);
    }

    [Fact]
    public void A_job_boss_in_the_air_is_no_target_and_goes_when_the_player_gives_up()
    {
        Start(stage: 5);
        Stage.Enter(new JobChallenge());
        // OnField also holds monsters that are no targets yet. The boss in the air is listed there
        // but not in Living.
        game.Until(() => Monsters.OnField is [{ Figure.Shift.Y: > 1 }]);
        Assert.Empty(Monsters.Living);
        Stage.GiveUp();
        Assert.Empty(Monsters.OnField);
        AssertFarming();
    }

    [Fact]
    public void A_change_of_formation_asks_before_it_ends_a_fight()
    {
        Start(stage: 30);
        Data.nowQuestNum.Value = 59;
        var changes = 0;
        // False means that there is nothing to ask. The callback is not run either, as changes is
        // still 0 further down.
        Assert.False(Stage.ConfirmStageCancel(() => changes++));
        Stage.ChallengeMode();
        Assert.True(Stage.ConfirmStageCancel(() => changes++));
        game.Seconds(1);
        Assert.Equal((0, Stage_type.Main), (changes, Stage.stageType));
        // Enter confirms the question, which runs the callback once and ends the fight.
        game.Key(Key.Enter);
        game.Seconds(1);
        Assert.Equal((1, Stage_type.Idle), (changes, Stage.stageType));
    }

    [Fact]
    public void The_question_whether_to_leave_a_fight_goes_when_the_fight_ends_by_itself()
    {
        Start(stage: 30);
        Data.nowQuestNum.Value = 59;
        var changes = 0;
        Stage.Enter(new JobChallenge());
        Stage.ConfirmStageCancel(() => changes++);
        game.Seconds(1);
        Assert.NotNull(Scenes.Find<UIPopUp>());
        game.Until(() => !Stage.IsFading); // before, it cannot fall
        DestroyCastle();
        game.Until(() => Scenes.Find<UIPopUp>() == null);
        // The question closes without an answer, so its callback must not run.
        Assert.Equal((0, Stage_type.Idle), (changes, Stage.stageType));
    }

    [Fact]
    public void A_restart_during_the_celebration_goes_on_with_the_boss_that_was_earned()
    {
        Start(stage: 49);
        Stage.ChallengeMode();
        // Stops as soon as the clear is recorded, while the game has not yet returned to farming.
        WinUntil(() => Data.clearStage.Value == 49);
        var gold = Data.gold.Value;
        Restart();
        // The same gold after the restart shows that the reward was saved with the clear and is
        // not paid again.
        Assert.Equal((49, gold), (Stages.Now, Data.gold.Value));
        // The button for the boss must be there to press, although the restart cut the celebration
        // short.
        game.Tap("chapterBossTryButton");
    }

    [Fact]
    public void A_player_beyond_the_last_stage_returns_to_it_when_the_server_lowers_it()
    {
        Start(stage: 1200);
        Stage.ChallengeMode();
        game.Seconds(5);
        // The limit is the number of the last stage, so 499 leaves ten chapters. It changes while
        // a challenge on stage 1200 is running.
        QVGameSetting.Ins.i_max_stage = 499;
        QVGameSetting.Ins.InitGameSettingForVisible();
        // The recorded clear comes down to 499 as well, and the player counts as having finished
        // the game.
        Assert.Equal((498, 499, true), (Stages.Now, Data.clearStage.Value, Stages.IsAllChapterClear));
        AssertFarming();
        game.Open(GameScenePopupIndex.StageSelectPopup);
    }

    [Fact]
    public void A_chapter_that_the_server_adds_can_be_played_at_once()
    {
        Start(stage: 500);
        QVGameSetting.Ins.i_max_stage = 499;
        QVGameSetting.Ins.InitGameSettingForVisible();
        AssertFarming();
        Assert.False(game.Get<Box>("challengeModeButton").Object.Active);

        // Adds stages 500 to 549. The button that was hidden must work without a restart.
        QVGameSetting.Ins.i_max_stage = 549;
        QVGameSetting.Ins.InitGameSettingForVisible();
        game.Tap("challengeModeButton");
        WinUntil(() => Stages.Now == 500);
    }

    [Fact]
    public void A_monster_that_comes_after_the_clear_does_not_hold_the_castle_up()
    {
        Start(stage: 5);
        Stage.ChallengeMode();
        WinUntil(() => Stages.Now == 6);
        // Comes after the clear and is left alive on purpose, since nothing below kills it. The
        // move to the next stage must finish all the same.
        SpawnManager.Instance.MonsterSpawn(0);
        game.Until(() => !Stage.IsFading);
    }

    [Fact]
    public void The_rewards_of_a_first_clear_are_named_together_and_do_not_cover_the_sign()
    {
        Start(stage: 9); // the shortest way to the next stage, which clears the toasts
        Stage.ChallengeMode();
        WinUntil(() => Stages.Now == 10);
        var sign = game.Get<StageClearSign>().Object.Get<Box>()!;
        var (toasts, seen) = (new List<BaseSimpleToast>(), new HashSet<string>());
        for (var frame = 0; frame < 100; frame++)
        {
            game.Frames();
            Scenes.FindAll(toasts, activeOnly: true);
            foreach (var toast in toasts)
            {
                // A toast stays up for many frames, but the set counts each text once. The two
                // texts together must name every reward of the clear.
                seen.Add(toast.Object.InChildren<Label>()!.Text);
                // Keeps the toast at least 20 units away from the sign's edge, which lies half its
                // height from its centre.
                Assert.True(toast.Object.Position.Y + 20 <= sign.Object.Position.Y - sign.Size.Y / 2);
            }
            toasts.Clear();
        }
        Assert.Equal(2, seen.Count);
        Assert.All(
            StageClearRewards.Of(9, 10),
            reward => Assert.Contains(seen, line => line.Contains(ItemTexts.Gain(reward)))
        );
    }

    [Fact]
    public void Rewards_of_running_challenges_wait_for_an_open_window_and_add_up()
    {
        Start(stage: 5);
        game.Open(GameScenePopupIndex.SkillPopup);
        var toasts = BaseSimpleToastManager.Instance;
        toasts.ShowGains(new Reward(MoneyVisualType.Diamond, 30), new Reward(MoneyVisualType.ZirerSummonTicket, 10));
        // Adds to the 30 diamonds already waiting, so that one line reads 60 instead of two lines
        // reading 30.
        toasts.ShowGains(new Reward(MoneyVisualType.Diamond, 30));
        game.Seconds(1);
        Assert.False(toasts.IsShowing);
        PopupManager.Instance.RequestHidePopupAll();
        game.Seconds(0.5f);
        Assert.EndsWith("+10", game.Get<BaseSimpleToast>().Object.InChildren<Label>()!.Text);
        Assert.Contains("Diamond +60", game.Get<BaseSimpleToast>().Object.InChildren<Label>()!.Text);
        Stage.ChallengeMode();
        game.Seconds(1.2f); // the next fight begins in the dark
        Assert.True(toasts.IsShowing);
        toasts.IsBesideSpeaker = true;
        game.Seconds(0.5f);
        // Standing beside a speaker does not take the toast down, while opening a window does.
        Assert.True(toasts.IsShowing);
        toasts.IsBesideSpeaker = false;
        game.Open(GameScenePopupIndex.SkillPopup);
        Assert.False(toasts.IsShowing);
    }

    /// <summary>
    /// Sends 400 random requests to the stage manager and keeps its own books beside the game's.
    /// The seed fixes the order of requests, so a failing case can be run again.
    /// </summary>
    [Theory, InlineData(1, false), InlineData(125, false), InlineData(3, true), InlineData(4, true)]
    public void Any_request_at_any_moment_pays_once_and_leaves_nothing_behind(int seed, bool hasParty)
    {
        Start(stage: 46, hasParty ? Players.Veteran : null);
        // Checks at the start of each fight that no monster, arrow or shot of the last one
        // remains.
        GlobalEventModule.AddEvent(StageEvent.Ready, AssertEmptyField, null);
        var relicPoints = Data.relicValAcc.Value;
        var random = new Random(seed);
        var (battles, clears, bossWins) = (new List<CountedBattle>(), 0, 0);
        GlobalEventModule.AddEvent(
            StageEvent.Cleared,
            () => _ = Stage.stageType == Stage_type.Boss ? bossWins++ : clears++,
            null
        );
        // Holds the preset clear and then each new one. A stage reported as a first clear twice
        // would fail in the callback below.
        var firstClears = new HashSet<int> { Data.clearStage.Value };
        Data.clearStage.reporter.Add(_ =>
        {
            Assert.True(firstClears.Add(Data.clearStage.Value));
            // The expected points grow with the bosses beaten: 1 before the first boss, 2 after
            // it, and no more than 5 later.
            relicPoints += Math.Min(5, Data.clearChapterBoss.Value + 2);
        });
        Action[] requests =
        [
            Stage.ChallengeMode,
            Stage.ForceChallengeMode,
            Stage.GiveUp,
            DestroyCastle,
            KillAll,
            () => Stage.MoveToStage(Math.Min(Data.clearStage.Value + 1, Data.clearChapterBoss.Value * 50 + 99)),
            () => Stage.Enter(new JobChallenge()),
            () =>
            {
                battles.Add(new CountedBattle());
                Stage.Enter(battles[^1]);
            },
            () =>
            {
                Stage.ForceChallengeMode();
                // Wins without pause for 4 to 19 seconds of game time, which moves the progress
                // on.
                var end = Time.Now + random.Next(4, 20);
                WinUntil(() => Time.Now > end);
            },
        ];
        for (var step = 0; step < 400; step++)
        {
            requests[random.Next(requests.Length)]();
            // A third of the steps leave no frame or one, so requests collide in the middle of a
            // change. The others leave up to 149 frames, nearly five seconds.
            game.Frames(random.Next(3) == 0 ? random.Next(2) : random.Next(150), step: 1 / 30f);
            // The general type is Null exactly while a special battle has a type of its own.
            Assert.Equal(Stage.stageType == Stage_type.Null, Stage.sp_Stage_Type != Sp_stage_type.Null);
            // Lets a change finish now and then, as requests that keep interrupting each other
            // would hardly get a fight going.
            if (step % 5 == 0)
                game.Until(() => !Stage.IsFading && Stage.CanChangeMode);
            if (step % 20 != 19)
                continue;
            Stage.GiveUp();
            AssertFarming();
        }
        // Each battle must end once, even when another request cut it off, and pay once if it was
        // won and not at all otherwise.
        Assert.All(battles, battle => Assert.Equal((1, battle.IsWon ? 1 : 0), (battle.Ends, battle.Payments)));
        Assert.Equal(relicPoints, Data.relicValAcc.Value);
        // The value starts at -1 and is the number of the last chapter beaten, so the first win
        // makes it 0.
        Assert.Equal(bossWins - 1, Data.clearChapterBoss.Value);
        Assert.InRange(Data.clearChapterBoss.Value, Stages.ChapterOf(Stages.Now) - 1, Stages.ChapterOf(Stages.Now));
        // Guards against a run in which the requests led to hardly any wins, which would prove
        // little.
        Assert.True(clears > 10 && bossWins > 0);

        // No clock or task of an earlier fight interrupts the farming.
        var interruptions = 0;
        GlobalEventModule.AddEvent(StageEvent.Paused, () => interruptions++, null);
        // Longer than the clock of a challenge, so a timer left over from one would go off within
        // this time.
        game.Seconds(70);
        Assert.Equal(0, interruptions);
    }

    /// <summary>
    /// Begins with the given stage as the next to clear. Stage 57 gives a cleared stage of 56 and a
    /// last beaten boss of 0, as 57 lies in chapter 1.
    /// </summary>
    private void Start(int stage, Action<AppOptions>? player = null)
    {
        game = new TestGame(options =>
        {
            (player ?? Players.Fresh)(options);
            // Set after the player's own options, so that the test's folder applies whatever they
            // chose.
            options.Device = new FakeDevice { DataFolder = folder.FullName };
            // Progress has to be in place before the first scene, which already shows the stage.
            options.BeforeFirstScene += () =>
                (Data.nowStage.Value, Data.clearStage.Value, Data.clearChapterBoss.Value) = (
                    stage,
                    stage - 1,
                    Stages.ChapterOf(stage) - 1
                );
        });
        Begin(game);
    }

    /// <summary>
    /// Presets no progress, unlike Start, so the stage and the gold must come from the folder. The
    /// old game is disposed before the new one opens the same data.
    /// </summary>
    private void Restart()
    {
        game.Dispose();
        game = new TestGame(options =>
        {
            Players.Fresh(options);
            options.Device = new FakeDevice { DataFolder = folder.FullName };
        });
        Begin(game);
    }

    private static void AssertEmptyField()
    {
        var (arrows, shots) = (new List<Arrow>(), new List<MonsterShot>());
        Scenes.FindAll(arrows, activeOnly: true);
        Scenes.FindAll(shots, activeOnly: true);
        Assert.Equal((0, 0, 0), (Monsters.OnField.Count, arrows.Count, shots.Count));
        Assert.Equal((false, false), (BossRestraints.HoldsArcher, FeverSystem.Instance.IsFever));
    }

    private void WinUntil(Func<bool> isDone) =>
        game.Until(
            () =>
            {
                // Kills before it looks, on each check, so that monsters of later waves and stages
                // fall as they come. The time limit keeps a fight that does not end from hanging
                // the test.
                KillAll();
                return isDone();
            },
            limit: 60
        );

    private void AssertFarming()
    {
        // Leaves time for the fade and for new monsters, since at least one must be alive below.
        game.Seconds(3.5f);
        Assert.Equal((Stage_type.Idle, false, true), (Stage.stageType, Stage.IsFading, Stage.CanChangeMode));
        Assert.Equal(Game.Battle.Castle.CastlePosOrigin, Battlefield.Instance.MoveObject.Position);
        Assert.Equal(Vector2.Zero, CameraController.Position);
        Assert.Equal((false, 1f), (Castle.IsDeath, Castle.HealthShare));
        Assert.Equal(0, Battlefield.Instance.castle.View.Object.LocalAngle);
        Assert.InRange(Monsters.Living.Count, 1, StageData.Of(Stages.Now).MaxMonsters);
        // No boss or elite may be left over from a fight, not even one that is no target yet.
        Assert.All(Monsters.OnField, enemy => Assert.Equal(Monster_rank.Normal, enemy.monsterEntity.monster_Rank));
        Assert.All(
            ["stageFadeImage", "dungeonTimerObj", "warningObj", "giveupBtn"],
            name => Assert.False(game.Get<Box>(name).Object.Active, name)
        );
    }

    /// <summary>
    /// A special battle that counts how it ends, so that the random test can tell a missing or
    /// double ending from a correct one. Its short clock lets it lapse by itself between two
    /// requests.
    /// </summary>
    private sealed class CountedBattle : SpecialBattle
    {
        public int Ends { get; private set; }
        public int Payments { get; private set; }
        public override Sp_stage_type Kind => Sp_stage_type.Front;
        public override string Title => "Front";
        public override float? Seconds => 1.5f;
        public override CastleEntrance Entrance => new(StartX: -7, MovesCamera: true);
        public override bool CanEnter => true;

        public override async Task<BattleEnd> Fight(CancellationToken ct)
        {
            // Starts the clock, sets the castle moving and brings a boss before waiting, since an
            // empty field is what counts as a win.
            DungeonUI.Instance.StartDungeonTimer();
            Battlefield.Instance.castle.SetMoveState(true);
            SpawnManager.Instance.SpawnBossOrElite();
            return await WinWhenFieldIsCleared(ct);
        }

        /// <summary>
        /// Counts any ending, won or not, while PayWin below counts the payments for a win.
        /// </summary>
        public override void End(BattleEnd end) => Ends++;

        protected override void PayWin() => Payments++;
    }
}
