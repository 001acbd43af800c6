using Engine;
using Xunit;

namespace Game.Tests.Equipment;

public class SubArrowTests
{
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    // The player has 500,000 arrowheads and as many stones.
    [Theory]
    [InlineData(0, 0, 0, 1, 1, 0, 0)]
    [InlineData(0, 1, 99, 1, 100, 198, 0)]
    [InlineData(0, 1, 100, 2, 100, 0, 5)]
    [InlineData(0, 2, 100, 2, 101, 400, 0)]
    [InlineData(0, 9, 900, 10, 900, 0, 156_250)]
    [InlineData(0, 10, 900, 10, 900, 0, 0)] // too poor
    [InlineData(0, 10, 1000, 10, 1000, 0, 0)]
    [InlineData(3, 0, 0, 0, 0, 0, 0)] // the first one is not at tier 2
    public void A_step_takes_its_price(int number, int tier, int level, int newTier, int newLevel, int paid, int stones)
    {
        using var game = new TestGame(Players.Fresh);
        Data.jobTier.Value = 2;
        Data.subArrowMoney.Value = Data.beyondStone.Value = 500_000;
        (Data.subArrowT[number].Value, Data.subArrowLv[number].Value) = (tier, level);
        SubArrows.Raise(number);
        Assert.Equal((newTier, newLevel), (SubArrows.Tier(number), SubArrows.Level(number)));
        Assert.Equal((paid, stones), (500_000 - Data.subArrowMoney.Value, 500_000 - Data.beyondStone.Value));
    }

    [Theory, InlineData(50, 150), InlineData(150, 253)] // 100 x 1.03 + 150
    public void The_damage_grows_faster_within_the_reached_tier(int level, float percent)
    {
        using var game = new TestGame(Players.Fresh);
        (Data.subArrowT[0].Value, Data.subArrowLv[0].Value) = (2, level);
        Assert.Equal(percent, SubArrows.SubArrowDam(0), 0.01f);
    }

    [Theory, InlineData(99, 0, 100), InlineData(100, 0.1f, 200), InlineData(4999, 15, 5000), InlineData(5000, 20, 5000)]
    public void The_sum_of_the_levels_gives_attack(int total, float attack, int next)
    {
        using var game = new TestGame(Players.Fresh);
        (Data.subArrowLv[0].Value, Data.subArrowLv[4].Value) = (total - 50, 50);
        Assert.Equal((attack, next), (SubArrowBonuses.Attack, SubArrowBonuses.NextStep.TotalLevel));
    }

    [Theory]
    [InlineData(1000, 0)]
    [InlineData(1001, 1_000_000)]
    [InlineData(1003, 3_003_000)]
    [InlineData(1_000_000, 499_999_000_500_000)]
    public void Sub_arrows_above_their_limit_are_refunded(int level, long refund)
    {
        using var game = new TestGame(Players.Fresh);
        Data.subArrowLv[4].Value = level;
        Data.subArrowT[4].Value = 12;

        SubArrows.FixSubArrowOverCap();
        SubArrows.FixSubArrowOverCap();

        Assert.Equal((1000, refund), (Data.subArrowLv[4].Value, Data.subArrowMoney.Value));
        Assert.Equal((10, 625_000), (Data.subArrowT[4].Value, Data.beyondStone.Value));
    }

    [Fact]
    public void Holding_the_button_stops_at_the_cap_of_the_tier_and_after_a_new_one()
    {
        using var game = new TestGame(Players.Midway);
        (Data.subArrowT[0].Value, Data.subArrowLv[0].Value) = (2, 197);
        Data.subArrowMoney.Value = Data.beyondStone.Value = 500_000;
        game.Frames(2);
        var stones = Data.beyondStone.Value;
        game.TapEach("popupButtonController/equip", "subArrowTab");
        var button = game.Get<Box>("raiseButton");
        game.Press(button.ScreenCentre());
        game.Seconds(3);
        Assert.Equal((200, 2, stones), (SubArrows.Level(0), SubArrows.Tier(0), Data.beyondStone.Value));

        game.Lift(System.Numerics.Vector2.Zero);
        game.Press(button.ScreenCentre());
        game.Seconds(3);
        Assert.Equal((200, 3), (SubArrows.Level(0), SubArrows.Tier(0)));

        game.Lift(System.Numerics.Vector2.Zero);
        game.TapEach("price");
        Assert.Equal(2, PopupManager.Instance.GetPopupCount()); // the stones are explained
    }

    [Fact]
    public void Unlocking_and_equipping_the_first_one_finishes_its_quest()
    {
        using var game = new TestGame(Players.Midway);
        Data.subArrow.Value = Data.subArrowT[0].Value = Data.subArrowLv[0].Value = 0;
        game.Frames(2);
        game.StartQuest(86);
        Assert.Equal(Tutorial.EquipSidebArrow, QuestManager.Instance.questType);
        game.TapEach(
            "popupButtonController/equip",
            "subArrowTab",
            "raiseButton",
            "equipArrowButton",
            "window/closeButton"
        );
        Assert.Equal((0, 1, 87), (SubArrows.Equipped, SubArrows.Level(0), Data.nowQuestNum.Value));
    }
}
