/*
 * Runs the same checks over all the mini games, and some on single games, in a full test game.
 * Games finds the MiniGamePlayer classes, each of which knows how to start, play and finish its
 * own game and what that should pay. Open picks the player of a popup; OpenOverStillBattle also
 * stops the battle, which the tests that compare gold need. The checks cover pay and records,
 * interruption, stray clicks, the battle beneath and frame time.
 */
using Engine;
using Game.Battle;
using Game.Screens;
using Xunit;

namespace Game.Tests.MiniGames;

/// <summary>What holds for every game. A game joins with a <see cref="MiniGamePlayer"/>.</summary>
public sealed class MiniGameTests : IDisposable
{
    private readonly TestGame game = new(Players.Midway);

    /// <summary>
    /// A new MiniGamePlayer class is found by itself and gets a case in every theory that uses
    /// this.
    /// </summary>
    public static TheoryData<GameScenePopupIndex> Games => [.. Discover.All<MiniGamePlayer>().Select(p => p.Popup)];

    private static decimal Gold => Items.Amount(MoneyVisualType.Gold);

    public void Dispose() => game.Dispose();

    [Theory, MemberData(nameof(Games))]
    public void A_game_played_to_its_end_keeps_its_record_and_pays_by_its_rule(GameScenePopupIndex popup)
    {
        var player = OpenOverStillBattle(popup);
        var before = Gold;

        player.Start();
        player.Finish();

        var score = player.Screen.Current.Score;
        Assert.True(score > 0);
        // Gold is compared in kills of the current stage, so the expected number doesn't depend on
        // how far the player is.
        Assert.Equal(player.GoldInKills, (double)((Gold - before) / Drops.CalGoldByNowStage()), tolerance: 0.001);
        // A game without a BestKey keeps no record, and its best must then read 0.
        Assert.Equal(player.BestKey == null ? 0 : score, MiniGameRecords.Best(player.Screen.Info));
        Assert.True(player.BestKey == null || SaveFile.Values.Has(player.BestKey));

        before = Gold;
        game.Tap("okButton");
        game.Seconds(0.5f);
        player.Start();
        player.Finish();

        // Played again on the same day, a daily game pays nothing more, while the others pay the
        // same once again.
        var expected = player.PaysDaily ? 0 : player.GoldInKills;
        Assert.Equal(expected, (double)((Gold - before) / Drops.CalGoldByNowStage()), tolerance: 0.001);
        if (player.BestKey != null)
            Assert.Equal(Math.Max(score, player.Screen.Current.Score), MiniGameRecords.Best(player.Screen.Info));
    }

    [Theory, MemberData(nameof(Games))]
    public void A_game_that_is_covered_or_closed_in_mid_play_pays_nothing(GameScenePopupIndex popup)
    {
        var player = OpenOverStillBattle(popup);
        var before = Gold;

        player.Start();
        // Interrupted well under way, when there is something to lose.
        player.PlayUntil(() => player.IsInFullSwing);
        Assert.Equal(MiniGameState.Playing, player.Screen.State);
        PopupManager.Instance.ShowPopup(GameScenePopupIndex.DungeonPopup);
        game.Frames(100, step: 1);
        // Escape closes the popup on top, not the game. The game then waits at its start, the
        // broken-off round is gone, and the battle stays silent because the game still covers it.
        game.Key(Key.Escape);
        game.Seconds(0.6f);

        Assert.True(player.Screen.Object.Active);
        Assert.Equal(MiniGameState.Ready, player.Screen.State);
        Assert.True(Options.Ins.Effects.IsSilenced);

        player.Start();
        player.PlayUntil(() => player.IsInFullSwing);
        game.Tap("leaveButton");
        // Time for a round that secretly went on to finish and pay.
        game.Frames(100, step: 1);

        Assert.True(game.Get<MiniGamePopup>().Object.Active);
        Assert.False(Options.Ins.Effects.IsSilenced);
        Assert.True(Battlefield.Instance.Object.Get<World>()!.Camera.Enabled);
        Assert.Equal(before, Gold);
        Assert.Equal(0, MiniGameRecords.Best(player.Screen.Info));
    }

