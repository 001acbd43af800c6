using System.Collections.Concurrent;
using System.Net;
using System.Text.Json.Nodes;
using Protocol;
using Xunit;

namespace GameServer.Tests;

/// <summary>A server that is asked without a network, and players who log in.</summary>
internal sealed class TestServer : IDisposable
{
    private const string Version = "1.0.0";

    private readonly string folder = Directory.CreateTempSubdirectory("testServer-").FullName;
    private readonly ConcurrentQueue<string> loggedFailures = [];
    private readonly LocalServer server;
    private readonly Envelope envelope;

    public TestServer(
        int requestsPerSecond = int.MaxValue,
        int newAccountsPerHour = int.MaxValue,
        params IPAddress[] proxies
    )
    {
        server = LocalServer
            .Start(
                new ServerOptions(folder)
                {
                    RequestsPerSecond = requestsPerSecond,
                    NewAccountsPerHour = newAccountsPerHour,
                    Proxies = proxies,
                    StopTimeout = TimeSpan.FromMinutes(2),
                    Time = Clock,
                    Log = loggedFailures.Enqueue,
                }
            )
            .Result;
        envelope = new Envelope(server.Keys);
    }

    public ManualClock Clock { get; } = new();

    public Uri Url => server.Url;
    public SharedKeys Keys => server.Keys;

    public T Get<T>()
        where T : notnull => server.Get<T>();

    /// <summary>The usual fields of a player who has no login yet.</summary>
    public static JsonObject Stranger(string name) =>
        new()
        {
            ["cv"] = Version,
            ["uid"] = name + "'s device",
            ["uidGS"] = name,
            ["utcOff"] = "540",
            ["lt"] = "KOR",
        };

    /// <summary>A player's usual fields, with a login.</summary>
    public JsonObject Player(string name)
    {
        var player = Stranger(name);
        var answer = Ask(player, "game_start_check", new() { ["newNickname"] = Wire.AnyNickname });
        player["userNo"] = answer["userNo"].Text();
        player["lk"] = answer["lk"].Text();
        return player;
    }

    public JsonObject Ask(JsonObject player, string action, JsonObject? more = null, string address = "here") =>
        (JsonObject)AskForAll(player, action, more, address)[^1]!;

    /// <summary>The whole reply: the lists, then the fields.</summary>
    public JsonArray AskForAll(JsonObject player, string action, JsonObject? more = null, string address = "here")
    {
        var request = player.DeepClone().AsObject();
        request["action"] = action;
        foreach (var (key, value) in more ?? [])
        {
            request[key] = value?.DeepClone();
        }
        return envelope.OpenReply(Answer(envelope.SealRequest(request, Version), address));
    }

    public string Answer(string sealedText, string address = "there") =>
        server.Get<RequestDispatcher>().Answer(sealedText, address).Result;

    public void Dispose()
    {
        server.DisposeAsync().AsTask().Wait();
        Directory.Delete(folder, recursive: true);
        Assert.Empty(loggedFailures);
    }
}
