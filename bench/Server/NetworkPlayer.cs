/*
 * Speaks the game's protocol to a LocalServer over real TCP connections. SignIn asks once and
 * keeps the returned userNo and lk among the fields that Sealed copies into later requests. Sealed
 * makes the text, Post sends it as a form field and Ask opens the reply, so a caller can seal
 * requests beforehand and time only the exchange.
 */
using System.Net;
using System.Net.Sockets;
using System.Text.Json.Nodes;
using GameServer;
using Protocol;

namespace Benchmarks.Server;

/// <summary>A player who asks a server over the network, from an address of its own.</summary>
internal sealed class NetworkPlayer
{
    private const string Version = "1.0.0";

    private readonly Uri url;
    private readonly Envelope envelope;
    private readonly HttpMessageInvoker http;
    private readonly JsonObject fields;

    private NetworkPlayer(LocalServer server, int number)
    {
        url = new Uri(server.Url, Wire.ActionPath);
        envelope = new Envelope(server.Keys);
        var address = IPAddress.Parse($"127.0.0.{1 + number}").MapToIPv6();
        http = new(new SocketsHttpHandler { ConnectCallback = (context, ct) => Connect(address, context, ct) });
        fields = new()
        {
            ["cv"] = Version,
            ["uid"] = $"device {number}",
            ["uidGS"] = $"player {number}",
            ["lt"] = "ENG",
            ["utcOff"] = "0",
        };
    }

    public static async Task<NetworkPlayer> SignIn(LocalServer server, int number)
    {
        var player = new NetworkPlayer(server, number);
        var answer = await player.Ask("game_start_check", ("newNickname", Wire.AnyNickname));
        player.fields["userNo"] = answer["userNo"].Text();
        player.fields["lk"] = answer["lk"].Text();
        return player;
    }

    public string Sealed(string action, params (string Key, JsonNode? Value)[] more)
    {
        // Works on a clone, so that the action and extra fields of one request do not leak into
        // the next. Extras are set last and replace fields of the same name.
        var request = fields.DeepClone().AsObject();
        request["action"] = action;
        foreach (var (key, value) in more)
            request[key] = value;
        return envelope.SealRequest(request, Version);
    }

    public Task<JsonObject> Ask(string action, params (string Key, JsonNode? Value)[] more) =>
        Ask(Sealed(action, more));

    /// <summary>
    /// The opened reply is a list, of which only the last element is the answer.
    /// </summary>
    public async Task<JsonObject> Ask(string sealedText) => (JsonObject)envelope.OpenReply(await Post(sealedText))[^1]!;

    public async Task<string> Post(string sealedText)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, url);
        request.Content = new FormUrlEncodedContent([new(Envelope.Field, sealedText)]);
        using var reply = await http.SendAsync(request, default);
        return await reply.Content.ReadAsStringAsync();
    }

    private static async ValueTask<Stream> Connect(
        IPAddress from,
        SocketsHttpConnectionContext context,
        CancellationToken ct
    )
    {
        // Without an address family the socket is a dual-mode IPv6 one, which is why the address
        // to bind is mapped to IPv6. Port 0 lets the system pick a free port.
        var socket = new Socket(SocketType.Stream, ProtocolType.Tcp) { NoDelay = true };
        socket.Bind(new IPEndPoint(from, 0));
        await socket.ConnectAsync(context.DnsEndPoint, ct);
        return new NetworkStream(socket, ownsSocket: true);
    }
}
