using System.Diagnostics;
using System.Text.Json.Nodes;
using Game;
using GameServer;
using Microsoft.AspNetCore.SignalR.Client;
using Protocol;

namespace Benchmarks.Server;

/// <summary>Measures how long a line takes to reach the last of the players in one channel.</summary>
internal static class ChatLoad
{
    private const int Players = 1000;
    private const int WarmUpLines = 20;
    private const int Lines = 100;
    private const double BudgetMilliseconds = 100;

    public static async Task Run()
    {
        var folder = Directory.CreateTempSubdirectory("chat-").FullName;
        await using (var server = await LocalServer.Start(new ServerOptions(folder)))
        {
            server.Get<Config>().Set("server_rivals", "0");
            var missing = new CountdownEvent(Players);
            var hubs = new HubConnection[Players];
            for (var i = 0; i < Players; i++)
            {
                hubs[i] = SignalRChatClient.Build(server.Url, SealedLogin(server, $"P{i}"));
                hubs[i].On<ChatLine>(ChatRules.Received, _ => missing.Signal());
                await hubs[i].StartAsync();
                await hubs[i].InvokeAsync<ChatHistory>(ChatRules.Subscribe, ChatChannelType.Region, 30);
            }
            var times = new List<double>();
            foreach (var sender in hubs.Take(WarmUpLines + Lines))
            {
                missing.Reset();
                var begin = Stopwatch.GetTimestamp();
                var packet = new ChatPacket(0, 0, "", new string('a', 80));
                await sender.InvokeAsync<PublishResult>(ChatRules.Publish, ChatChannelType.Region, packet);
                if (!missing.Wait(TimeSpan.FromSeconds(10)))
                    throw new TimeoutException($"{missing.CurrentCount} players did not get the line.");
                times.Add(Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
            }
            double[] sorted = [.. times.Skip(WarmUpLines).Order()];
            Console.WriteLine(
                $"A line reaches all {Players} players: p50 {sorted[Lines / 2]:0.0} ms, slowest {sorted[^1]:0.0} ms; "
                    + $"{sorted.Count(time => time <= BudgetMilliseconds)} of {Lines} within {BudgetMilliseconds} ms"
            );
            await Task.WhenAll(hubs.Select(hub => hub.DisposeAsync().AsTask()));
        }
        Directory.Delete(folder, recursive: true);
    }

    private static string SealedLogin(LocalServer server, string name)
    {
        var account = server
            .Get<Database>()
            .Write(db =>
            {
                db.Do(
                    $"INSERT INTO accounts (sign_in, region, server, nickname, device) VALUES ({name}, 1, 1, {name}, '')"
                );
                return Account.Find(db, name)!;
            });
        var login = new JsonObject
        {
            ["cv"] = "1.0.0",
            ["action"] = ChatRules.LoginAction,
            ["userNo"] = account.User,
            ["lk"] = server.Get<Logins>().KeyOf(account),
        };
        return new Envelope(server.Keys).SealRequest(login, "1.0.0");
    }
}
