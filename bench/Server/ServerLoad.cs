/*
 * Runs a server in this process, signs in 64 players and prints rate, latency, processor time and
 * GC pauses for four kinds of request. Run prepares the players and the cells of a save, then
 * calls Measure for one kind after another, as they share the server and its database. The ranking
 * comes last, because FillStageBoard first enlarges the database that the other measurements use.
 */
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
    private static readonly TimeSpan Duration = TimeSpan.FromSeconds(5);

    public static async Task Run()
    {
        var folder = Directory.CreateTempSubdirectory("load-").FullName;
        // The server is disposed at the end of this block, before its folder is deleted. The
        // limits are lifted because the sign-ins and the load would otherwise count against them.
        await using (
            var server = await LocalServer.Start(
                new ServerOptions(folder) { RequestsPerSecond = int.MaxValue, NewAccountsPerHour = int.MaxValue }
            )
        )
        {
            var players = new NetworkPlayer[Players];
            for (var i = 0; i < Players; i++)
                players[i] = await NetworkPlayer.SignIn(server, i);
            var cells = AllCells();
            // Counts the save texts made so far: the first 64 get turn 0 and the next 64 turn 1,
            // one of each for every player.
            var saves = 0;
            await Measure(
                "login",
                player => player.Sealed("game_start_check", ("newNickname", ""), ("saveVer", int.MaxValue))
            );
            await Measure("main check", player => player.Sealed("game_main_check_all"));
            await Measure(
                "full cloud save",
                player => player.Sealed("account_cloud_save", [("saveVer", 1), .. Changed(saves++ / Players)])
            );
            FillStageBoard(server.Get<Database>());
            await Measure(
                "board of 100,000",
                player => player.Sealed("ranking_get_list", ("rankingType", (int)Board.Stage)),
                clients: 1
            );

            // Turn 0 keeps all values; turn 1 adds one, so 7 becomes 8, but leaves "_" alone
            // because it is no number. Kept values are cloned, since a JSON node can have only one
            // parent and these still belong to the cells.
            IEnumerable<(string, JsonNode?)> Changed(int turn) =>
                from cell in cells
                let isKept = turn % 2 == 0 || cell.Value.Text() == "_"
                select (cell.Key, isKept ? cell.Value?.DeepClone() : cell.Value.Int() + 1);

            // Seals all requests before the clock starts, so that the cost of making them stays
            // out of the figures.
            async Task Measure(string what, Func<NetworkPlayer, string> make, int clients = Players)
            {
                // Two requests for each player, in turns: the database would skip the writing of a save that changes
                // nothing.
                string[] texts = [.. players.Concat(players).Select(make)];
                var times = new ConcurrentBag<double>();
                // These totals count from the start of the process, so only the differences taken
                // afterwards belong to this measurement.
                var cpuBefore = Environment.CpuUsage.TotalTime;
                var pausesBefore = GC.GetTotalPauseDuration();
                var clock = Stopwatch.StartNew();
                await Task.WhenAll(
                    Enumerable
                        .Range(0, clients)
                        .Select(player =>
                            Task.Run(async () =>
                            {
                                // Each client waits for its answer before it asks again. Player 3
                                // alternates between texts 3 and 67. A request begun just before
                                // the end is still finished, so rates divide by the time really
                                // elapsed and not by Duration.
                                for (var turn = 0; clock.Elapsed < Duration; turn++)
                                {
                                    var begin = Stopwatch.GetTimestamp();
                                    var answer = await players[player].Ask(texts[turn % 2 * Players + player]);
                                    // One refusal fails the whole run, though WhenAll reports it
                                    // only after the other clients have finished.
                                    if (answer["RESULT"].Text() != "true")
                                        throw new InvalidOperationException($"The server refused: {answer}");
                                    times.Add(Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
                                }
                            })
                        )
                );
                // Percentiles are picked by position: of 1,000 times, p50 is the one at index 500
                // and p99 the one at index 990.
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
            // The crowd copies region and server from account 1, so a player must have signed in
            // before, or no rows are inserted.
            db.Do(
                $"""
                WITH RECURSIVE numbers(n) AS (SELECT 1 UNION ALL SELECT n + 1 FROM numbers WHERE n < 100000)
                INSERT INTO accounts (sign_in, region, server, nickname, device)
                SELECT 'crowd ' || n, region, server, 'crowd' || n, '' FROM numbers, accounts WHERE user = 1
                """
            );
            // Accounts numbered up to 64 score 0 and the others 1 to 1999, which puts the whole
            // crowd ahead. The players must therefore hold the lowest numbers.
            return db.Do(
                $"""
                REPLACE INTO scores SELECT user, {(int)Board.Stage}, region, server,
                    iif(user <= {Players}, 0, 1 + abs(random()) % 1999), 0, 0 FROM accounts
                """
            );
        });

    /// <summary>
    /// The game is needed only to collect the cells and is disposed on return, so it does not run
    /// beside the measurements.
    /// </summary>
    private static JsonObject AllCells()
    {
        using var game = new TestGame();
        _ = game.App;
        var request = new JsonObject();
        new CloudDelta().AddTo(request, 1, _ => true);
        return request;
    }
}
