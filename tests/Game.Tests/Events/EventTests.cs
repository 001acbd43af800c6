using Game.Battle;
using Game.Screens;
using Xunit;
using static Game.Define.MoneyVisualType;

namespace Game.Tests;

public sealed class EventTests : EventTestBase
{
    [Theory]
    [InlineData(0, "2026-10-23 12:00:01", false)]
    [InlineData(1, "2026-10-23 12:00:01", true)]
    [InlineData(1, "2026-10-23 12:00:00", false)]
    [InlineData(1, "2026-10-23 11:00", true)]
    [InlineData(1, "", true)]
    public void An_event_is_open_until_its_end_in_Korea(int flag, string end, bool isOpen)
    {
        var now = new DateTimeOffset(2026, 10, 23, 3, 0, 0, TimeSpan.Zero);
        QVTime.Ins.ResetTimeFrom(now.ToUnixTimeSeconds() + QVTime.GMT_KOR);
        Assert.Equal(isOpen, EventEndTimeUtil.IsEventOpen(flag, end));
    }

    [Fact]
    public void A_tap_on_any_day_pays_the_open_days_once_and_a_new_day_opens_while_the_page_is_shown()
    {
        (Data.attendance28DCount.Value, Data.attendance28DAvailableCount.Value) = (26, 28);
        var (diamonds, tickets) = (Items.Amount(Diamond), Items.Amount(PickupZirerSummonTicket));
        game.Open(GameScenePopupIndex.Attendance28DPopup);

        game.Tap("day3/claimButton");
        Assert.Equal(
            (diamonds + 30_000, tickets + 100),
            (Items.Amount(Diamond), Items.Amount(PickupZirerSummonTicket))
        );
        Assert.Empty(AttendanceBook.Of(AttendanceKind.Monthly).Claim());

        PeriodicRefresh.UpdateDailyQuest();
        GlobalEventModule.EmitEvent(Every.Day);
        CloseBand();
        game.Tap("day0/claimButton");
        Assert.Equal(diamonds + 30_500, Items.Amount(Diamond));
    }

    [Fact]
    public void The_holiday_book_stops_at_its_choice_until_that_is_made()
    {
        (Data.attendanceChuseokDayCount.Value, Data.attendanceChuseokAvailableCount.Value) = (3, 9);
        var book = AttendanceBook.Of(AttendanceKind.Holiday);
        var tickets = Items.Amount(CoreSummonTicket);
        Assert.False(Data.IsHaveZirer(114));
        QVGameSetting.Ins.i_attendance_chuseok_open = 1;
        game.Open(new EventPopupArgs(EventTabType.ChuseokAttendanceTab));

        Tap("day0/claimButton");
        Assert.Equal((6, tickets + 100), (book.Claimed, Items.Amount(CoreSummonTicket)));
        Assert.Empty(book.Claim());
        CloseBand();
        Choose(114);

        Assert.Equal((7, true), (book.Claimed, Data.IsHaveZirer(114)));
        Assert.True(game.Get<AttendancePage>().IsLive);
        book.CompleteChoice();
        Assert.Equal([Diamond, PickupZirerSummonTicket], book.Claim().Select(reward => reward.Type));
    }

    [Theory]
    [InlineData(8, 1, 0)]
    [InlineData(9, 1, 1)]
    [InlineData(29, 1, 1)]
    [InlineData(29, 3, 3)]
    [InlineData(29, 4, 0)]
    [InlineData(1999, 25, 25)]
    public void The_path_pays_up_to_a_step_whose_stage_is_cleared(int clearStage, int step, int paid)
    {
        (Data.clearStage.Value, Data.pathRewardCount.Value) = (clearStage, 0);
        Assert.Equal(paid, AdventurePath.ClaimUpTo(step).Count);
        Assert.Empty(AdventurePath.ClaimUpTo(step));
    }

    [Theory]
    [InlineData(0, 0, 10)]
    [InlineData(0, 3, 100)]
    [InlineData(1, 0, 700)]
    [InlineData(1, 2, 1090)]
    [InlineData(2, 1, 4000)]
    public void Summon_goals_grow_with_egg_and_claims(int egg, int claims, long goal)
    {
        (Data.eventHatchLevel.Value, Data.eventHatchMissionClaim[0].Value) = (egg, claims);
        Assert.Equal(goal, HatchMissions.Goal(0));
    }

