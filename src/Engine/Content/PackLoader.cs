/*
 * Imitates downloads of content that is already on the disk. Download raises a byte count frame by
 * frame, at the speed and with the failures that Faults sets, and saves it in Prefs so that a
 * later call resumes there. Request and WaitForResponse only spend time or fail. AddReference and
 * Release separately count the loads of each asset and drop it after the last release.
 */
namespace Engine;

/// <summary>Simulates downloading packs from the local content folder, including delays and failures.</summary>
internal sealed class PackLoader
{
    private readonly ContentStore content = App.Current.Content;
    /// <summary>
    /// Assets.Get throws for a missing file, hence the check; without a list there are no packs.
    /// </summary>
    private readonly Dictionary<string, string[]> packs = App.Current.Content.Has("data/PackList.json")
        ? Assets.Get<PackList>().Packs
        : [];
    /// <summary>
    /// Holds only what Download has reported through this loader; State works out the others from
    /// the saved bytes.
    /// </summary>
    private readonly Dictionary<string, PackState> states = [];
    /// <summary>
    /// Counts by identity, so two equal assets do not share a count.
    /// </summary>
    private readonly Dictionary<object, int> referenceCounts = new(ReferenceEqualityComparer.Instance);
    private HashSet<string>? names;

    public PackFaults Faults { get; } = new();
    /// <summary>
    /// Receives the address, not the key, and returns seconds on the scale of Time.RealNow.
    /// </summary>
    public Func<string, float> TimeOut { get; set; } = static _ => float.PositiveInfinity;

    public bool Has(string key) =>
        packs.ContainsKey(key) || (names ??= content.Read("data/names", ReadNames) ?? []).Contains(key);

    /// <summary>
    /// The saved count can exceed the size if the pack has shrunk since, hence the lower bound of
    /// 0.
    /// </summary>
    public long Missing(string key) => Math.Max(0, Size(key) - DownloadedBytes(key));

    /// <summary>
    /// A reported state comes first, so a failed pack stays Failed until it is downloaded again.
    /// With none, 40 of 100 bytes saved gives NotInstalled, and all 100 give Completed.
    /// </summary>
    public PackState State(string pack)
    {
        if (!packs.ContainsKey(pack))
            return PackState.Unknown;
        return states.TryGetValue(pack, out var state) ? state
            : Missing(pack) == 0 ? PackState.Completed
            : PackState.NotInstalled;
    }

    /// <summary>Waits for the response to a catalogue or size request.</summary>
    public Task Request(string key, string address, CancellationToken ct) =>
        key == "" || Has(key) ? WaitForResponse(key, address, ct) : throw new MissingKeyException(key);

    /// <summary>
    /// Takes at least one frame even without a stall. A stall can still end by failure, time-out or
    /// cancellation.
    /// </summary>
    public async Task WaitForResponse(string key, string address, CancellationToken ct)
    {
        var start = Time.RealNow;
        do
        {
            await Frames.Next(ct);
            ThrowIfFailed(key, address, start);
        } while (Faults.Stalls(key));
    }

    public async Task Download(string key, Action<PackProgress> progress, CancellationToken ct)
    {
        if (!Has(key))
            throw new MissingKeyException(key);
        var total = Size(key);
        // A double keeps fractions: 30 bytes per second over 0.016 seconds adds 0.48, which a
        // whole number would lose in every frame.
        var downloaded = (double)DownloadedBytes(key);
        var start = Time.RealNow;
        try
        {
            Report(PackState.Pending);
            while (downloaded < total)
            {
                await Frames.Next(ct);
                ThrowIfFailed(key, key + ".bundle", start);
                // Waiting adds no bytes, but the time-out keeps running.
                if (!Faults.WaitsForWifi && !Faults.Stalls(key))
                    downloaded = Math.Min(total, downloaded + Faults.BytesPerSecond * Time.RealDelta);
                Report(
                    Faults.WaitsForWifi ? PackState.WaitingForWifi
                    : downloaded < total ? PackState.Downloading
                    : PackState.Transferring
                );
            }
            await Frames.Next(ct);
            Report(PackState.Completed);
        }
        catch (Exception failure)
        {
            Report(failure is OperationCanceledException ? PackState.Canceled : PackState.Failed);
            throw;
        }
        finally
        {
            // Runs after failure and cancellation too, so the bytes so far are kept. Keys without
            // a size have nothing to save.
            if (total > 0)
                Prefs.Set(PrefsKey(key), (long)downloaded);
        }

        void Report(PackState state)
        {
            // Other keys report progress as well but get no state.
            if (packs.ContainsKey(key))
                states[key] = state;
            progress(new(state, (long)downloaded, total));
        }
    }

    /// <summary>
    /// Returns its argument, so a load can be wrapped in the call; null is not counted.
    /// </summary>
    public T? AddReference<T>(T? asset)
        where T : class
    {
        if (asset != null)
            referenceCounts[asset] = referenceCounts.GetValueOrDefault(asset) + 1;
        return asset;
    }

    public void Release(object asset)
    {
        // An asset without a count is ignored. After two loads, the first release lowers the count
        // to 1 and the second drops the asset.
        if (!referenceCounts.TryGetValue(asset, out var loads))
            return;
        if (loads > 1)
        {
            referenceCounts[asset] = loads - 1;
            return;
        }
        referenceCounts.Remove(asset);
        if (asset is SoundClip clip)
            clip.Unload();
        else
            Assets.Evict(asset);
    }

    /// <summary>
    /// The limit covers the whole request from its start, not the time since the last progress.
    /// </summary>
    private void ThrowIfFailed(string key, string address, double start)
    {
        if (Faults.Fails(key))
            throw new IOException($"{address} cannot be reached.");
        if (Time.RealNow - start >= TimeOut(address))
            throw new TimeoutException($"{address} did not answer in time.");
    }

    // Content outside any pack is installed with the game, so its size is 0.
    private long Size(string key) => packs.GetValueOrDefault(key, []).Sum(content.Size);

    private static long DownloadedBytes(string key) => Prefs.Get(PrefsKey(key), 0L);

    /// <summary>
    /// Saved progress is found by this text, so changing it makes every pack start again.
    /// </summary>
    private static string PrefsKey(string key) => $"Pack {key}";

    /// <summary>
    /// The file has one heading per kind of content. Terms are skipped: they cannot be loaded by key.
    /// </summary>
    private static HashSet<string> ReadNames(Stream file)
    {
        using var lines = new StreamReader(file);
        // From "# sprite", "hero", "# term", "ok" on four lines, "hero" is kept and "ok" is not.
        // Lines must end in a bare line feed for the term heading to match.
        return
        [
            .. lines
                .ReadToEnd()
                .Split("# ")
                .Where(kind => !kind.StartsWith("term\n", StringComparison.Ordinal))
                .SelectMany(kind => kind.Split('\n').Skip(1)),
        ];
    }
}
