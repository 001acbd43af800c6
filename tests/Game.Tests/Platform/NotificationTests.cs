using Engine;
using Xunit;

namespace Game.Tests.Platform;

public sealed class NotificationTests
{
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    [Theory]
    [InlineData("0100111", new int[0]), InlineData("0023111", new[] { 2, 5 })]
    [InlineData("0002111", new[] { 2 }), InlineData("001", new[] { 1 })]
    public void Tab_clicks_ask_as_the_setting_counts_them(string setting, int[] askingClicks)
    {
        using var game = Start(setting);
        List<int> asked = [];
        for (var click = 1; click <= 9; click++)
        {
            QVAlarm.Ins.Process_EventTabClick();
            if (Decline(game))
                asked.Add(click);
        }
        Assert.Equal(askingClicks, asked);
    }

    [Theory, InlineData(GameScenePopupIndex.EventPopup), InlineData(GameScenePopupIndex.Attendance28DPopup)]
    public void A_reward_over_events_asks_once_a_day(GameScenePopupIndex popup)
    {
        using var game = Start("0100111");
        Assert.False(AsksAfterReward());
        game.Open(popup);
        Assert.True(AsksAfterReward());
        Assert.False(AsksAfterReward());
        PeriodicRefresh.UpdateDailyQuest();
        Assert.True(AsksAfterReward());

        bool AsksAfterReward()
        {
            BaseItemToast.Instance.Open([new Reward(MoneyVisualType.Diamond, 1)]);
            BaseItemToast.Instance.Close();
            return Decline(game);
        }
    }

    [Theory, InlineData(61, false, true), InlineData(61, true, false), InlineData(62, false, false)]
    public void Closing_the_events_asks_in_its_quest_unless_the_visit_has(int quest, bool wasAsked, bool asks)
    {
        using var game = Start("0100111");
        game.Open(GameScenePopupIndex.EventPopup);
        Data.nowQuestNum.Value = quest;
        if (wasAsked)
            QVAlarm.Ins.Process_RewardToast();
        Decline(game);
        PopupManager.Instance.HidePopup(GameScenePopupIndex.EventPopup);
        game.Seconds(1);
        Assert.Equal(asks, Decline(game));
    }

    [Fact]
    public void What_turns_notifications_on_asks_nothing_and_the_first_agreement_stays_on_record()
    {
        using var game = Start("0000000");
        game.Open(GameScenePopupIndex.Attendance28DPopup);
        Click("notifyMe");
        Assert.Null(Scenes.Object("notifyMe"));
        game.Open(GameScenePopupIndex.OptionPopup);
        var toggle = game.Get<Toggle>("rewardNotices");
        game.Tap("rewardNotices");
        Decline(game);
        Assert.Equal((true, 1), (toggle.IsOn, Data.onAlarm.Value));
        Switch(Key.Enter);
        Assert.Equal((false, 0), (toggle.IsOn, Data.onAlarm.Value));
        Switch();
        Assert.Equal((true, 1), (toggle.IsOn, Data.onAlarm.Value));
        Assert.Equal((9, 1), (Data.alarmAgreeSrc.Value, Data.alarmAgreeDetail.Value));

        void Switch(params Key[] answers) => Click("rewardNotices", answers);

        void Click(string control, params Key[] answers)
        {
            game.Tap(control);
            foreach (var answer in answers)
            {
                game.Seconds(0.5f);
                Assert.Single(Steps.Messages());
                game.Key(answer);
            }
            game.Seconds(0.5f);
            Assert.Empty(Steps.Messages());
        }
    }

    [Theory, InlineData(Permission.NotAsked, 1), InlineData(Permission.Denied, 0)]
    public void An_account_brings_its_agreement_to_a_device_that_has_not_asked(Permission device, int isOn)
    {
        using var game = Start("");
        NotificationPermission.State = device;
        Data.onAlarm.Value = 1;
        QVAlarm.Ins.SyncOnAlarmWithOSPermission();
        Assert.Equal(isOn, Data.onAlarm.Value);
    }

    [Theory, InlineData(40_000, 7200, 3200, 21_600), InlineData(43_200, 30_000, 0, 0)]
    public void Reminders_fall_when_a_store_is_full_and_at_eight_resets(
        int extracted,
        int mined,
        long extractorIn,
        long mineIn
    )
    {
        using var game = Start("");
        var time = QVTime.Ins;
        time.ResetTimeFrom(1_800_000_000);
        time.restDay_ServerSec = 3600;
        (Data.extractorRank.Value, Data.mineRank.Value) = (7, 5); // 12 and 8 hours
        Data.extractorPendingOfflineSec.Value = extracted;
        Data.lastMineClaimTimeUtc.Value = time.GetServerEpochTime() - mined;
        var after = Reminders.Upcoming().ToLookup(reminder => reminder.Kind, reminder => reminder.AfterSeconds);
        Assert.Equal([1, 25, 49, 73, 97, 121, 145, 169], after[ReminderKind.Attendance].Select(at => at / 3600));
        Assert.Equal(extractorIn, after[ReminderKind.ExtractorFull].SingleOrDefault());
        Assert.Equal(mineIn, after[ReminderKind.MineFull].SingleOrDefault());
    }

    [Theory, InlineData(Permission.Allowed, 1), InlineData(Permission.Denied, 0)]
    public void A_timer_that_is_moved_notifies_once_at_its_end_if_allowed(Permission permission, int notices)
    {
        using var game = Start("");
        NotificationPermission.State = permission;
        Data.onAlarmN.Value = 1;
        Data.eventHatchTime.Value = QVTime.GetEpochTime() + 4;
        game.Seconds(2);
        Data.eventHatchTime.Value += 6;
        game.Seconds(6);
        Assert.Equal(0, Notices());
        game.Seconds(8);
        Assert.Equal(notices, Notices());

        int Notices() =>
            game.Device.Asked.Count(call => call.StartsWith("notify Tarnwickello: [ ", StringComparison.Ordinal));
    }

    [Fact]
    public void The_full_extractor_is_told_of_after_the_computer_has_slept_and_not_before()
    {
        using var game = Start("");
        NotificationPermission.State = Permission.Allowed;
        Data.onAlarmN.Value = 1;
        Data.extractorRank.Value = 7;
        Data.extractorPendingOfflineSec.Value = 12 * 3600 - 5;
        game.Seconds(10);
        Assert.False(IsTold());
        game.Frames(1, step: 60);
        game.Seconds(2);
        Assert.True(IsTold());

        bool IsTold() =>
            Enumerable
                .Range(1, 4)
                .Select(number => Texts.Get($"NOTIFICATION_NON_PLAY_REWARD_{number}"))
                .Any(text => game.Device.Asked.Any(call => call.EndsWith(text, StringComparison.Ordinal)));
    }

    private static TestGame Start(string askPoints)
    {
        var game = new TestGame(Players.Midway);
        game.Seconds(1);
        QVGameSetting.Ins.s_alarm_agree_popup_process = askPoints;
        return game;
    }

    /// <summary>Whether there was a question.</summary>
    private static bool Decline(TestGame game)
    {
        var box = Scenes.Find<UI_PopUp>();
        box?.CLICK_CANCEL();
        game.Seconds(0.5f);
        return box != null;
    }
}
