using System.Runtime.CompilerServices;
using System.Text.Json.Nodes;
using Microsoft.Extensions.DependencyInjection;
using Protocol;
using Xunit;

namespace GameServer.Tests;

public sealed class RequestTests : IDisposable
{
    private readonly TestServer testServer = new();

    public void Dispose() => testServer.Dispose();

    [Theory]
    [InlineData("game_main_check_all", """{"userNo":null,"lk":""}""", "account_login_check_validation_error_3")]
    [InlineData("game_main_check_all", """{"userNo":99}""", "account_login_check_validation_error_3")]
    [InlineData("game_main_check_all", """{"lk":"made up"}""", "account_login_check_validation_duplicate_access")]
    [InlineData("game_main_check_all", """{"userNo":2}""", "account_login_check_validation_duplicate_access")]
    [InlineData("account_cloud_save", """{"saveVer":0}""", "null_data")]
    [InlineData(
        "account_cloud_save",
        """{"saveVer":1,"a1":"_","gold":"1'; DROP TABLE saves --","a18":"_"}""",
        "serveraction_wrong_data_1"
    )]
    [InlineData("game_start_check", """{"uidGS":"null"}""", "tarnwickello_register_null_id_error")]
    [InlineData(
        "game_start_check",
        """{"uidGS":"new","newNickname":"much longer than a name"}""",
        "account_register_nickname_length_error"
    )]
    [InlineData("game_start_check", """{"uidGS":"new","newNickname":"O'Neill"}""", "account_nickname_char_error")]
    [InlineData("firebase_auth_login_google", """{"token":"made up","loginType":"2"}""", "account_token_refused")]
    [InlineData("make_me_rich", "{}", "tarnwickello_champs_developing")]
    public void Wrong_requests_are_told_why(string action, string change, string name)
    {
        var player = testServer.Player("anna");
        testServer.Player("bert");

        var answer = testServer.Ask(player, action, JsonNode.Parse(change)!.AsObject());

        Assert.Equal(("false", name), (answer["RESULT"].Text(), answer["MESSAGE"].Text()));
    }

    [Fact]
    public void Saves_merge_cell_by_cell_and_only_between_the_table_marks()
    {
        var player = testServer.Player("anna");
        Save("""{"saveVer":2,"a1":"_","gold":20,"금":1,"a2":"_","exp":21,"stgClear":7,"a18":"_"}""");
        Save("""{"saveVer":3,"a1":"_","exp":31,"금":2,"a18":"_","gold":"not a cell"}""");
        Save("""{"saveVer":1,"a1":"_","gold":10,"late":11,"stgClear":3,"a18":"_"}""");

        var database = testServer.Get<Database>();
        Assert.Equal(
            ["gold=20", "금=2", "exp=31", "stgClear=7", "late=11"],
            database.Read(db => SavedCells.Of(db, 1)).ToJson().Select(cell => $"{cell.Key}={cell.Value}")
        );
        Assert.Equal(7, database.Read(db => Account.Find(db, 1))!.Stage);

        void Save(string fields) => testServer.Ask(player, "account_cloud_save", JsonNode.Parse(fields)!.AsObject());
    }

    [Theory]
    [InlineData(typeof(CloudSave))]
    [InlineData(typeof(MainCheck))]
    [InlineData(typeof(ClaimAllMails))]
    [InlineData(typeof(JoinAnyGuild))]
    public void A_request_on_its_way_while_the_account_is_deleted_is_refused(Type action)
    {
        var player = testServer.Player("anna");
        var database = testServer.Get<Database>();
        var login = database.Read(db => Account.Find(db, 1));
        testServer.Ask(player, "account_delete");

        var fields = new OrderedDictionary<string, string>
        {
            ["saveVer"] = "1",
            ["a1"] = "_",
            ["gold"] = "5",
        };
        var late = (IAction)ActivatorUtilities.CreateInstance(testServer.Get<IServiceProvider>(), action);
        Assert.Throws<RefusedException>(() => late.Answer(new(fields, "here") { Login = login }, new Reply()));
        foreach (var table in (string[])["saves", "checks", "mails", "guild_members"])
            Assert.DoesNotContain(1, database.Read(db => db.All(UsersOf(table), row => row.GetInt32(0))));

        static FormattableString UsersOf(string table) => FormattableStringFactory.Create($"SELECT user FROM {table}");
    }

    [Fact]
    public void A_save_that_an_older_server_stored_uncompressed_is_kept()
    {
        var player = testServer.Player("anna");
        var database = testServer.Get<Database>();
        byte[] row = [1, 0, 0, 0, 4, .. "gold"u8, 2, .. "20"u8, 0x81, 0x01]; // one cell, of version 129
        database.Write(db => db.Do($"INSERT INTO saves VALUES (1, {row}, 1)"));

        var older = """{"saveVer":128,"a1":"_","gold":5,"exp":6,"a18":"_"}""";
        testServer.Ask(player, "account_cloud_save", JsonNode.Parse(older)!.AsObject());

        var cells = database.Read(db => SavedCells.Of(db, 1)).ToJson();
        Assert.Equal(["gold=20", "exp=6"], cells.Select(cell => $"{cell.Key}={cell.Value}"));
    }

