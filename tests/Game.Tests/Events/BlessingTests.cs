using Engine;
using Xunit;

namespace Game.Tests;

public sealed class BlessingTests : IDisposable
{
    private readonly TestGame game = new(Players.Midway);

    public BlessingTests() => game.Seconds(1);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_blessing_raises_the_attack_and_counts_kills_for_half_an_hour()
    {
        (Data.adFree.Value, Data.atkBuffLv.Value, Data.atkBuffKillCount.Value) = (1, 0, 0);
        var attack = StatManager.Instance.Stats.GetStat<MainStat>(StatString.AttackPower);
        game.Open(GameScenePopupIndex.BuffPopup);

        game.Tap("blessing0/adButton");
        game.Seconds(30);
        Assert.Equal(0.3, attack.Blessing, 5);
        Assert.Equal((1, 0), (Data.atkBuffAdCount.Value, Data.hpBuffKillCount.Value));
        Assert.True(Data.atkBuffKillCount.Value > 0);

        Data.atkBuffStartTime.Value -= 1765;
        game.Seconds(2);
        Assert.Equal(0.3, attack.Blessing, 5);
        game.Seconds(5);
        Assert.Equal((0, 0), (attack.Blessing, Data.atkBuffStartTime.Value));
    }

    [Fact]
    public void A_blessing_begun_by_a_clock_that_was_ahead_lasts_no_longer_than_half_an_hour()
    {
        var blessing = BlessManager.Instance.Attack;
        QVTime.Ins.ResetTimeFrom(QVTime.Ins.GetServerEpochTime());
        Data.atkBuffStartTime.Value = (int)QVTime.Ins.GetServerUtcEpochTime() + 365 * 86_400;
        game.Seconds(10);
        Assert.InRange(blessing.SecondsLeft, 1785, 1795);
    }

    // Attack and health are multiplied; the share of gold and drops is added to the player's other bonuses.
    [Theory]
    [InlineData(0, 1.4, 1, 0, 0)]
    [InlineData(1, 1, 1.4, 0, 0)]
    [InlineData(2, 1, 1, 0.3, 0)]
    [InlineData(3, 1, 1, 0, 0.11)]
    public void Each_blessing_changes_its_own_part_of_the_fight(
        int blessing,
        double attack,
        double health,
        double gold,
        double drops
    )
    {
        Data.adFree.Value = 1;
        Data.atkBuffLv.Value = Data.hpBuffLv.Value = Data.goldDropBuffLv.Value = Data.itemDropBuffLv.Value = 10;
        var before = Fight();

        BlessManager.Instance.All[blessing].StartByAd();

        var after = Fight();
        Assert.Equal(attack, after.Attack / before.Attack, 4);
        Assert.Equal(health, after.Health / before.Health, 4);
        Assert.Equal(gold, after.Gold - before.Gold, 3);
        Assert.Equal(drops, after.Drops - before.Drops, 3);
    }

    [Fact]
    public void The_endless_item_works_at_once_however_it_is_granted()
    {
        var health = Fight().Health;
        var badge = RedDotManager.Instance.GetNode(RedDotKey.BLESSING_HP);
        Assert.True(badge.IsActive);

        Rewards.Pay(new Reward(MoneyVisualType.BuffInfinity, 1));

        Assert.Equal(1.3, Fight().Health / health, 4);
        Assert.False(badge.IsActive);
    }

    [Fact]
    public void No_blessing_starts_while_it_runs_or_a_fourth_time_a_day()
    {
        (Data.adFree.Value, Data.hpBuffAdCount.Value) = (1, 2);
        var blessing = BlessManager.Instance.Durability;
        blessing.StartByAd();
        blessing.StartByAd();
        Data.hpBuffStartTime.Value -= 1800;
        blessing.StartByAd();
        Assert.Equal((3, false), (blessing.AdsToday, blessing.IsActive));
    }

    [Theory]
    [InlineData(0, 100, 0, 100)]
    [InlineData(0, 101, 1, 0)]
    [InlineData(1, 130, 2, 3)]
    [InlineData(99, 7_880_699, 100, 0)]
    [InlineData(100, 200_000_000, 100, 200_000_000)]
    public void Kills_buy_one_level(int level, int kills, int levelAfter, int killsAfter)
    {
        (Data.hpBuffLv.Value, Data.hpBuffKillCount.Value) = (level, kills);
        BlessManager.Instance.Durability.LevelUp();
        Assert.Equal((levelAfter, killsAfter), (Data.hpBuffLv.Value, Data.hpBuffKillCount.Value));
    }

    private static (double Attack, double Health, double Gold, double Drops) Fight()
    {
        var castle = Game.Battle.Battlefield.Instance.castle.Entity.Stats;
        return (
            castle.GetStat(StatString.AttackPower).GetFinalValue(),
            castle.MaxHp,
            (double)(Drops.GetEffectiveGoldPerKill(includeFever: true) / Drops.CalGoldByNowStage()),
            Drops.GetEffectiveDropPercent(1)
        );
    }
}
