using Engine;
using Game.Battle;
using Xunit;

namespace Game.Tests;

public sealed class TalkTests : IDisposable
{
    private readonly TestGame game = new(Players.Fresh);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public TalkTests() => game.Seconds(1);

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(0, 0)]
    [InlineData(5, 5)]
    [InlineData(6, 5)] // the quest before it has no talk
    [InlineData(61, 57)]
    [InlineData(100, 75)]
    public void The_save_counts_the_talks_before_the_current_quest(int quest, int talks)
    {
        game.StartQuest(quest);
        Assert.Equal(talks, Data.nowQuestDNum.Value);
    }

    [Fact]
    public void Every_line_fits_its_box_or_bubble_in_every_language()
    {
        foreach (var language in Texts.Languages)
        {
            Texts.Language = language;
            foreach (var line in Dialogue.All)
            {
                Talk.Instance.Begin([line]);
                if (line.Effect is { } effect)
                    Guide.Mark(effect, false);
                Talk.Instance.ShowHeld();
                game.Frames();
                var text = game.Get<Label>(line.IsSmall ? "bubble/text" : "large/box/text");
                Assert.Equal(line.Words, text.Text);
                Assert.False(text.Overflows, text.Text);
            }
        }
    }

    [Fact]
    public void A_held_line_comes_once_and_not_after_the_claim()
    {
        game.StartQuest(44);
        Assert.Null(Talk.Instance.Line);
        Guide.ShowHeldLine();
        Assert.Equal("QuestTalk53", Talk.Instance.Line?.Term);
        game.ReadTalk();
        Guide.ShowHeldLine();
        Assert.Null(Talk.Instance.Line);

        game.StartQuest(67);
        Data.CastlePieceLampLevel.Value = 1;
        Guide.ReportAndClaim();
        game.Frames(2);
        Guide.ShowHeldLine();
        Assert.Equal((68, null), (Data.nowQuestNum.Value, Talk.Instance.Line));
    }

    [Fact]
    public void The_first_challenge_starts_only_when_the_large_box_no_longer_hides_it()
    {
        Data.nowQuestNum.Value = 3;
        QuestManager.Instance.FirstStart();
        game.Seconds(5);
        Assert.Equal(Stage_type.Idle, StageManager.Instance.stageType);
        while (Talk.Instance.Line is { IsSmall: false })
            Talk.Instance.NextDialogue();
        game.Until(() => StageManager.Instance.stageType != Stage_type.Idle);
        Assert.NotNull(Talk.Instance.Line);
        Data.clearStage.Value = 1;
        QuestManager.Instance.ProgressQuest("ClearStage", 1);
        game.Frames(2);
        Assert.Null(Talk.Instance.Line); // its advice has been followed
    }

    [Theory]
    [InlineData(13, 5, 0, "QuestTalk17")] // the stage is cleared, but the guild's letter still invites
    [InlineData(13, 5, 1, null)]
    [InlineData(13, 4, 1, null)]
    [InlineData(14, 5, 0, "QuestTalk19")]
    [InlineData(14, 5, 1, null)]
    [InlineData(90, 40, 2, "StoryEnd1")]
    public void Ella_asks_for_nothing_that_is_done(int quest, int clearedStage, int job, string? line)
    {
        (Data.clearStage.Value, Data.jobTier.Value, Data.goldAtk.Value) = (clearedStage, job, 500);
        Data.nowQuestNum.Value = quest;
        QuestManager.Instance.FirstStart();
        Assert.Equal(line, Talk.Instance.Line?.Term);
    }

    [Fact]
    public void A_notice_waits_until_talk_and_mask_are_gone()
    {
        Data.nowQuestNum.Value = 12;
        QuestManager.Instance.FirstStart();
        PopupManager.Instance.EnqueueSequentialPopup(GameScenePopupIndex.InventoryPopup);
        game.Seconds(1);
        game.Tap("talk/bubble");
        game.Seconds(1);
        Assert.False(PopupManager.IsAnyOpen);
        game.Tap("skillAutoButton");
        game.Seconds(1);
        Assert.True(PopupManager.IsAnyOpen);
    }

    [Fact]
    public void A_notice_does_not_slip_in_before_the_talk_that_follows_a_claim()
    {
        game.StartQuest(33);
        PopupManager.Instance.AllHidden.Add(Queue, Talk.Instance); // as the greeting after a time away does
        game.Open(GameScenePopupIndex.SkillPopup);
        Queue();
        game.Seconds(1);
        QuestManager.Instance.ProgressQuest("CheckEvent", 1);
        Guide.ClaimOnReturn();
        PopupManager.Instance.RequestHidePopupAll();
        game.Seconds(1);
        Assert.Equal((34, false), (Data.nowQuestNum.Value, PopupManager.IsAnyOpen));

        static void Queue() => PopupManager.Instance.EnqueueSequentialPopup(GameScenePopupIndex.InventoryPopup);
    }

    [Fact]
    public void A_bubble_stands_in_its_place_before_the_arrow_is_in_sight()
    {
        game.StartQuest(11);
        game.Open(GameScenePopupIndex.SkillPopup);
        QuestManager.Instance.ProgressQuest("EquipZirer2", 1);
        Guide.ClaimOnReturn();
        PopupManager.Instance.RequestHidePopupAll();
        game.Until(() => Talk.Instance.Line is { IsSmall: true });
        game.Frames(2);
        var bubble = game.Get<Box>("talk/bubble");
        var (place, arrow) = (bubble.Place, GuidePing.Instance.ShownAt);
        game.Until(() => GuidePing.Instance.ShownAt != null);
        game.Frames(2);
        Assert.Equal((bubble.Place, null), (place, arrow));
    }

    [Fact]
    public void A_click_on_the_arrows_target_ends_the_bubble_and_presses_the_target()
    {
        Data.nowQuestNum.Value = 12;
        QuestManager.Instance.FirstStart();
        game.Seconds(1);
        var auto = GuidePing.Instance.ShownAt!;
        game.Tap(auto.ScreenCentre());
        game.Seconds(0.2f);
        Assert.True(QuestManager.Instance.GetComplete());
        Assert.False(Guide.IsBusy);
    }

    [Theory, InlineData("popupButtonController/character", true), InlineData("talk/bubble", false)]
    public void A_click_beside_a_bubble_presses_the_button_there_too(string control, bool opens)
    {
        game.StartQuest(90);
        Talk.Instance.Begin([new() { Term = "QuestTalk62", IsSmall = true }]);
        game.Seconds(1);
        game.Tap(game.Get<Box>(control).ScreenCentre());
        game.Seconds(1);
        Assert.Equal((null, opens), (Talk.Instance.Line, PopupManager.IsAnyOpen));
    }

    [Fact]
    public void A_mask_gives_way_when_a_popup_covers_its_target()
    {
        game.StartQuest(18);
        Assert.True(GuideMaskController.Instance.IsShowing);
        PopupManager.Instance.ShowPopup(GameScenePopupIndex.InventoryPopup);
        game.Seconds(1.5f);
        Assert.False(GuideMaskController.Instance.IsShowing);
    }

    [Theory]
    [InlineData("leftButton", "leftButton", true)]
    [InlineData("leftButton", "rightButton", false)]
    [InlineData("rightButton", "leftButton", true)]
    [InlineData("rightButton", "rightButton", false)]
    public void The_review_talk_comes_before_the_quests_and_opens_the_store_only_after_a_yes(
        string first,
        string second,
        bool opensStore
    )
    {
        WebPages.SetAddress("urlGooglePlay", "https://store.example");
        Data.nowQuestCount.Value = 10;
        game.StartQuest(34);
        QuestManager.Instance.CheckToCompleteQuest();
        foreach (var answer in (string[])[first, second, "centerButton"])
        {
            game.Frames(3);
            for (var clicks = 0; clicks < 50 && Scenes.Object(answer) == null; clicks++)
                game.Tap(new System.Numerics.Vector2(900, 500));
            game.Tap($"Row/{answer}");
        }
        game.Frames(2);
        Assert.Equal(opensStore, game.Device.Asked.Exists(asked => asked.StartsWith("url", StringComparison.Ordinal)));
        Assert.Equal(Texts.Get("QuestTalk44"), game.Get<Label>("large/box/text").Text);
    }

    [Fact]
    public void Nobody_asks_for_a_review_before_there_is_a_page_for_it()
    {
        Data.nowQuestCount.Value = 10;
        game.StartQuest(34);
        QuestManager.Instance.CheckToCompleteQuest();
        game.Seconds(1);
        Assert.Null(Scenes.Object("leftButton"));
    }

    [Fact]
    public void A_locked_button_names_its_quest_and_opens_with_it()
    {
        game.StartQuest(17);
        game.Tap("popupButtonController/equip");
        game.Seconds(0.5f);
        Assert.False(PopupManager.IsAnyOpen);
        Assert.Equal("Complete quest 34 to unlock this.", Unlocks.WhyLocked(Feature.Equipment));
        Assert.Equal("Opens with the job Hunter.", Unlocks.WhyLocked(Feature.Contests));
        Data.nowQuestNum.Value = 34;
        game.Tap("popupButtonController/equip");
        game.Seconds(0.5f);
        Assert.True(PopupManager.IsAnyOpen);
    }
}
