using Engine;
using Xunit;

namespace Game.Tests.Server;

public class RandomOrderTests
{
    private const int Players = 12;

    [Theory]
    [InlineData(1, 8, 0)]
    [InlineData(2, 3, 1)]
    public void Whatever_happens_to_saves_both_sides_end_with_the_same(int seed, int rounds, int everythingEachTime)
    {
        using var testServer = new TestServer();
        var random = new Random(seed);
        var players = Enumerable.Range(0, Players).Select(i => new Player(testServer, i, seed)).ToArray();
        foreach (var player in players)
        {
            player.LogIn();
            player.Network.DeliveredOfTen = 4;
        }

        for (var round = 0; round < rounds; round++)
        {
            foreach (var player in players)
            {
                player.PlayAndSave(random, everythingEachTime);
            }
            foreach (var player in players)
            {
                player.Game.Frames(random.Next(3));
            }
            if (round % 4 == 3)
            {
                players[random.Next(Players)].Restart();
            }
        }

        foreach (var player in players)
        {
            player.Network.DeliveredOfTen = 10;
            player.LogIn();
            QVServerAction.Ins.account_cloud_save_doing(QVGameSetting.GMCK_DO_TOUCH, true);
            player.Game.Until(() => !QVServerAction.Ins.isCloudSavingNow);
            Assert.Equal(player.LocalProgress(), player.ServerProgress());
        }
        Assert.All(
            Enumerable.Range(0, players[0].Network.FaultCounts.Length),
            kind => Assert.True(players.Sum(player => player.Network.FaultCounts[kind]) > 0)
        );
        foreach (var player in players)
        {
            player.Dispose();
        }
    }

    private sealed class Player : IDisposable
    {
        private readonly TestServer testServer;
        private readonly string device;
        private string id = "";

        public Player(TestServer testServer, int number, int seed)
        {
            this.testServer = testServer;
            device = $"device-{number}";
            Network = new FaultyNetwork(seed * 1000 + number);
            Game = Start();
        }

        public FaultyNetwork Network { get; private set; }
        public TestGame Game { get; private set; }

        public void LogIn()
        {
            id = TestServer.LogIn(Game).UID_GS;
        }

        public void PlayAndSave(Random random, int everythingEachTime)
        {
            _ = Game.App;
            QVGameSetting.Ins.i_cloud_save_all = everythingEachTime;
            var cells = Cells(DB_PlayerGameData.Ins);
            for (var saves = random.Next(3); saves >= 0; saves--)
            {
                for (var i = 0; i < 40; i++)
                {
                    Change(cells[random.Next(cells.Length)], random);
                }
                QVServerAction.Ins.account_cloud_save_doing(
                    random.Next(2) == 0 ? QVGameSetting.CLOUD_SAVE_FOCUS_FALSE : QVGameSetting.GMCK_DO_TOUCH,
                    true
                );
            }
        }

        /// <summary>The game is closed before it has read its last answers, and started again.</summary>
        public void Restart()
        {
            Game.Dispose();
            Network = new FaultyNetwork(device.Length);
            Game = Start();
            LogIn();
            Network.DeliveredOfTen = 4;
        }

        public string[] LocalProgress()
        {
            _ = Game.App;
            return Progress(DB_PlayerGameData.Ins);
        }

        public string[] ServerProgress() => testServer.Saved(id, device, Progress);

        public void Dispose() => Game.Dispose();

        private TestGame Start() =>
            testServer.Play(device, configure: address => address.CreateHandler = () => Network);

        private static string[] Progress(DB_PlayerGameData data) => [.. Cells(data).Select(cell => cell.ToString()!)];

        /// <summary>Without the guild, which every main check corrects, and what counts only on the day that it names.</summary>
        private static ICell[] Cells(DB_PlayerGameData data) =>
            [
                .. Enumerable
                    .Range(1, Protocol.Wire.SaveTables)
                    .SelectMany(data.CellsOfTable)
                    .Where(cell => cell != data.guildNo && !cell.GetKeyName().StartsWith("gRush")),
            ];

        private static void Change(ICell cell, Random random)
        {
            switch (cell)
            {
                case DB_PrefInt number:
                    number.Value = random.Next();
                    break;
                case DB_PrefLong number:
                    number.Value = random.NextInt64(long.MinValue, long.MaxValue);
                    break;
                case DB_PrefFloat number:
                    number.Value = random.NextSingle() * 1e20f;
                    break;
                case DB_PrefDouble number:
                    number.Value = random.NextDouble() * 1e200;
                    break;
                case DB_PrefDecimal number:
                    number.Value = (decimal)(random.NextDouble() * 1e20);
                    break;
            }
        }
    }
}
