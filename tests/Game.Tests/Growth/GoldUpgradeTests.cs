/*
 * Pins down the arithmetic of gold upgrades: the price of a level, the worth of a level, how many
 * levels an offer contains and when a purchase is refused. Price and worth are computed without a
 * game, while quotes, purchases and the badge read the player's levels and gold from Data and so
 * need a running TestGame. A purchase takes two steps: Quote or QuoteAll makes an offer for the
 * present level, and Buy accepts it only while it still fits.
 */
using Engine;
using Xunit;
using static Game.Define.StatString;

namespace Game.Tests.Growth;

public class GoldUpgradeTests
{
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    [Theory]
    [InlineData(AttackPower, 1, 3), InlineData(MaxHp, 10, 23), InlineData(Defense, 499, 306_001)]
    [InlineData(AttackSpeed, 1, 339), InlineData(Cooltime, 1, 419.3), InlineData(CriticalP, 1, 10_029.995)]
    [InlineData(CriticalD, 1, 6094.56), InlineData(DamageReduce, 5, 27_748_000), InlineData(ExpAmount, 2, 1255.6)]
    public void A_level_has_its_exact_price(StatString stat, int level, double price) =>
        Assert.Equal((decimal)price, GoldUpgrades.Of(stat).PriceOfLevel(level));

    /// <summary>
    /// Tiers end at 1000, 5000, 10,000 and 20,000. Level 10,000 is worth 1000 × 1 + 4000 × 2 + 5000
    /// × 3 = 24,000, and level 20,001 adds 10,000 × 4 and then 5.
    /// </summary>
    [Theory, InlineData(1000, 1000), InlineData(1001, 1002), InlineData(10_000, 24_000), InlineData(20_001, 64_005)]
    public void Each_tier_adds_one_to_the_worth_of_a_level(int level, int value) =>
        Assert.Equal(value, GoldUpgrades.CalMainGoldStat(level));

    /// <summary>
    /// An offer of 100 levels is cut at the end of the attack's own tier, even if defense is
    /// further on: 950 stops at 1000. At the very end of a tier nothing is offered until the other
    /// stats have reached it too. The last row stops at 1,000,000.
    /// </summary>
    [Theory]
    [InlineData(999, 0, 1), InlineData(1000, 999, 0), InlineData(4950, 1000, 50), InlineData(950, 5000, 50)]
    [InlineData(20_000, 19_999, 0), InlineData(20_000, 20_000, 100), InlineData(999_990, 20_000, 10)]
    public void A_purchase_stops_at_the_end_of_the_tier(int attack, int defense, int levels)
    {
        using var game = new TestGame(Players.Fresh);
        (Data.goldAtk.Value, Data.goldDef.Value, Data.goldHp.Value) = (attack, defense, 30_000);
        Assert.Equal(levels, GoldUpgrades.Quote(GoldUpgrades.Of(AttackPower), 100).Levels);
    }

    [Theory, InlineData(0, 2), InlineData(37, 700), InlineData(20_098, 654_321)]
    public void Buying_all_takes_the_longest_run_that_costs_less_than_the_gold(int from, int levels)
    {
        using var game = new TestGame(Players.Fresh);
        (Data.goldAtk.Value, Data.goldDef.Value, Data.goldHp.Value) = (from, 20_000, 20_000);
        var line = GoldUpgrades.Of(AttackPower);
        // PriceOfLevel takes the level that is reached, so the sum starts one above the present
        // level.
        var price = Enumerable.Range(from + 1, levels).Sum(line.PriceOfLevel);
        Data.gold.Value = price;
        // Gold equal to the price is not enough, as something must be left over. From level 0, two
        // levels cost 3 + 4 = 7: with 7 gold one level is offered, with 8 gold both.
        Assert.Equal(levels - 1, GoldUpgrades.QuoteAll(line).Levels);

        Data.gold.Value = price + 1;
        var offer = GoldUpgrades.QuoteAll(line);
        Assert.True(GoldUpgrades.Buy(line, offer));
        Assert.Equal((from + levels, 1), (line.Level, Data.gold.Value));
    }

    /// <summary>
    /// Ten levels from 0 cost 119, so 120 lights the badge. From 991 only nine levels remain before
    /// the tier ends at 1000, and no amount of gold makes up for the tenth.
    /// </summary>
    [Theory]
    [InlineData(0, 119, false), InlineData(0, 120, true)]
    [InlineData(990, 64_665_909, false), InlineData(990, 64_665_910, true), InlineData(991, 1e12, false)]
    public void The_badge_of_a_main_stat_waits_for_more_gold_than_ten_levels_cost(int level, double gold, bool isLit)
    {
        using var game = new TestGame(Players.Fresh);
        game.Frames();
        Data.nowQuestNum.Value = GoldUpgrades.FirstQuest;
        (Data.goldAtk.Value, Data.gold.Value) = (level, (decimal)gold);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.GoldChange);
        Assert.Equal(isLit, RedDotManager.Instance.GetNode(RedDotKey.CHARACTER_TRAINING_BUTTON_ATK).IsActive);
    }

    [Fact]
    public void A_closed_line_and_an_offer_of_an_earlier_level_are_refused()
    {
        using var game = new TestGame(Players.Fresh);
        Data.gold.Value = 20_000;
        var line = GoldUpgrades.Of(CriticalP);
        // Refused because the critical line opens only when attack has reached 1000.
        Assert.False(GoldUpgrades.Buy(line, new GoldOffer(0, 1, 5)));

        Data.goldAtk.Value = 1000;
        Assert.True(GoldUpgrades.Buy(line, GoldUpgrades.Quote(line, 1)));
        // The offer was made for level 0, but the line now stands at 1. The refusal leaves the
        // gold at 20,000 − 10,029.995 = 9970.005.
        Assert.False(GoldUpgrades.Buy(line, new GoldOffer(0, 1, 5)));
        Assert.Equal((1, 9970.005m), (line.Level, Data.gold.Value));
        Assert.Equal(0.0004, StatManager.Instance.Stats.GetStat(CriticalP).Upgrades, 6);
    }
}
