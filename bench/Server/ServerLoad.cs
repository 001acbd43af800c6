using System.Collections.Concurrent;
using System.Diagnostics;
using System.Text.Json.Nodes;
using Engine;
using Game;
using GameServer;
using Protocol;

namespace Benchmarks.Server;

/// <summary>Measures throughput and latency of a real server with many concurrent players.</summary>
internal static class ServerLoad
{
    private const int Players = 64;
    private const string Version = "1.0.0";
    private static readonly TimeSpan Duration = TimeSpan.FromSeconds(5);

    public static async Task Run()
    {
        var folder = Directory.CreateTempSubdirectory("load-").FullName;
        await using (
            var server = await LocalServer.Start(
                new ServerOptions(folder) { RequestsPerSecond = int.MaxValue, NewAccountsPerHour = int.MaxValue }
            )
        )
        {
            var envelope = new Envelope(server.Keys);
            using var http = new HttpClient();
            var players = new JsonObject[Players];
            for (var i = 0; i < Players; i++)
            {
                players[i] = new JsonObject
                {
                    ["cv"] = Version,
                    ["uid"] = $"device {i}",
                    ["uidGS"] = $"player {i}",
                    ["lt"] = "ENG",
                    ["utcOff"] = "0",
                    ["loginType"] = "1",
                };
                var answer = await Ask(Login(i, Wire.AnyNickname));
                players[i]["userNo"] = answer["userNo"].Text();
                players[i]["lk"] = answer["lk"].Text();
            }
            var cells = AllCells();
            var saves = 0;
            await Measure("login", i => Login(i, ""));
            await Measure("main check", i => Request(i, "game_main_check_all"));
            await Measure(
                "full cloud save",
                i =>
                {
                    var request = Request(i, "account_cloud_save");
                    request["saveVer"] = 1;
                    var turn = saves++ / Players;
                    foreach (var (key, value) in JsonNode.Parse(cells)!.AsObject())
                    {
                        request[key] = turn % 2 == 0 || value.Text() == "_" ? value?.DeepClone() : value.Int() + 1;
                    }
                    return request;
                }
            );
            FillStageBoard(server.Get<Database>());
            await Measure(
                "board of 100,000",
                i =>
                {
                    var request = Request(i, "ranking_get_list");
                    request["rankingType"] = (int)Board.Stage;
                    return request;
                },
                clients: 1
            );

            JsonObject Request(int player, string action)
            {
                var request = players[player].DeepClone().AsObject();
                request["action"] = action;
                return request;
            }

            JsonObject Login(int player, string nickname)
            {
                var request = Request(player, "game_start_check");
                request["newNickname"] = nickname;
                request["saveVer"] = int.MaxValue;
                return request;
            }

            async Task<JsonObject> Ask(JsonObject request) => await Post(envelope.SealRequest(request, Version));

            async Task<JsonObject> Post(string text)
            {
                using var reply = await http.PostAsync(
                    new Uri(server.Url, Wire.ActionPath),
                    new FormUrlEncodedContent([new(Envelope.Field, text)])
                );
                var fields = (JsonObject)envelope.OpenReply(await reply.Content.ReadAsStringAsync())[^1]!;
                return fields["RESULT"].Text() == "true"
                    ? fields
                    : throw new InvalidOperationException($"The server refused: {fields}");
            }

            async Task Measure(string what, Func<int, JsonObject> make, int clients = Players)
            {
                // Two requests for each player, in turns: the database would skip the writing of a save that changes
                // nothing.
                string[] texts =
                [
                    .. Enumerable.Range(0, 2 * Players).Select(i => envelope.SealRequest(make(i % Players), Version)),
                ];
                var times = new ConcurrentBag<double>();
                var cpuBefore = Environment.CpuUsage.TotalTime;
                var pausesBefore = GC.GetTotalPauseDuration();
                var clock = Stopwatch.StartNew();
                await Task.WhenAll(
                    Enumerable
                        .Range(0, clients)
                        .Select(player =>
                            Task.Run(async () =>
                            {
                                for (var turn = 0; clock.Elapsed < Duration; turn++)
                                {
                                    var begin = Stopwatch.GetTimestamp();
                                    await Post(texts[turn % 2 * Players + player]);
                                    times.Add(Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
                                }
                            })
                        )
                );
                double[] sorted = [.. times.Order()];
                // Processor time, the clients' included, depends far less on other load than the rate does.
                var cpuEach = (Environment.CpuUsage.TotalTime - cpuBefore) / sorted.Length;
                var pausedShare = (GC.GetTotalPauseDuration() - pausesBefore) / clock.Elapsed;
                Console.WriteLine(
                    $"{what, -16} {sorted.Length / clock.Elapsed.TotalSeconds, 8:0} a second, "
                        + $"p50 {sorted[sorted.Length / 2]:0.0} ms, p99 {sorted[sorted.Length * 99 / 100]:0.0} ms, "
                        + $"{cpuEach.TotalMilliseconds:0.00} ms of CPU each, {pausedShare:P0} in GC pauses"
                );
            }
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Puts 100,000 players ahead of the measured ones, whose ranks then take longest to count.</summary>
    private static void FillStageBoard(Database database) =>
        database.Write(db =>
        {
            db.Do(
                $"""
                WITH RECURSIVE numbers(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM numbers WHERE n < 100000)
                INSERT INTO accounts (sign_in, region, server, nickname, device)
                SELECT 'crowd ' || n, region, server, 'crowd' || n, '' FROM numbers, accounts WHERE user = 1
                """
            );
            return db.Do(
                $"""
                REPLACE INTO scores SELECT user, {(int)Board.Stage}, region, server,
                    iif(user <= {Players}, 0, 1 + abs(random()) % 1999), 0, 0 FROM accounts
                """
            );
        });

    private static string AllCells()
    {
        using var game = new TestGame();
        _ = game.App;
        var request = new JsonObject();
        new CloudDelta().AddTo(request, 1, _ => true);
        return request.ToJsonString();
    }
}