    [Fact]
    public void A_merge_never_overwrites_a_save_that_came_between()
    {
        var player = testServer.Player("anna");
        var database = testServer.Get<Database>();
        foreach (var version in (int[])[1, 2])
        {
            var stale = database.Read(db => SavedCells.Of(db, 1)).Merge(version, new SaveChanges([]));
            testServer.Ask(player, "account_cloud_save", new() { ["saveVer"] = version });
            Assert.False(database.Write(db => stale.TryStore(db, 1)));
        }
    }

    [Fact]
    public void A_suspended_player_is_told_until_when_and_can_play_again_then()
    {
        var player = testServer.Player("anna");
        testServer
            .Get<Database>()
            .Write(db => db.Do($"UPDATE accounts SET suspension = {"hack|2026-01-01|2026-02-01|1|3|anna"}"));

        Assert.Equal(
            "account_login_check_validation_ban:hack|2026-01-01|2026-02-01|1|3|anna",
            testServer.Ask(player, "game_main_check_all")["MESSAGE"].Text()
        );
        testServer.Clock.Now = new DateTimeOffset(2026, 2, 1, 0, 0, 0, TimeSpan.FromHours(9));
        Assert.Equal("true", testServer.Ask(player, "game_main_check_all")["RESULT"].Text());
    }

    [Fact]
    public void An_order_is_reported_until_a_save_says_that_it_was_granted()
    {
        var player = testServer.Player("anna");
        testServer
            .Get<Database>()
            .Write(db =>
                db.Do(
                    $"""
                    INSERT INTO orders (id, user, product)
                    VALUES ('o1', 1, '2210'), ('o2', 1, '2211'), ('o3', 2, '2212')
                    """
                )
            );
        Assert.Equal("""[{"o":"o1","s":"2210"},{"o":"o2","s":"2211"}]""", Pending());

        var answer = testServer.Ask(player, "account_cloud_save", new() { ["saveVer"] = 1, ["gaOrd"] = "o1,o3" });

        Assert.Equal("""["o1","o3"]""", answer["gaOk"]!.ToJsonString());
        Assert.Equal("""[{"o":"o2","s":"2211"}]""", Pending());
        Assert.Equal(
            1,
            testServer
                .Get<Database>()
                .Read(db => db.One<int>($"SELECT count(*) FROM orders WHERE id = 'o3' AND NOT is_granted"))
        );

        string Pending() => testServer.Ask(player, "game_start_check")["gaPend"]!.ToJsonString();
    }

    [Fact]
    public void Whoever_asks_too_much_has_to_wait()
    {
        using var slow = new TestServer(requestsPerSecond: 4);
        var (anna, bert) = (slow.Player("anna"), slow.Player("bert"));

        string[] results =
        [
            .. Enumerable.Range(0, 30).Select(_ => slow.Ask(anna, "game_main_check_all")["RESULT"].Text()),
        ];

        Assert.Equal(("true", "SE"), (results[0], results[^1]));
        Assert.Equal("true", slow.Ask(bert, "game_main_check_all")["RESULT"].Text());
    }

    /// <summary>Whatever stands in the fields, the server answers and has nothing to complain about.</summary>
    [Fact]
    public void Nonsense_is_answered()
    {
        JsonNode?[] nonsense =
        [
            null,
            true,
            -1,
            0,
            int.MaxValue,
            long.MinValue,
            JsonNode.Parse("1e999"),
            "",
            "null",
            "NaN",
            "-2147483649",
            "\0",
            "궁수\uD800",
            new string('9', 5000),
            "' OR 1=1 --",
            "a|b:c",
            new JsonArray(1, new JsonObject()),
            new JsonObject { ["RESULT"] = "true" },
        ];
        var chance = new Random(1);
        var player = testServer.Player("anna");
        string[] actions =
        [
            "game_first_setting_version",
            "firebase_auth_login_google",
            "game_start_check",
            "game_main_check_all",
            "account_cloud_save",
        ];
        string[] fields =
        [
            "newNickname",
            "saveVer",
            "gsv",
            "loginType",
            "token",
            "utcOff",
            "lt",
            "uid",
            "uidGS",
            "userNo",
            "lk",
            "a1",
            "gold",
            "stgClear",
            "a2",
            "a18",
            "gaOrd",
            "action",
            "cvc",
        ];
        for (var i = 0; i < 3000; i++)
        {
            var more = new JsonObject
            {
                ["saveVer"] = i + 1,
                ["a1"] = "_",
                ["gold"] = "5",
                ["a18"] = "_",
            };
            for (var changes = chance.Next(1, 4); changes > 0; changes--)
            {
                more[fields[chance.Next(fields.Length)]] = nonsense[chance.Next(nonsense.Length)]?.DeepClone();
            }
            Assert.NotEqual("", testServer.Ask(player, actions[chance.Next(actions.Length)], more)["RESULT"].Text());
        }
        Assert.Equal(
            "true",
            testServer.Ask(player, "account_cloud_save", new() { ["saveVer"] = 5000 })["RESULT"].Text()
        );
    }
}
