using Xunit;

namespace Game.Tests.PlayerData;

public class CellTests
{
    [Fact]
    public void Every_cell_keeps_its_value_through_a_restart_and_for_each_player()
    {
        using var device = new OneDevice();
        using (device.Start())
        {
            var data = SignIn("U1");
            foreach (var (cell, i) in data.AllCells.Select((cell, i) => (cell, i)))
                Write(cell, i);
            Assert.Equal(0, SignIn("U2").gold.Value);
        }
        using (device.Start())
        {
            var data = SignIn("U2");
            Assert.Equal((0, 3, -1), (data.gold.Value, data.mineEnter.Value, data.weaponCount[89].Value));
            data = SignIn("U1");
            foreach (var (cell, i) in data.AllCells.Select((cell, i) => (cell, i))) // no two cells share a key, then
                Assert.Equal($"{cell.GetKeyName()} = {i}", cell.ToString());
        }

        static void Write(ICell cell, int i)
        {
            switch (cell)
            {
                case IDBPrefNumber number:
                    number.Value = i;
                    break;
                case DB_PrefFloat number:
                    number.Value = i;
                    break;
                case DB_PrefDouble number:
                    number.Value = i;
                    break;
                case DB_PrefDecimal number:
                    number.Value = i;
                    break;
                case DB_PrefString text:
                    text.Value = $"{i}";
                    break;
            }
        }
    }

    [Fact]
    public void Listeners_hear_every_write_and_whoever_adds_too_much_gets_the_most()
    {
        using var device = new OneDevice();
        using var game = device.Start();
        var heard = new List<int>();
        var diamond = DB_PlayerGameData.Ins.diamond;
        diamond.reporter.Add(heard.Add);

        diamond.Value = 5;
        diamond.Value = 5;
        ((IDBPrefNumber)diamond).Value = 4294967297;

        Assert.Equal([5, 5, int.MaxValue], heard);
    }

    [Fact]
    public void A_period_resets_what_it_counts()
    {
        using var device = new OneDevice();
        using var game = device.Start();
        var data = SignIn("U1");
        foreach (var cell in data.AllCells.OfType<IDBPrefNumber>())
            cell.Value = 7;

        data.ResetCells(Every.Day);
        Assert.Equal(
            (0, 0, 7),
            (data.adsWeaponCount.Value, data.dailyMissionCount[13].Value, data.weeklyMissionCount[0].Value)
        );
        Assert.Equal([7, 7, 7, 7, 7, 0, 0, 0, 7, 7, 7, 7], data.mileageShopPurchaseCount.Select(count => count.Value));

        data.ResetCells(Every.Week);
        Assert.Equal(
            (-1, 0, 7),
            (
                data.worldRaidStepRewardGet.Value,
                data.mileageShopPurchaseCount[11].Value,
                data.packageMonthlyAllBuyCount.Value
            )
        );

        data.ResetCells(Every.Month);
        data.ResetCells(Every.Season);
        Assert.Equal(
            (0, -1, 7),
            (data.packageMonthlyAllBuyCount.Value, data.trialworldRaidStepRewardGet.Value, data.diamond.Value)
        );
    }

    [Fact]
    public void The_server_decides_how_many_stages_are_counted()
    {
        using var device = new OneDevice();
        using var game = device.Start();
        QVGameSetting.Ins.i_max_stage = 99;

        var data = SignIn("U1");

        Assert.Equal((10, 10), (data.enemyKillCount.Count, data.isChapterRewardReceived.Count));
        Assert.Equal(0, data.GetEnemyKillCount(10));
    }

    [Fact]
    public void A_second_game_on_the_same_device_ends_instead_of_losing_progress()
    {
        using var device = new OneDevice();
        using var first = device.Start();
        DB_PlayerGameData.Ins.gold.Value = 500;

        using (var second = device.Start())
        {
            second.Expect("Another running game");
            DB_PlayerGameData.Ins.gold.Value = 1;
            Assert.True(second.App.IsQuitting);
        }

        Assert.Equal(500, first.App.Shared<DB_PlayerGameData>().gold.Value);
    }

    private static DB_PlayerGameData SignIn(string user)
    {
        Identity.Ins.Region = 3;
        Identity.Ins.UserId = user;
        DB_PlayerGameData.Ins.InitData();
        return DB_PlayerGameData.Ins;
    }
}
