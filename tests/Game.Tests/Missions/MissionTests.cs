using System.Text.Json.Nodes;
using Engine;
using Game.Screens;
using Game.Tests.Platform;
using Xunit;

namespace Game.Tests;

public sealed class MissionTests : IDisposable
{
    private const int Kills = (int)DailyQuest.KillMonster;
    private readonly TestGame game = new(Players.Fresh);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static PointBoxes Boxes => Missions.Daily.Boxes;

    public MissionTests() => game.Seconds(1);

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_deed_lights_the_mission_button_until_its_row_is_claimed()
    {
        Data.nowQuestNum.Value = 55;
        var badge = game.Get<Button>("missions").Object.Find("Badge")!;
        Missions.Report(Deed.ActivateFever, 4);
        Assert.False(badge.Active);
        Missions.Report(Deed.ActivateFever);
        Assert.True(badge.Active);

        game.Tap("missions");
        game.Seconds(0.5f);
        game.Tap("row8/claimButton");
        Assert.Equal("10", game.Get<Label>("path/Row/points").Text);
        Assert.False(badge.Active);
        Assert.Equal(0, Missions.Daily.Claim((int)DailyQuest.ActiveFever).Points);
    }

    [Fact]
    public void A_counter_may_pass_its_goal_once_but_repeats_count_on()
    {
        foreach (var count in new[] { 198, 5, 7 })
            Missions.Report(Deed.KillMonster, count);
        Assert.Equal(203, Missions.Daily.Count(Kills));
        Assert.Equal(210, Missions.Weekly.Count((int)WeeklyQuest.KillMonster));
        Assert.Equal(210, Missions.Repeat.Count((int)RepeatQuest.KillMonster));
    }

    [Fact]
    public void A_repeat_pays_every_multiple_and_keeps_the_rest()
    {
        Missions.Report(Deed.SummonCore, 120);
        Missions.Repeat.ClaimAll();
        Assert.Empty(Missions.Repeat.Claim((int)RepeatQuest.SummonCore).Given);
        Assert.Equal((20, 20), (Diamonds, Missions.Repeat.Count((int)RepeatQuest.SummonCore)));
    }

    [Fact]
    public void A_repeat_claimed_for_diamonds_that_are_then_refunded_pays_no_second_time()
    {
        GameManager.GrantDiamond(1000, DiaGainSource.Etc);
        for (var i = 0; i < 2; i++)
        {
            GameManager.SpendDiamond(1000, DiaSpendSource.Guild);
            Missions.Repeat.ClaimAll();
            GameManager.RefundDiamondSpend(1000, DiaSpendSource.Guild);
        }
        Assert.Equal(10, Items.Amount(MoneyVisualType.UnlightDiamond));
        Assert.Equal(0, Missions.Repeat.Count((int)RepeatQuest.SpendDiam));
    }

    [Theory]
    [InlineData(38, 1, 48)] // the box that the mission reaches waits for the next press
    [InlineData(60, 3, 70)]
    [InlineData(140, 5, 150)]
    public void Claim_all_opens_the_boxes_reached_before_it(int points, int boxes, int pointsAfter)
    {
        Data.dailyProgressNum.Value = points;
        Missions.Report(Deed.KillMonster, 200);
        Missions.Daily.ClaimAll();
        Assert.Equal((boxes, boxes * 200, pointsAfter), (Data.dailyGetBox.Value, Diamonds, Missions.Daily.Points));
        Assert.Equal(boxes == 5 ? 1 : 0, Missions.Weekly.Count((int)WeeklyQuest.ClearDaily));
    }

    [Fact]
    public void With_every_box_open_further_missions_ask_for_no_claim()
    {
        Data.dailyProgressNum.Value = 100;
        Boxes.Open(4);
        Missions.Report(Deed.KillMonster, 200);
        game.Open(Define.GameScenePopupIndex.MissionPopup);
        Assert.False(game.Get<PushButton>($"row{Kills}/claimButton").HasBadge);
        Assert.False(Missions.Daily.CanClaimAny);
        Assert.Equal(10, Missions.Daily.Claim(Kills).Points);
    }

    [Fact]
    public void An_ad_free_player_gets_daily_boxes_doubled_and_earlier_bonuses_too()
    {
        Data.dailyProgressNum.Value = Data.weeklyProgressNum.Value = 60;
        Data.dailyGetBox.Value = 2;
        Data.adFree.Value = 1;
        Boxes.Open(2);
        Assert.Equal((800, 3), (Diamonds, Data.dailyGetAdsBox.Value));
        Missions.Weekly.Boxes.Open(0);
        Assert.Equal(1300, Diamonds);
    }

