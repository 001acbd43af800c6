using Engine;
using Xunit;

namespace Game.Tests.Server;

public class RandomOrderTests
{
    private const int Players = 12;

    [Theory]
    [InlineData(1, 8, 0)]
    [InlineData(2, 3, 1)]
    public void WhateverHappensToSavesBothSidesEndWithTheSame(int seed, int rounds, int everythingEachTime)
    {
        using var testServer = new TestServer();
        var chance = new Random(seed);
        var players = Enumerable.Range(0, Players).Select(i => new Player(testServer, i, seed)).ToArray();
        foreach (var player in players)
        {
            player.LogIn();
            player.Road.Good = 4;
        }

        for (int round = 0; round < rounds; round++)
        {
            foreach (var player in players)
            {
                player.PlayAndSave(chance, everythingEachTime);
            }
            foreach (var player in players)
            {
                player.Game.Frames(chance.Next(3));
            }
            if (round % 4 == 3)
            {
                players[chance.Next(Players)].Restart();
            }
        }

        foreach (var player in players)
        {
            player.Road.Good = 10;
            player.LogIn();
            QVServerAction.Ins.account_cloud_save_doing(QVGameSetting.GMCK_DO_TOUCH, true);
            player.Game.Until(() => !QVServerAction.Ins.isCloudSavingNow);
            Assert.Equal(player.Here(), player.There());
        }
        Assert.All(
            Enumerable.Range(0, players[0].Road.Accidents.Length),
            kind => Assert.True(players.Sum(player => player.Road.Accidents[kind]) > 0)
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
            (this.testServer, device) = (testServer, $"device-{number}");
            Road = new FaultyNetwork(seed * 1000 + number);
            Game = Start();
        }

        public FaultyNetwork Road { get; private set; }
        public TestGame Game { get; private set; }

        public void LogIn()
        {
            id = TestServer.LogIn(Game).UID_GS;
        }

        public void PlayAndSave(Random chance, int everythingEachTime)
        {
            _ = Game.App;
            QVGameSetting.Ins.i_cloud_save_all = everythingEachTime;
            var cells = Cells(DB_PlayerGameData.Ins);
            for (int saves = chance.Next(3); saves >= 0; saves--)
            {
                for (int i = 0; i < 40; i++)
                {
                    Change(cells[chance.Next(cells.Length)], chance);
                }
                QVServerAction.Ins.account_cloud_save_doing(
                    chance.Next(2) == 0 ? QVGameSetting.CLOUD_SAVE_FOCUS_FALSE : QVGameSetting.GMCK_DO_TOUCH,
                    true
                );
            }
        }

        /// <summary>The game is closed in the middle of whatever it sends, and started again.</summary>
        public void Restart()
        {
            Game.Dispose();
            Road = new FaultyNetwork(device.Length);
            Game = Start();
            LogIn();
            Road.Good = 4;
        }

        public string[] Here()
        {
            _ = Game.App;
            return Progress(DB_PlayerGameData.Ins);
        }

        public string[] There() => testServer.Saved(id, device, Progress);

        public void Dispose() => Game.Dispose();

        private TestGame Start() => testServer.Play(device, way: address => address.Road = () => Road);

        private static string[] Progress(DB_PlayerGameData data) => [.. Cells(data).Select(cell => cell.ToString()!)];

        private static ICell[] Cells(DB_PlayerGameData data) =>
            [.. Enumerable.Range(1, Protocol.Wire.SaveTables).SelectMany(data.CellsOfTable)];

        private static void Change(ICell cell, Random chance)
        {
            switch (cell)
            {
                case DB_PrefInt number:
                    number.Value = chance.Next();
                    break;
                case DB_PrefLong number:
                    number.Value = chance.NextInt64(long.MinValue, long.MaxValue);
                    break;
                case DB_PrefFloat number:
                    number.Value = chance.NextSingle() * 1e20f;
                    break;
                case DB_PrefDouble number:
                    number.Value = chance.NextDouble() * 1e200;
                    break;
                case DB_PrefDecimal number:
                    number.Value = (decimal)(chance.NextDouble() * 1e20);
                    break;
            }
        }
    }
}
