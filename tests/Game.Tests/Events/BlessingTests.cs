using Engine;
using Xunit;
using static Game.Define;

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
        var attack = StatManager.Instance.Stats.GetStat<CoreStat>(StatString.AttackPower);
        PopupManager.Instance.ShowPopup(GameScenePopupIndex.BuffPopup);
        game.Seconds(1);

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
}
