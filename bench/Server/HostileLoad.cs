using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using Game;
using GameServer;
using Microsoft.AspNetCore.SignalR.Client;
using Protocol;

namespace Benchmarks.Server;

/// <summary>
/// Measures how long one player's requests take while others do what costs a server most, beside an idle server. Every
/// player has an address of its own, and the server its usual limits.
/// </summary>
internal static class HostileLoad
{
    private const int Attackers = 10;
    private const int SpeakerLines = 800;
    private static readonly TimeSpan Duration = TimeSpan.FromSeconds(10);

    public static async Task Run()
    {
        var folder = Directory.CreateTempSubdirectory("hostile-").FullName;
        await using (var server = await LocalServer.Start(new ServerOptions(folder)))
        {
            var player = await NetworkPlayer.SignIn(server, 1);
            var attackers = new NetworkPlayer[Attackers];
            for (var i = 0; i < Attackers; i++)
            {
                attackers[i] = await NetworkPlayer.SignIn(server, 2 + i);
                await StoreLargestSave(attackers[i]);
                await attackers[i].Ask("game_main_check_all"); // brings a mail
            }
            var bomb = Seal(server, $"{{\"a\":[{string.Concat(Enumerable.Repeat("0,", 500_000))}0]}}");
            var fields = Seal(
                server,
                $"{{{string.Join(',', Enumerable.Range(0, 20_000).Select(i => $"\"{i}\":{i}"))}}}"
            );

            await MeasureChecks("an idle server", player, 0, _ => Task.CompletedTask);
            await MeasureChecks("claims of mail", player, 200, i => Attack(i, "mail_get_reward_all"));
            await MeasureChecks("guilds joined", player, 200, i => Attack(i, "guild_auto_join"));
            await MeasureChecks("largest saves", player, 200, i => Attack(i, "account_cloud_save", Cells(0, 1)));
            await MeasureChecks("logins that load them", player, 200, i => Attack(i, "game_start_check"));
            await MeasureChecks("inflating requests", player, 400, _ => attackers[0].Post(bomb));
            await MeasureChecks("20,000 fields each", player, 200, i => attackers[i % Attackers].Post(fields));
            await MeasureChecks(
                "wrong passwords",
                player,
                200,
                i => Attack(i, "account_password_sign_in", ("name", $"player{i}"), ("password", "a wrong one"))
            );
            await MeasureChecks("an idle server", player, 0, _ => Task.CompletedTask);
            await MeasureLines(server, attackers[1..], attackers[0]);

            Task Attack(int i, string action, params (string, JsonNode?)[] more) =>
                attackers[i % Attackers].Post(attackers[i % Attackers].Sealed(action, more));
        }
        Directory.Delete(folder, recursive: true);
    }

    private static async Task MeasureChecks(string beside, NetworkPlayer player, int perSecond, Func<int, Task> attack)
    {
        var times = new ConcurrentBag<double>();
        var clock = Stopwatch.StartNew();
        await Task.WhenAll(
            Repeat(
                15,
                async _ =>
                {
                    var begin = Stopwatch.GetTimestamp();
                    await player.Ask("game_main_check_all");
                    times.Add(Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
                }
            ),
            Repeat(perSecond, attack)
        );
        Report($"A main check beside {beside}", times);

        // Nobody waits for an answer before the next request.
        async Task Repeat(int count, Func<int, Task> ask)
        {
            var asked = new List<Task>();
            while (clock.Elapsed < Duration)
            {
                for (; asked.Count < count * clock.Elapsed.TotalSeconds; )
                    asked.Add(ask(asked.Count));
                await Task.Delay(5);
            }
            await Task.WhenAll(asked);
        }
    }

    private static async Task MeasureLines(LocalServer server, NetworkPlayer[] speakers, NetworkPlayer listener)
    {
        server.Get<Config>().Set("f_chat_send_delay_seconds_guest", "0");
        server.Get<Config>().Set("i_chat_message_length_limit", "7000");
        server.Get<Database>().Write(db => db.Do($"UPDATE accounts SET nickname = 'Speaker' || user"));
        using var stalled = await ListenWithoutReading(server, listener);
        var hubs = new List<HubConnection>();
        foreach (var speaker in speakers)
        {
            hubs.Add(SignalRChatClient.Build(server.Url, speaker.Sealed(ChatRules.LoginAction)));
            await hubs[^1].StartAsync();
            await hubs[^1].InvokeAsync<ChatHistory>(ChatRules.Subscribe, ChatChannelType.Region, 1);
        }
        var times = new List<double>();
        for (var i = 0; i < SpeakerLines; i++) // which are more than the system keeps for a connection
        {
            var begin = Stopwatch.GetTimestamp();
            var packet = new ChatPacket(0, 0, "", new string('a', 7000));
            await hubs[i % hubs.Count].InvokeAsync<PublishResult>(ChatRules.Publish, ChatChannelType.Region, packet);
            times.Add(Stopwatch.GetElapsedTime(begin).TotalMilliseconds);
        }
        Report("A chat line beside a listener who never reads", times);
        await Task.WhenAll(hubs.Select(hub => hub.DisposeAsync().AsTask()));
    }

    private static void Report(string what, IEnumerable<double> times)
    {
        double[] sorted = [.. times.Order()];
        Console.WriteLine(
            $"{what, -45}: p50 {sorted[sorted.Length / 2]:0} ms, p99 {sorted[sorted.Length * 99 / 100]:0} ms, "
                + $"slowest {sorted[^1]:0} ms"
        );
    }

    /// <summary>Seals what a game would never send.</summary>
    private static string Seal(LocalServer server, string json) =>
        $"abc{new Cipher(server.Keys).Encrypt(Compression.Compress(Encoding.UTF8.GetBytes(json)))}xyz";

    /// <summary>Adds cells until the server takes no more.</summary>
    private static async Task StoreLargestSave(NetworkPlayer player)
    {
        const int Step = 1000;
        for (var cell = 0; (await player.Ask("account_cloud_save", Cells(cell, Step)))["RESULT"].Text() == "true"; )
            cell += Step;
    }

    /// <summary>Cells as long as the server allows, with values that compress badly.</summary>
    private static (string, JsonNode?)[] Cells(int first, int count) =>
        [
            ("saveVer", 1),
            (Wire.TableMark(1), "_"),
            .. Enumerable
                .Range(first, count)
                .Select(i =>
                    (
                        Convert.ToHexString(SHA256.HashData(BitConverter.GetBytes(i))),
                        (JsonNode?)$"{Random.Shared.NextInt64()}{Random.Shared.NextInt64()}"
                    )
                ),
        ];

    private static async Task<ClientWebSocket> ListenWithoutReading(LocalServer server, NetworkPlayer player)
    {
        var socket = new ClientWebSocket();
        socket.Options.SetRequestHeader(ChatRules.LoginHeader, player.Sealed(ChatRules.LoginAction));
        var hub = new UriBuilder(new Uri(server.Url, ChatRules.HubPath)) { Scheme = "ws" }.Uri;
        var http = new HttpMessageInvoker(new SocketsHttpHandler { ConnectCallback = ConnectWithSmallBuffer });
        await socket.ConnectAsync(hub, http, default);
        foreach (
            var message in (string[])
                [
                    """{"protocol":"json","version":1}""",
                    """{"type":1,"invocationId":"1","target":"Subscribe","arguments":[1,1]}""",
                ]
        )
            await socket.SendAsync(Encoding.UTF8.GetBytes(message + "\x1e"), WebSocketMessageType.Text, true, default);
        return socket;
    }

    private static async ValueTask<Stream> ConnectWithSmallBuffer(
        SocketsHttpConnectionContext context,
        CancellationToken ct
    )
    {
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { ReceiveBufferSize = 4096 };
        await socket.ConnectAsync(context.DnsEndPoint, ct);
        return new NetworkStream(socket, ownsSocket: true);
    }
}
