/*
 * Carries game requests to the server as sealed posts, repeated while it is busy, and makes plain
 * fetches without sealing. The public Send repeats SendOnce, which links an ordered request into
 * the chain held by lastOrdered and starts the private Send through Outside; that one seals, waits
 * for its predecessor, posts and reads the answer with the same envelope. Its failures come back
 * as a ServerAnswer with a Transport kind, while Fetch and FetchBytes reduce theirs to empty or
 * null. Both paths share the HttpClient, the endpoint and Limit.
 */
using System.Text;
using System.Text.Json.Nodes;
using Engine;
using Protocol;

namespace Game;

/// <summary>Sends requests over HTTP. Encryption, waiting and decoding happen off the main thread.</summary>
internal sealed class ServerTransport : IDisposable
{
    private const int MaxAnswerBytes = 16 << 20;
    private const float RequestSeconds = 30;
    /// <summary>
    /// Counts the first try, so a busy server costs at most three pauses of 2 seconds, 6 in all,
    /// besides the tries themselves.
    /// </summary>
    private const int MaxAttempts = 4;
    private const float BusySeconds = 2;

    private readonly ServerAddress server = ServerAddress.Ins;
    private readonly string version = App.Current.Device.Version;
    private readonly HttpClient http;
    private Task lastOrdered = Task.CompletedTask;

    /// <summary>
    /// HttpClient's own timeout is off because each call brings its limit through a token from
    /// Limit.
    /// </summary>
    public ServerTransport() =>
        http = new HttpClient(server.CreateHandler())
        {
            Timeout = Timeout.InfiniteTimeSpan,
            MaxResponseContentBufferSize = MaxAnswerBytes,
        };

    public static ServerTransport Ins => App.Current.Shared<ServerTransport>();

    /// <summary>Sends a request, and a few times again while the server has too many.</summary>
    /// <param name="ordered">
    /// Whether it is sent after all earlier ordered requests. Unordered ones may overtake.
    /// </param>
    public async Task<ServerAnswer> Send(JsonObject request, bool ordered, CancellationToken ct)
    {
        // Taken before the first await, since another popup may be on top by the time the answer
        // arrives.
        var window = PopupManager.HasInstance ? PopupManager.Instance.Top : GameScenePopupIndex.None;
        for (var attempt = 1; ; attempt++)
        {
            // Each try is sealed anew and, when ordered, joins the end of the line again, so
            // ordered requests made during the pause go ahead of it.
            var answer = await SendOnce(request, ordered, ct);
            answer.Window = window;
            if (!answer.IsServerBusy || attempt == MaxAttempts)
                return answer;
            await Frames.Delay(Clock.Real, BusySeconds, ct);
        }
    }

    private Task<ServerAnswer> SendOnce(JsonObject request, bool ordered, CancellationToken ct)
    {
        var previous = ordered ? lastOrdered : Task.CompletedTask;
        // Without asynchronous continuations, completing this could run the next request's post
        // inside TrySetResult and hold up this one's wait for its own reply.
        var sent = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        if (ordered)
            lastOrdered = sent.Task;
        return App.Current.Outside(
            async end =>
            {
                try
                {
                    return await Send(request, previous, sent, end);
                }
                finally
                {
                    sent.TrySetResult();
                }
            },
            ct
        );
    }

    /// <summary>A plain request without an envelope. Any failure gives an empty text.</summary>
    public async Task<string> Fetch(HttpMethod method, string path, float seconds, CancellationToken ct) =>
        Encoding.UTF8.GetString(await FetchBytes(method, path, seconds, ct) ?? []);

    /// <summary>Null on any failure.</summary>
    /// <param name="path">Below the server's address, or a whole address.</param>
    public Task<byte[]?> FetchBytes(HttpMethod method, string path, float seconds, CancellationToken ct) =>
        App.Current.Outside(
            async end =>
            {
                using var limit = Limit(end, seconds);
                try
                {
                    var endpoint = await server.Endpoint.WaitAsync(limit.Token);
                    using var request = new HttpRequestMessage(method, new Uri(endpoint.Url, path));
                    using var response = await http.SendAsync(request, limit.Token);
                    return response.IsSuccessStatusCode
                        ? await response.Content.ReadAsByteArrayAsync(limit.Token)
                        : null;
                }
                catch (Exception) // also when there is no server
                {
                    // Cancellation lands here too, so the result does not tell it from a failure.
                    return null;
                }
            },
            ct
        );

    public void Dispose() => http.Dispose();

    /// <summary>
    /// The caller has to dispose the result. When the server has no time limits, it still follows
    /// the outer cancellation, but the seconds are ignored.
    /// </summary>
    private CancellationTokenSource Limit(CancellationToken end, float seconds)
    {
        var limit = CancellationTokenSource.CreateLinkedTokenSource(end);
        if (server.HasTimeLimits)
        {
#pragma warning disable RS0030 // outside the game's clock
            limit.CancelAfter(TimeSpan.FromSeconds(seconds));
#pragma warning restore RS0030
        }
        return limit;
    }

    private async Task<ServerAnswer> Send(
        JsonObject request,
        Task previous,
        TaskCompletionSource sent,
        CancellationToken end
    )
    {
        using var limit = Limit(end, RequestSeconds);
        try
        {
            var endpoint = await server.Endpoint.WaitAsync(limit.Token);
            var envelope = new Envelope(endpoint.Keys);
            var text = envelope.SealRequest(request, version);
            // Sealing comes before this wait, so the request can be posted as soon as its turn
            // comes.
            await previous;
            var reply = http.PostAsync(
                new Uri(endpoint.Url, Wire.ActionPath),
                new FormUrlEncodedContent([new(Envelope.Field, text)]),
                limit.Token
            );
            // Released once the post has started, not when it is answered, so ordered requests
            // follow one another without a round trip between them.
            sent.TrySetResult();
            using var response = await reply;
            var body = await response.Content.ReadAsStringAsync(limit.Token);
            return response.IsSuccessStatusCode
                ? ServerAnswer.Read(body, envelope)
                : ServerAnswer.Failed(
                    Transport.Status,
                    $"{(int)response.StatusCode}-{response.ReasonPhrase}",
                    (int)response.StatusCode
                );
        }
        catch (OperationCanceledException) when (end.IsCancellationRequested)
        {
            return ServerAnswer.Failed(Transport.Aborted);
        }
        catch (OperationCanceledException)
        {
            return ServerAnswer.Failed(
                limit.IsCancellationRequested ? Transport.TimedOut : Transport.ConnectionTimedOut
            );
        }
        catch (Exception failure) // also when there is no server
        {
            // For example, NameResolutionError when the host name cannot be resolved, or the
            // type's name, such as InvalidOperationException, for other exceptions.
            var kind = failure is HttpRequestException { HttpRequestError: var error }
                ? $"{error}"
                : failure.GetType().Name;
            return ServerAnswer.Failed(Transport.Error, kind); // the exception's message would leak the address
        }
    }
}