    [Fact]
    public void An_egg_is_fed_by_missions_hatches_in_its_time_and_gives_one_companion()
    {
        Data.SetNextHatch();
        Data.eventHatchLevel.Value = 0;
        foreach (var dungeon in (Sp_stage_type[])[Sp_stage_type.Infiltration, Sp_stage_type.Front, Sp_stage_type.Mine])
            HatchMissions.CountClears(dungeon, floor: 0, clears: 3);
        Assert.Null(Hatching.Collect());
        game.Open(new EventPopupArgs(EventTabType.HatchEventTab));

        for (var tap = 0; tap < 9; tap++)
        {
            game.Tap($"mission{3 + tap % 3}/claimButton");
            game.Tap($"feeder{tap % 3}/feedButton");
        }
        Assert.Equal((HatchState.Hatching, 1), (Hatching.State, Hatching.Owned(0)));
        Assert.InRange(Hatching.SecondsLeft, 6 * 3600 - 10, 6 * 3600);
        Assert.False(Banner(EventTabType.HatchEventTab));

        Data.eventHatchTime.Value -= Hatching.SecondsLeft - 3;
        game.Seconds(5);
        Assert.True(Banner(EventTabType.HatchEventTab));
        game.Tap("hatchButton");
        Assert.Equal((1, HatchState.Feeding, 0), (Hatching.EggIndex, Hatching.State, Hatching.Owned(0)));
        Assert.Null(Hatching.Collect());

        HatchMissions.CountClears(Sp_stage_type.Front, floor: 8, clears: 1);
        Assert.False(HatchMissions.CanClaim(4));
    }

    [Fact]
    public void Six_flags_buy_the_areas_and_only_then_the_companion_and_the_banner_stays_away()
    {
        Data.conquestFlagCount.Value = 3;
        Assert.Empty(ConquestEvent.Claim(0));
        Assert.Equal(3, Enumerable.Range(2, 4).Count(area => ConquestEvent.Claim(area).Count > 0));
        Assert.Empty(ConquestEvent.ClaimFinal());
        Data.conquestFlagCount.Value++;
        game.Open(new EventPopupArgs(EventTabType.ConquestEventTab));

        game.Tap("area5/claimButton");
        CloseBand();
        game.Tap("finalButton");
        Data.nowQuestNum.Value++;

        Assert.True(ConquestEvent.IsFinished);
        Assert.Empty(ConquestEvent.ClaimFinal());
        Assert.False(Banner(EventTabType.ConquestEventTab));
    }

    [Fact]
    public void The_page_shows_the_next_egg_when_it_was_left_while_one_opened()
    {
        Data.eventHatchTime.Value = QVTime.GetEpochTime();
        game.Open(new EventPopupArgs(EventTabType.HatchEventTab));
        game.Tap("hatchButton");
        PopupManager.Instance.HidePopup(GameScenePopupIndex.EventPopup);
        game.Seconds(3);
        Assert.True(game.Get<Engine.Box>("BaseItemToast/Canvas/panel").IsLive);
        CloseBand();
        game.Open(new EventPopupArgs(EventTabType.HatchEventTab));

        Assert.Equal("SSS", game.Get<HatchScene>().Object.Find("gradePlate")!.Find("grade")!.Get<Engine.Label>()!.Text);
    }

    [Fact]
    public void Banners_stay_away_during_a_raid_even_when_an_egg_is_ready()
    {
        var stage = StageManager.Instance;
        Data.eventHatchTime.Value = QVTime.GetEpochTime() + 1000;
        Assert.True(Banner(EventTabType.ConquestEventTab));
        stage.Enter(new RaidBattle(new RaidRun(RaidMode.Trial, Boss: 5, Season: 0)));
        game.Until(() => stage.Special != null && !stage.IsFading, limit: 30);
        Battlefield.Instance.castle.Entity.Invincibility = true;

        Data.eventHatchTime.Value -= 1000;
        game.Seconds(2);
        Assert.Equal((false, false), (Banner(EventTabType.HatchEventTab), Banner(EventTabType.ConquestEventTab)));

        game.Tap("giveupBtn");
        game.Until(() => stage.Special == null && !stage.IsFading, limit: 30);
        Assert.Equal((true, true), (Banner(EventTabType.HatchEventTab), Banner(EventTabType.ConquestEventTab)));
    }

    [Fact]
    public void A_locked_or_withdrawn_tab_gives_way_to_the_first_one()
    {
        Data.nowQuestNum.Value = 48;
        game.Open(new EventPopupArgs(EventTabType.ConquestEventTab));
        Assert.Equal(EventTabType.AttendanceTab, CurrentTab());

        PopupManager.Instance.HidePopup(GameScenePopupIndex.EventPopup);
        OfferHolidayBook(1);
        Assert.True(IsLit(RedDotKey.EVENT_CHUSEOK_ATTENDANCE));
        game.Open(new EventPopupArgs(EventTabType.ChuseokAttendanceTab));
        Assert.Equal(EventTabType.ChuseokAttendanceTab, CurrentTab());

        OfferHolidayBook(0);
        Assert.False(IsLit(RedDotKey.EVENT_CHUSEOK_ATTENDANCE));
        Assert.Equal(EventTabType.AttendanceTab, CurrentTab());

        static void OfferHolidayBook(int flag)
        {
            QVGameSetting.Ins.i_attendance_chuseok_open = flag;
            QVGameSetting.Ins.InitGameSettingForVisible();
        }

        EventTabType CurrentTab() =>
            game.Get<EventPopup>().Object.InChildren<UITabGroup>()!.Current!.Object.Get<EventTabItem>()!.Type;
    }

    private bool Banner(EventTabType type)
    {
        List<EventBanner> banners = [];
        game.Get<EventBannerController>().Object.InChildren(banners);
        return banners.Single(banner => banner.Type == type).Object.ActiveSelf;
    }
}
