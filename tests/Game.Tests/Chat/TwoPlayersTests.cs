/*
 * Runs two games in the test's process against a server in another one, and checks that chat and
 * guild work between them and outlast a restart of that server. StartServer has to come before
 * Play, which needs the address it reads. The games share static instances such as
 * GuildManager.Instance, so GuildsOf and WaitForChannel select a game before using them. Server,
 * database, keys and both players' data live in one temporary folder.
 */
using System.Diagnostics;
using Engine;
using Game.Boot;
using Game.Tests.Server;
using GameServer;
using Protocol;
using Xunit;

namespace Game.Tests.Chat;

/// <summary>Two games, and a standalone server in a process of its own.</summary>
public sealed class TwoPlayersTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("twoPlayers-").FullName;
    /// <summary>
    /// Held for the whole test, so that the restarted server is found at the address the games
    /// already have.
    /// </summary>
    private readonly ReservedPort port = new();
    private Process? server;
    private Uri? url;

    /// <summary>
    /// The server goes first, since it works in the folder that is deleted last.
    /// </summary>
    public void Dispose()
    {
        StopServer();
        port.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void They_talk_and_share_a_guild_and_all_of_it_survives_a_restart_of_the_server()
    {
        // The settings are written and the database is closed before the server opens the same
        // folder. Without rivals only Ann and Ben talk, and without the delay they can write again
        // at once.
        using (var database = new Database(Path.Combine(folder, "server.db"), Assert.Fail))
        {
            new Config(database).Set("server_rivals", "0");
            new Config(database).Set("f_chat_send_delay_seconds_guest", "0");
        }
        StartServer();
        using var ann = Play("Ann");
        using var ben = Play("Ben");
        ann.Write("Shall we found a guild?");
        ben.WaitForLine("Ann: Shall we found a guild?");
        ben.Write("좋아요!");
        ann.WaitForLine("Ben: 좋아요!");

        GuildsOf(ann).CreateGuild(new GuildInfo { Name = "Night Owls" });
        WaitForChannel(ann, ChatChannelType.Guild);
        GuildsOf(ben).SearchGuilds("Night");
        // The search is answered later, so Found must be filled before its first entry is used.
        ben.Until(() => GuildsOf(ben).Found.Count == 1);
        GuildsOf(ben).JoinGuild(GuildsOf(ben).Found[0]);
        WaitForChannel(ben, ChatChannelType.Guild);
        ann.Write("Welcome");
        ben.WaitForLine("Ann: Welcome");
        Assert.Equal($"[{Texts.Get("GuildMaster")}] Ann", NameTags(ben).Single());

        // Typed but not sent; the end of the test expects it still in the input after the
        // reconnection.
        ann.Tap("input");
        ann.Type("Half a line");
        StopServer();
        // Both games must have noticed the loss before the server returns. Otherwise the waits
        // below could be met by the state from before the restart.
        foreach (var game in new[] { ann, ben })
            game.UntilPushed(() => ChatManager.Instance.WaitingTerm != null, "a word about the lost connection");
        StartServer();

        foreach (var game in new[] { ann, ben })
        {
            WaitForChannel(game, ChatChannelType.Guild);
            // Exactly one line: the history is neither lost nor doubled, and the lines of the
            // other channel stay out.
            Assert.Equal(["Ann: Welcome"], game.Lines());
            var isDescribed = false;
            GuildsOf(game).RequestGuildInfo(() => isDescribed = true);
            game.Until(() => isDescribed);
            Assert.Equal("Night Owls", GuildsOf(game).GuildName);
            Assert.Equal(["Ann", "Ben"], GuildsOf(game).Members.Select(member => member.Nickname));
            game.Tap("tab1");
            game.WaitForLine("Ben: 좋아요!");
        }
        Assert.Equal("Half a line", ann.Find<Field>("input").Text);
        ben.Write("Still here");
        ann.WaitForLine("Ben: Still here");

        // The wait above left Ann's game selected, so Ben's is selected again before his popup
        // opens.
        _ = ben.App;
        ben.Open(GameScenePopupIndex.GuildPopup);
        GuildsOf(ann).SetNotice("Raid at eight");
        ann.Until(() => GuildsOf(ann).Own?.Notice == "Raid at eight");
        ben.Until(() => GuildsOf(ben).Own?.Notice == "Raid at eight", 6);
    }

    private static GuildManager GuildsOf(TestGame game)
    {
        _ = game.App;
        return GuildManager.Instance;
    }

    private static void WaitForChannel(TestGame game, ChatChannelType type)
    {
        _ = game.App;
        game.Until(() => ChatManager.Instance.CurrentChannelType == type && ChatManager.Instance.IsReadyToChat, 30);
    }

    private static IEnumerable<string> NameTags(TestGame game) =>
        game.Bubbles().Select(bubble => bubble.Object.Find("nameTag")!.Get<Label>()!.Text);

    /// <summary>
    /// Each player has a data folder and a device id of their own, so the server can tell the two
    /// apart. The key file is read from the server's folder.
    /// </summary>
    private TestGame Play(string name)
    {
        var endpoint = new ServerEndpoint(url!, SharedKeys.Read(Path.Combine(folder, SharedKeys.FileName)));
        var game = new TestGame(options =>
        {
            options.FirstScene = SceneNames.Battle;
            options.Device = new FakeDevice { DataFolder = Path.Combine(folder, name), Id = name };
            GameStart.Connect(
                options,
                address => (address.Endpoint, address.HasTimeLimits) = (Task.FromResult(endpoint), false)
            );
        });
        TestServer.LogIn(game);
        Options.Ins.Choose(Option.AutoEnergyMode, false);
        ShopShare.EndOffers(DB_PlayerGameData.Ins);
        DB_PlayerGameData.Ins.nowQuestNum.Value = 266;
        GameManager.GrantDiamond(10_000, DiaGainSource.Etc);
        game.Rename(name);
        game.Seconds(1);
        game.OpenChat();
        return game;
    }

    private void StartServer()
    {
        string[] args = [typeof(LocalServer).Assembly.Location, "--data", folder, "--port", $"{port.Number}"];
        server = Process.Start(new ProcessStartInfo("dotnet", args) { RedirectStandardOutput = true })!;
        // ReadLine blocks until the server prints its first line, which begins with its address.
        // This also makes the start wait until the server has something to say.
        url = new Uri(server.StandardOutput.ReadLine()!.Split(' ')[0]);
    }

    /// <summary>
    /// Can be called twice, as the test and Dispose do, because the field is cleared. Waiting for
    /// the exit frees the port and the files for the next start.
    /// </summary>
    private void StopServer()
    {
        server?.Kill();
        server?.WaitForExit();
        server?.Dispose();
        server = null;
    }
}
