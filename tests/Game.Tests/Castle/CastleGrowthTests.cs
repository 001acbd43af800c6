using Engine;
using Game.Battle;
using Xunit;

namespace Game.Tests;

public class CastleGrowthTests
{
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    [Theory]
    [InlineData(0, 1, 10, false), InlineData(3, 1, 11, false), InlineData(99, 1, 794, false)]
    [InlineData(100, 1, 10_000, true), InlineData(600, 6, 360_000, true), InlineData(699, 7, 39_098, false)]
    [InlineData(700, 5, 500_000, false), InlineData(800, 7, 5000, true), InlineData(800, 8, 500_000, false)]
    [InlineData(801, 8, 750_000, false), InlineData(3600, 35, 145_000, true)]
    public void A_step_takes_its_price_and_raises_the_level_or_the_grade(int level, int grade, int price, bool isRankUp)
    {
        using var game = new TestGame(Players.Veteran);
        var flag = CastlePiece.Flag;
        (flag.LevelCell.Value, flag.GradeCell.Value) = (level, grade);
        CastleTrack track = level < 700 ? flag : CastleReinforcement.OuterWall;
        var stones = level > 700 && isRankUp ? price : 0;

        (Data.castlePart.Value, Data.castleStone.Value) = (price - 1, price - 1);
        Assert.False(track.Advance());
        (Data.castlePart.Value, Data.castleStone.Value) = (price - stones, stones);
        Assert.True(track.Advance());
        Assert.Equal((0m, 0), (Data.castlePart.Value, Data.castleStone.Value));
        Assert.Equal(isRankUp ? (level, grade + 1) : (level + 1, grade), (flag.LevelCell.Value, flag.GradeCell.Value));
    }

    [Fact]
    public void What_is_locked_complete_or_not_owned_is_refused()
    {
        using var game = new TestGame(Players.Midway);
        Data.castlePart.Value = 1e15m;
        Assert.False(CastlePiece.MagicStone.Advance());
        Data.CastlePieceLampLevel.Value = Data.CastlePieceFlagLevel.Value = 700;
        Data.CastlePieceMagicStoneLevel.Value = 699;
        Assert.False(CastlePiece.Lamp.Advance());
        Assert.False(CastleReinforcement.Core.Advance());
        CastleSkins.Toggle(3);
        Assert.Equal((1e15m, -1), (Data.castlePart.Value, Data.castleSkin.Value));
    }

    [Fact]
    public void Level_pieces_reinforcement_and_owned_skins_add_up()
    {
        using var game = new TestGame(Players.Fresh);
        Data.castleLevel.Value = 7;
        (Data.CastlePieceFlagLevel.Value, Data.CastlePieceFlagRarity.Value) = (240, 3);
        Data.CastlePieceLampLevel.Value = Data.CastlePieceMagicStoneLevel.Value = 1200;
        Data.castleSkinHave[0].Value = 1;
        var stats = new PlayerStats();
        new CastleStats().SumStat(stats);

        var health = stats.GetStat<MainStat>(StatString.MaxHp);
        Assert.Equal(2 + 2.4 + 0.2 + 0.05, health.MultModifier, 4);
        Assert.Equal((5000, 25), (health.Upgrades, health.UpgradesMult));
        Assert.Equal(760, stats.GetStat(StatString.DPenetration).Modifier);
    }

    [Fact]
    public void The_guide_leads_from_the_gift_to_the_first_expansion_and_back_to_the_battle()
    {
        using var game = new TestGame(Players.Fresh);
        game.StartQuest(4);
        game.Open(GameScenePopupIndex.CastlePopup);
        game.Key(Key.Enter);
        game.Seconds(1.5f);
        game.Key(Key.Escape); // the reward band
        game.Seconds(0.5f);
        game.TapEach("expandButton", "confirmResult", "window/closeButton");

        Assert.Equal((1, 0, 5), (Data.castleLevel.Value, Data.castleStone.Value, Data.nowQuestNum.Value));
        Assert.False(PopupManager.IsAnyOpen);
        Assert.Equal(2, Enumerable.Range(0, 9).Count(ZirerParty.IsOpen));
        Assert.Same(Skeletons.Get("castle1"), game.Get<Skeleton>("castle/view/figure").Data);
    }

    [Fact]
    public void An_expansion_that_waited_for_a_yes_checks_its_price_again()
    {
        using var game = new TestGame(Players.Midway);
        StageManager.Instance.ForceChallengeMode();
        game.Open(GameScenePopupIndex.CastlePopup);
        game.TapEach("expandButton");
        Data.castleStone.Value = 37;
        game.TapEach("answers/ok");
        Assert.Equal((5, 37), (Data.castleLevel.Value, Data.castleStone.Value));
    }

    [Fact]
    public void Holding_a_piece_stops_before_its_rank_up()
    {
        using var game = new TestGame(Players.Midway);
        Data.CastlePieceLampLevel.Value = 197;
        Data.castlePart.Value = 1_000_000;
        game.Open(GameScenePopupIndex.CastlePopup);
        game.TapEach("structureTab");
        var button = game.Get<Box>("lamp/step/act");
        game.Press(button.ScreenCentre());
        game.Seconds(3);
        Assert.Equal((200, 2), (CastlePiece.Lamp.Level, CastlePiece.Lamp.Grade));
    }

    [Theory]
    [InlineData(7, 5, -1, "castle7", 0), InlineData(8, -1, -1, "castle8", 0), InlineData(8, 5, -1, "keep_granite", 1)]
    [InlineData(8, 25, -1, "keep_dawn", 0), InlineData(8, 5, 10, "castleskin_tide", 0)]
    public void The_look_follows_skin_fortress_and_level_in_that_order(
        int level,
        int fortress,
        int skin,
        string figure,
        int addons
    )
    {
        using var game = new TestGame();
        (Data.castleLevel.Value, Data.fortress.Value, Data.castleSkin.Value) = (level, fortress, skin);
        Assert.Equal((figure, addons), (CastleDatabase.Figure, CastleDatabase.AddonCount));
    }
}
