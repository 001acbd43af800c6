/*
 * Posts sealed requests to the server and turns failures and timeouts into a ServerAnswer as well.
 * The public Send takes a place in line on the calling thread, then hands over to the private one,
 * which awaits the address, seals, waits its turn, posts and reads. The line is a chain of tasks:
 * each request in line awaits the one that lastInLine held before it, and completes its own once
 * its post has started.
 */
using System.Text.Json.Nodes;
using Engine;
using Protocol;

namespace Game;

/// <summary>Brings requests to the server and answers back. Sealing, waiting and opening happen on other threads.</summary>
internal sealed class ServerPost : IDisposable
{
    /// <summary>
    /// 16 &lt;&lt; 20 is 16,777,216 bytes; a longer body makes HttpClient throw, which Send reports
    /// as Transport.Error.
    /// </summary>
    private const int LongestAnswer = 16 << 20;

    private static readonly TimeSpan longestWait = TimeSpan.FromSeconds(30);

    private readonly ServerAddress server = ServerAddress.Ins;
    private readonly string version = App.Current.Device.Version;
    private readonly HttpClient http;
    private Task lastInLine = Task.CompletedTask;

    public ServerPost() =>
        http = new HttpClient(server.Road())
        {
            Timeout = Timeout.InfiniteTimeSpan,
            MaxResponseContentBufferSize = LongestAnswer,
        };

    public static ServerPost Ins => App.Current.Shared<ServerPost>();

    /// <param name="inLine">Leaves after the earlier ones in line. Others may overtake them.</param>
    public Task<ServerAnswer> Send(JsonObject request, bool inLine, CancellationToken ct)
    {
        // The field is swapped before any work leaves this thread, so the line follows the order
        // of the calls. Nothing locks it, so those calls must come from one thread.
        var before = inLine ? lastInLine : Task.CompletedTask;
        var left = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        if (inLine)
        {
            lastInLine = left.Task;
        }
        return App.Current.Outside(
            async end =>
            {
                try
                {
                    return await Send(request, before, left, end);
                }
                finally
                {
                    // Frees the next in line even when this one failed before it posted; after a
                    // normal post the call changes nothing.
                    left.TrySetResult();
                }
            },
            ct
        );
    }

    public void Dispose() => http.Dispose();

    private async Task<ServerAnswer> Send(
        JsonObject request,
        Task before,
        TaskCompletionSource left,
        CancellationToken end
    )
    {
        using var limit = CancellationTokenSource.CreateLinkedTokenSource(end);
#pragma warning disable RS0030 // outside the game's clock
        limit.CancelAfter(longestWait);
#pragma warning restore RS0030
        try
        {
            var place = await server.Place.WaitAsync(limit.Token);
            var envelope = new Envelope(place.Keys);
            string text = envelope.SealRequest(request, version);
            // The wait for the turn counts against the 30 seconds, though it does not end early
            // when they run out.
            await before;
            var reply = http.PostAsync(
                new Uri(place.Url, Wire.ActionPath),
                new FormUrlEncodedContent([new(Envelope.Field, text)]),
                limit.Token
            );
            left.TrySetResult();
            using var got = await reply;
            string body = await got.Content.ReadAsStringAsync(limit.Token);
            return got.IsSuccessStatusCode
                ? ServerAnswer.Read(body, envelope)
                : ServerAnswer.Failed(
                    Transport.Status,
                    $"{(int)got.StatusCode}-{got.ReasonPhrase}",
                    (int)got.StatusCode
                );
        }
        catch (OperationCanceledException) when (end.IsCancellationRequested)
        {
            return ServerAnswer.Failed(Transport.Aborted);
        }
        catch (OperationCanceledException)
        {
            // In the second case the limit has not fired, so the cancellation came from elsewhere,
            // such as a connect timeout inside HttpClient.
            return ServerAnswer.Failed(
                limit.IsCancellationRequested ? Transport.TimedOut : Transport.ConnectionTimedOut
            );
        }
        catch (Exception failure) // also when there is no server
        {
            string kind = failure is HttpRequestException { HttpRequestError: var error }
                ? $"{error}"
                : failure.GetType().Name;
            return ServerAnswer.Failed(Transport.Error, kind); // a message would tell the address
        }
    }
}
