/*
 * Runs one task from OnStart: it fetches the store's pack if that is not installed, lets the
 * player start, then opens the packs, measures what is missing and downloads it. Retry repeats
 * each of these content steps, Succeeds tells a failure worth repeating from others, and Download
 * watches a single key for stalls. IsDownloadCompleted is also set when the retries are used up,
 * so it means that the work has ended, not that all content is there. IsPackInstalled must be set
 * before OnStart, as Fetch reads it once at its beginning.
 */
using Engine;

namespace Game.Boot;

/// <summary>
/// Fetches missing content while the title is shown. It gives up after a few failures and never blocks the player: what
/// the battle still lacks then is reported when that loads.
/// </summary>
public sealed class DownloadManager : Singleton<DownloadManager>
{
    public const string GameSceneKey = "GameScene";

    private const string StorePack = "PADFastFollow";
    private const int MaxFailures = 5;
    private const int FailuresBeforeNotice = 3;
    private const float GraceSeconds = 1.5f;
    private const float RetrySeconds = 3;
    private const float PackRetrySeconds = 5;
    private const float StallSeconds = 10;
    private const float LingerSeconds = 0.3f;
    private const float BundleTimeoutSeconds = 600;
    private const float RequestTimeoutSeconds = 15;

    private static readonly string[] Keys = ["Music", GameSceneKey];

    [Wired]
    private DownloadGauge gauge = null!;

    /// <summary>
    /// Set by Measure and then kept as the whole against which the gauge measures progress.
    /// </summary>
    private long totalBytes;

    /// <summary>False for a store that delivers the large pack after the installation.</summary>
    public bool IsPackInstalled { get; set; } = true;

    /// <summary>The player may tap to start.</summary>
    public bool IsPackReady { get; private set; }
    public bool IsDownloadCompleted { get; private set; }
    public bool IsDownloadUIVisible => gauge.Object.ActiveSelf;

    public override void OnStart()
    {
        base.OnStart();
        // A bundle may take 600 seconds in all, other requests 15. A bundle that stops arriving is
        // given up sooner, by the stall check in Download.
        Packs.TimeOut = static address =>
            address.EndsWith(".bundle", StringComparison.Ordinal) ? BundleTimeoutSeconds : RequestTimeoutSeconds;
        Run(Fetch);
    }

    /// <summary>Shows the gauge, unless the download ends within a moment.</summary>
    public void RequestShowDownloadUI() =>
        Run(async ct =>
        {
            await Frames.Delay(Clock.Game, GraceSeconds, ct);
            // Fetch hides the gauge once, at its end. Showing it after that would leave it in
            // sight.
            if (!IsDownloadCompleted)
                gauge.Object.SetActive(true);
        });

    private async Task Fetch(CancellationToken ct)
    {
        if (!IsPackInstalled)
            await FetchStorePack(ct);
        // Set before the remaining content is fetched, so that the player need not wait for it.
        IsPackReady = true;
        gauge.Show(0);
        // Each step needs the one before, and a failed one skips the rest. A total of 0 means that
        // nothing is missing, and would also be a divisor in Report.
        if (await Retry(Packs.Open, ct) && await Retry(Measure, ct) && totalBytes > 0)
        {
            gauge.ShowSize(totalBytes);
            // The shift turns bytes into whole megabytes: 157,286,400 becomes 150.
            QVServerAction.Ins.funnel_boot_put("dl_start", (int)(totalBytes >> 20));
            await Retry(DownloadWhatIsMissing, ct);
            QVServerAction.Ins.funnel_boot_put("dl_done");
        }
        IsDownloadCompleted = true;
        gauge.Show(1);
        await Frames.Delay(Clock.Game, LingerSeconds, ct);
        gauge.Object.SetActive(false);
    }

