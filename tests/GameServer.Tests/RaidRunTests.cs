using System.Text.Json.Nodes;
using Protocol;
using Xunit;

namespace GameServer.Tests;

public sealed class RaidRunTests : IDisposable
{
    private readonly TestServer server = new();

    public void Dispose() => server.Dispose();

    [Fact]
    public void A_run_takes_one_result_and_only_from_its_own_player_and_raid()
    {
        var (anna, bert) = (server.Player("anna"), server.Player("bert"));
        var number = server.Ask(anna, "worldraid_battle_start", new() { ["raidNo"] = "2" })["wrLogNo"].Int();

        Report(bert, "wr", "1.0000");
        Report(anna, "tr", "2.0000");
        Report(anna, "wr", "3.0000");
        Report(anna, "wr", "4.0000");

        Assert.Equal(3, server.Get<Database>().Read(db => db.One<double>($"SELECT score FROM raid_runs")));

        void Report(JsonObject player, string raid, string score) =>
            server.Ask(
                player,
                "account_cloud_save",
                new()
                {
                    ["saveVer"] = 1,
                    [$"{raid}LogNo"] = number,
                    [$"{raid}Dmg"] = score,
                }
            );
    }
}
