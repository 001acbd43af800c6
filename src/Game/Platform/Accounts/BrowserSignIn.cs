using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using Engine;
using Protocol;
using static Protocol.AccountRules;

namespace Game;

/// <summary>Opens the server's sign-in page, and polls for the token that the page leaves.</summary>
internal static class BrowserSignIn
{
    private const int SessionLength = 64;
    private const float PollSeconds = 2;
    private const float RequestSeconds = 10;

    /// <summary>Returns null without a browser, and when the time is up. A failed poll is simply repeated.</summary>
    public static async Task<string?> WaitForToken(string nonce, CancellationToken ct)
    {
        var session = RandomNumberGenerator.GetHexString(SessionLength, lowercase: true);
        var page = new Uri((await ServerAddress.Ins.Endpoint).Url, RelayPath);
        if (!QVServerAction.OpenExternalURL($"{page}#s={session}&n={HashNonce(nonce)}&l={TD.Current.Code}"))
            return null;

        var node = RelayPath + session + RelayNodeSuffix;
        var deadline = Time.RealNow + RelaySeconds;
        while (Time.RealNow < deadline)
        {
            await Frames.Delay(Clock.Real, PollSeconds, ct);
            var token = ReadToken(await ServerTransport.Ins.Fetch(HttpMethod.Get, node, RequestSeconds, ct));
            if (token == "")
                continue;
            await ServerTransport.Ins.Fetch(HttpMethod.Delete, node, RequestSeconds, ct);
            return token;
        }
        return null;
    }

    private static string ReadToken(string body)
    {
        try
        {
            return (JsonNode.Parse(body) as JsonObject)?["t"].Text() ?? "";
        }
        catch (JsonException)
        {
            return "";
        }
    }
}