    private async Task FetchStorePack(CancellationToken ct)
    {
        // Unlike Retry, this has no limit of attempts: it goes on until the pack is complete or
        // its state is unknown.
        while (Packs.State(StorePack) is not (PackState.Completed or PackState.Unknown))
        {
            gauge.Object.SetActive(true);
            if (!await Succeeds(Packs.Download(StorePack, progress => gauge.Show(progress.Share), ct)))
                await Frames.Delay(Clock.Game, PackRetrySeconds, ct);
        }
        gauge.Object.SetActive(false);
    }

    private async Task Measure(CancellationToken ct) => totalBytes = (await MissingBytes(ct)).Values.Sum();

    /// <summary>All keys at once. The gauge goes on from what earlier rounds have fetched.</summary>
    private async Task DownloadWhatIsMissing(CancellationToken ct)
    {
        // Measured anew at each attempt, while totalBytes stays. With 100 MB in total and 40 MB
        // left after a failure, the gauge goes on at 60 percent.
        var missing = await MissingBytes(ct);
        // The keys are copied first, because Report writes to the same dictionary while further
        // downloads may still be starting.
        await Task.WhenAll([.. missing.Keys.ToArray().Select(key => Download(key, left => Report(key, left), ct))]);

        void Report(string key, long left)
        {
            missing[key] = left;
            gauge.Show(1 - (float)missing.Values.Sum() / totalBytes);
        }
    }

    private static async Task<Dictionary<string, long>> MissingBytes(CancellationToken ct)
    {
        var missing = new Dictionary<string, long>();
        foreach (var key in Keys.Where(Packs.Has))
            if (await Packs.Missing(key, ct) is > 0 and var bytes)
                missing[key] = bytes;
        return missing;
    }

    /// <summary>Fails when no byte arrives for a while.</summary>
    private static async Task Download(string key, Action<long> reportBytesLeft, CancellationToken ct)
    {
        // With -1 even a first report of 0 bytes counts as an arrival and restarts the stall
        // clock.
        var (done, lastArrival) = (-1L, Time.RealNow);
        // Linked, so that a stall cancels this download alone, while the caller's token still ends
        // it too.
        using var abort = CancellationTokenSource.CreateLinkedTokenSource(ct);
        var download = Packs.Download(key, OnProgress, abort.Token);
        await Frames.Until(() => download.IsCompleted || Time.RealNow - lastArrival >= StallSeconds, ct);
        if (!download.IsCompleted)
        {
            abort.Cancel();
            // Succeeds catches this type, so a stall leads to another attempt.
            throw new TimeoutException($"{key} has stalled.");
        }
        // Already completed here; awaiting it passes its exception on, if it failed.
        await download;

        void OnProgress(PackProgress progress)
        {
            // Only a changed count is an arrival, so repeated reports of the same one cannot hide
            // a stall.
            if (progress.Done != done)
                (done, lastArrival) = (progress.Done, Time.RealNow);
            reportBytesLeft(progress.Total - progress.Done);
        }
    }

    /// <returns>False when every attempt has failed.</returns>
    private static async Task<bool> Retry(Func<CancellationToken, Task> step, CancellationToken ct)
    {
        // Counts from 1 at the first failure. The third shows the notice and the fifth gives up
        // without a further wait, which makes at most five attempts and four pauses.
        for (var failures = 1; !await Succeeds(step(ct)); failures++)
        {
            if (failures == MaxFailures)
                return false;
            if (failures == FailuresBeforeNotice)
                Notices.Toast(Texts.Get("MESSAGE_INTERNET_CONNECTION_ERROR"));
            await Frames.Delay(Clock.Game, RetrySeconds, ct);
        }
        return true;
    }

    /// <summary>
    /// Only I/O errors and timeouts become false. Other exceptions of the request, cancellation
    /// among them, pass through Retry and end the whole fetch.
    /// </summary>
    private static async Task<bool> Succeeds(Task request)
    {
        try
        {
            await request;
            return true;
        }
        catch (Exception failure) when (failure is IOException or TimeoutException)
        {
            Log.Info("Download", failure.Message);
            return false;
        }
    }
}
