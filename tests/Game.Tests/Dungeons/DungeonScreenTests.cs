using Engine;
using Game.Battle;
using Game.Screens;
using Xunit;

namespace Game.Tests;

public sealed class DungeonScreenTests : IDisposable
{
    private TestGame game = null!;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;
    private static StageManager Stage => StageManager.Instance;

    public void Dispose() => game.Dispose();

    [Theory, InlineData(29, 0), InlineData(41, 0), InlineData(46, 1), InlineData(57, 0), InlineData(59, 0)]
    public void Following_the_arrows_completes_a_guided_quest(int quest, int frontFloors)
    {
        OpenLobby(() =>
        {
            (Data.nowQuestNum.Value, Data.nowQuestCount.Value, Data.frontClear.Value) = (quest, 0, frontFloors);
            Data.mineClear.Value = Data.infiltrationClear.Value = 0;
            Data.bountyGoldBestKill.Value = Data.bountyDiaBestKill.Value = 0;
        });
        if (quest == 46)
        {
            game.Get<FloorList>().ScrollTo(199);
            game.Frames(2);
            TapFloor(195); // for a look at what it pays
            game.Seconds(0.5f);
            Assert.Equal("cell", TapArrow());
        }
        Assert.Equal("enterButton", TapArrow());
        WaitForResult();
        Assert.Equal(quest == 57 ? "retryButton" : "exitButton", TapArrow());
        game.Seconds(1);
        if (quest == 57) // which goes on with the next hunt
        {
            WaitForResult();
            Assert.Equal(57, Data.nowQuestNum.Value); // or the next quest's talk would lie over this result
            Assert.Equal("exitButton", TapArrow());
            game.Seconds(1);
        }
        Assert.Equal("closeButton", TapArrow());
        game.Seconds(1);
        Assert.False(PopupManager.IsAnyOpen);
        Assert.Equal(quest == 59 ? quest : quest + 1, Data.nowQuestNum.Value);
        Assert.True(quest != 59 || QuestManager.Instance.GetComplete());
    }

    [Fact]
    public void Floors_follow_each_other_until_the_keys_run_out()
    {
        OpenLobby(() => Data.frontClear.Value = 3);
        game.Tap("enterButton");
        WaitForResult();
        game.Tap("autoTry");
        game.Seconds(2);
        game.Open(new ItemDescription(MoneyVisualType.Part));
        game.Seconds(5);
        game.Get<ItemDescPopup>().HidePopup(); // who has read about a reward has three seconds again
        game.Seconds(2);
        Assert.Null(Stage.Special);
        game.Until(() => Dungeons.Front.Cleared == 6 && Stage.Special == null, limit: 120);
        game.Seconds(2);
        Assert.True(game.Get<PushButton>("retryButton").LooksOff);
        game.Seconds(3);
        Assert.Equal((0, null), (Data.frontEnter.Value, Stage.Special));
        Assert.NotNull(PopupManager.Instance.GetCurrentPopup()?.Get<DungeonPopup>());
    }

    [Fact]
    public void Only_a_cleared_floor_is_swept_and_only_the_next_one_entered()
    {
        OpenLobby(() => Data.mineClear.Value = 0);
        game.Tap("mineTab");
        Assert.Equal("Floor 1", game.Get<Label>("floorName").Text);
        game.Tap("frontTab");
        Assert.Equal((false, true), AreOff());
        TapFloor(8);
        Assert.Equal((true, true), AreOff());
        TapFloor(5);
        var stones = Items.Amount(MoneyVisualType.CastleStone) + Dungeons.Front.SweepPreview(5, 2)[1].Amount;
        game.Tap("sweepButton");
        game.Seconds(0.5f);
        game.Tap("runs/more");
        game.Tap("confirmSweep");
        game.Seconds(1);
        game.Tap("exitButton");
        game.Seconds(1);
        Assert.Equal((1, Math.Round(stones)), (Data.frontEnter.Value, Items.Amount(MoneyVisualType.CastleStone)));
        Assert.Equal((false, false), AreOff());

        (bool Enter, bool Sweep) AreOff() =>
            (game.Get<PushButton>("enterButton").IsOff, game.Get<PushButton>("sweepButton").IsOff);
    }

    [Fact]
    public void The_chapter_boss_is_not_left_for_a_dungeon()
    {
        OpenLobby(() => Data.nowStage.Value = Data.clearStage.Value = 149);
        Stages.MoveTo(149);
        Stage.ChallengeMode();
        game.Tap("enterButton");
        Assert.Equal(Stage_type.Boss, Stage.stageType);
    }

    private void OpenLobby(Action prepare)
    {
        game = new TestGame(options =>
        {
            Players.Midway(options);
            options.BeforeFirstScene += prepare;
        });
        game.Seconds(2);
        game.ReadTalk();
        game.Seconds(1);
        game.Tap("dungeons");
        game.Seconds(1);
    }

    private void WaitForResult()
    {
        game.Until(() => PopupManager.Instance.GetCurrentPopup()?.Get<DungeonResultPopup>() != null, limit: 60);
        game.Seconds(1);
    }

    private string TapArrow() => game.TapGuidedControl().Object.Name;

    private void TapFloor(int floor)
    {
        var cells = new List<FloorCell>();
        Scenes.FindAll(cells, activeOnly: true);
        game.Tap(cells.Single(cell => cell.Floor == floor).Object.InChildren<FloorRow>()!);
    }
}