    [Fact]
    public void A_game_goes_on_where_it_was_when_the_computer_wakes()
    {
        var player = Open(GameScenePopupIndex.BirdFlightPopup);
        player.Start();
        // One frame of an hour must not count as an hour of play: a flight left alone is over
        // within seconds.
        game.Frames(1, step: 3600);
        Assert.Equal(MiniGameState.Playing, player.Screen.State);
    }

    [Fact]
    public void A_double_click_on_start_does_not_use_up_the_first_bomb()
    {
        var player = Open(GameScenePopupIndex.GoblinBlastPopup);

        player.Start();
        // The start button is gone by now, so the second click lands on the field, where it could
        // drop the bomb.
        game.Tap(Input.Position);

        Assert.Equal(MiniGameState.Playing, player.Screen.State);
        Assert.True(((GoblinBlast)player.Screen.Current).HasBomb);
    }

    /// <summary>
    /// Sixty taps make two seconds of clicking. The ranges are scores, not clicks: they leave room
    /// for what a counted click is worth.
    /// </summary>
    [Theory]
    [InlineData(GameScenePopupIndex.SlimeClickerPopup, "fieldView", 32, 37)]
    [InlineData(GameScenePopupIndex.GoldGolemRaidPopup, "hitButton", 600, 750)]
    public void Of_thirty_clicks_a_second_about_half_count(
        GameScenePopupIndex popup,
        string target,
        int least,
        int most
    )
    {
        var player = Open(popup);
        player.Start();
        for (var click = 0; click < 60; click++)
            game.Tap(target);
        Assert.InRange(player.Screen.Current.Score, least, most);
    }

    [Fact]
    public void The_battles_news_stay_off_a_running_game_and_a_finished_quest_is_told_afterwards()
    {
        var player = Open(GameScenePopupIndex.LuckyRoulettePopup);
        var sign = QuestClearNotice.Instance.Object.Find("sign")!;
        player.Start();

        QuestManager.Instance.ProgressQuest("KillMonster", 30);
        BaseSimpleToastManager.Instance.SetToast("MaxStageComp");
        game.Seconds(0.5f);

        // The quest's sign is held back, not dropped: it has to appear within a second of leaving
        // the game.
        Assert.False(sign.Active);
        Assert.False(BaseSimpleToastManager.Instance.Object.InChildren<BaseSimpleToast>()!.Object.Active);

        game.Tap("leaveButton");
        game.Until(() => sign.Active, limit: 1);
    }

    [Fact]
    public void Power_saving_begins_while_a_game_waits_for_a_click_and_leaves_the_battle_hidden()
    {
        var saving = EnergySaveController.Instance;
        Options.Ins.Choose(Option.AutoEnergyMode, true);
        // Saving begins after 3 idle seconds, so the wait of up to 4 is enough.
        QVGameSetting.Ins.i_on_energy_saving = 3;
        var player = Open(GameScenePopupIndex.SmashDistancePopup);
        player.Start();

        game.Until(() => saving.IsSaving, limit: 4);

        Assert.Equal(MiniGameState.Playing, player.Screen.State);

        saving.StopEnergySaving();

        // The end of power saving must not uncover the battle, because the game is still in front
        // of it.
        Assert.True(Options.Ins.Effects.IsSilenced);
        Assert.False(Battlefield.Instance.Object.Get<World>()!.Camera.Enabled);
    }

    [Theory, MemberData(nameof(Games))]
    public void A_frame_takes_under_two_milliseconds_at_the_busiest_with_the_battle_beneath(GameScenePopupIndex popup)
    {
        var player = Open(popup);
        player.Start();
        // Measured up to the result, so the busiest moments of a whole round are included.
        FrameBudget.AssertKept(game, () => player.PlayUntil(() => player.Screen.State == MiniGameState.Result));
    }

    private MiniGamePlayer Open(GameScenePopupIndex popup)
    {
        var player = Discover.All<MiniGamePlayer>().Single(p => p.Popup == popup);
        player.Open(game);
        return player;
    }

    // A battle that stands still earns no gold of its own.
    private MiniGamePlayer OpenOverStillBattle(GameScenePopupIndex popup)
    {
        // The battle gets a second to run before it is stopped.
        game.Seconds(1);
        Time.Scale = 0;
        return Open(popup);
    }
}