    [Theory]
    [InlineData(0, false, 200)]
    [InlineData(0, true, 0)]
    [InlineData(1, false, 0)]
    public void A_bonus_needs_its_box_open_before_and_after_the_advertisement(int box, bool isReset, int diamonds)
    {
        Data.dailyProgressNum.Value = 40;
        Data.dailyGetBox.Value = 1;
        Data.dailyGetAdsBox.Value = box;
        QVAds.Ins.Init(new InstantAds(areSeen: true));
        Boxes.TakeBonus(box, _ => { });
        if (isReset)
            PeriodicRefresh.UpdateDailyQuest();
        game.Seconds(3);
        Assert.Equal(diamonds, Diamonds);
    }

    [Fact]
    public void A_new_day_resets_the_open_daily_tab_and_its_badge_but_not_the_week()
    {
        Data.nowQuestNum.Value = 55;
        Missions.Report(Deed.WatchAd, 3);
        game.Open(GameScenePopupIndex.MissionPopup);
        PeriodicRefresh.UpdateDailyWeeklyMonthlyRefresh(
            new JsonObject
            {
                ["reDay"] = Data.reDay.Value + 1,
                ["reWeek1"] = Data.reWeek1.Value,
                ["reWeek2"] = Data.reWeek2.Value,
                ["reMonth"] = Data.reMonth.Value,
            }
        );
        Assert.Equal(0, game.Get<TaskRow>("row9").Have);
        Assert.False(RedDotManager.Instance.GetNode(RedDotKey.QUEST).IsActive);
        Assert.Equal(3, Missions.Weekly.Count((int)WeeklyQuest.ClaimAds));
    }

    [Fact]
    public void Holding_a_box_or_clicking_it_too_early_previews_it_and_a_click_opens_it()
    {
        Data.dailyProgressNum.Value = 20;
        game.Open(GameScenePopupIndex.MissionPopup);
        var preview = game.Get<RewardRow>("rewardInfo").Object;
        var far = game.Get<Box>("box3").Object;
        game.Press(far.Space!.ToScreen(far.Position));
        game.Seconds(0.3f);
        Assert.True(preview.Active);
        var slots = new List<ItemSlot>();
        preview.InChildren(slots);
        Assert.Equal(new Reward(MoneyVisualType.Diamond, 200), slots[0].Shown);
        Assert.False(BoundsOf(slots[0]).Overlaps(BoundsOf(slots[1])));
        game.Lift(Input.Position);
        game.Frames(2);
        Assert.Equal((false, 0), (preview.Active, Diamonds));
        game.Tap(far.InChildren<PointBox>()!);
        game.Seconds(1);
        Assert.Equal((true, 0), (preview.Active, Diamonds));
        game.Seconds(3);
        Assert.False(preview.Active);
        game.Tap(game.Get<Box>("box0").Object.InChildren<PointBox>()!);
        Assert.Equal(200, Diamonds);

        Rect BoundsOf(ItemSlot slot) => slot.Object.Get<Box>()!.In(preview.Get<Box>()!);
    }

    [Theory]
    [InlineData(Quest_type.Daily, "2026-03-04T23:59:59+09:00", "00:01")]
    [InlineData(Quest_type.Daily, "2026-03-04T12:00:00Z", "03:00:00")]
    [InlineData(Quest_type.Weekly, "2026-03-02T00:00:30+09:00", "6d 23h")]
    [InlineData(Quest_type.Weekly, "2026-03-08T23:59:00+09:00", "01:00")]
    public void Countdowns_run_to_midnight_and_Monday_at_nine_hours_east(Quest_type kind, string now, string shown) =>
        Assert.Equal(shown, Durations.Left(MissionClock.SecondsLeft(kind, DateTimeOffset.Parse(now))));

    [Fact]
    public void The_built_in_list_pays_multiples_and_only_the_very_next_step()
    {
        PanelMissions.CheckProgress(Quest_type.Repeat, 3, 7);
        PanelMissions.AllGetRepeatReward();
        Assert.Equal((50, 2), (Diamonds, Missions.Repeat.Count(3)));

        Data.dailyProgressNum.Value = 50;
        PanelMissions.CheckProgress(Quest_type.Daily, 2, 1);
        Assert.Empty(PanelMissions.GetStepReward(1));
        PanelMissions.GetAllStepReward(5);
        Assert.Equal((550, 1, 80), (Diamonds, (int)Data.eventMoney1Num.Value, Missions.Daily.Points));
    }

    private static int Diamonds => (int)Items.Amount(MoneyVisualType.Diamond);
}
