/*
 * Simulates fetching content packs: Download counts bytes up to a pack's size over several frames,
 * and Request waits for a pretended answer. Both run Check while they wait, so Faults and TimeOut
 * can end either. Arrived bytes are kept in Prefs, where Missing and the next Download pick them
 * up, while states lives only in this object. Separately, Hold and Release count the loads of an
 * asset and free it at the last release.
 */
namespace Engine;

/// <summary>The way from the content folder to the running game, with all that can happen on it.</summary>
internal sealed class PackRoad
{
    private readonly ContentStore content = App.Current.Content;
    private readonly Dictionary<string, string[]> packs = App.Current.Content.Has("data/PackList.json")
        ? Assets.Get<PackList>().Packs
        : [];
    private readonly Dictionary<string, PackState> states = [];
    private readonly Dictionary<object, int> held = new(ReferenceEqualityComparer.Instance);
    private HashSet<string>? names;

    public PackFaults Faults { get; } = new();
    public Func<string, float> TimeOut { get; set; } = static _ => float.PositiveInfinity;

    public bool Has(string key) =>
        packs.ContainsKey(key) || (names ??= content.Read("data/names", ReadNames) ?? []).Contains(key);

    /// <summary>
    /// The clamp matters when a pack has shrunk: 1000 bytes remembered against a size of 800 give
    /// 0, not -200.
    /// </summary>
    public long Missing(string key) => Math.Max(0, Size(key) - Arrived(key));

    public PackState State(string pack)
    {
        if (!packs.ContainsKey(pack))
            return PackState.Unknown;
        // A state told by a download wins over the byte count, so a failed pack stays Failed until
        // the next Download.
        return states.TryGetValue(pack, out var state) ? state
            : Missing(pack) == 0 ? PackState.Completed
            : PackState.NotInstalled;
    }

    /// <summary>Waits for the answer to a small question.</summary>
    public Task Request(string key, string address, CancellationToken ct) =>
        key == "" || Has(key) ? Answer(key, address, ct) : throw new MissingKeyException(key);

    public async Task Answer(string key, string address, CancellationToken ct)
    {
        var start = Time.RealNow;
        do
        {
            // Waiting first costs one frame even without faults. Check runs inside the loop so
            // that a stalled request can still fail or time out.
            await Frames.Next(ct);
            Check(key, address, start);
        } while (Faults.Stalls(key));
    }

    public async Task Download(string key, Action<PackProgress> progress, CancellationToken ct)
    {
        if (!Has(key))
            throw new MissingKeyException(key);
        // The double keeps fractions of a byte between frames. At 1000 bytes per second and 0.016
        // s a frame, 40 bytes arrive as 16, 32, 40.
        var (total, arrived, start) = (Size(key), (double)Arrived(key), Time.RealNow);
        try
        {
            Tell(PackState.Pending);
            while (arrived < total)
            {
                await Frames.Next(ct);
                Check(key, key + ".bundle", start);
                if (!Faults.WaitsForWifi && !Faults.Stalls(key))
                    arrived = Math.Min(total, arrived + Faults.BytesPerSecond * Time.RealDelta);
                Tell(
                    Faults.WaitsForWifi ? PackState.WaitingForWifi
                    : arrived < total ? PackState.Downloading
                    : PackState.Transferring
                );
            }
            await Frames.Next(ct);
            Tell(PackState.Completed);
        }
        catch (Exception failure)
        {
            Tell(failure is OperationCanceledException ? PackState.Canceled : PackState.Failed);
            throw;
        }
        finally
        {
            // Runs after success, failure and cancellation alike: 600.7 of 1000 bytes are saved as
            // 600, and the next download resumes there. Content outside the packs has size 0 and
            // leaves no entry.
            if (total > 0)
                Prefs.Set(Remembered(key), (long)arrived);
        }

        void Tell(PackState state)
        {
            if (packs.ContainsKey(key))
                states[key] = state;
            progress(new(state, (long)arrived, total));
        }
    }

    public T? Hold<T>(T? asset)
        where T : class
    {
        if (asset != null)
            held[asset] = held.GetValueOrDefault(asset) + 1;
        return asset;
    }

    public void Release(object asset)
    {
        if (!held.TryGetValue(asset, out var loads))
            return;
        if (loads > 1)
        {
            held[asset] = loads - 1;
            return;
        }
        held.Remove(asset);
        if (asset is SoundClip clip)
            clip.Unload();
        else
            Assets.Forget(asset);
    }

    /// <summary>
    /// The limit covers the whole wait since start, not the time since the last byte. A limit of 0
    /// fails at the first check.
    /// </summary>
    private void Check(string key, string address, double start)
    {
        if (Faults.Fails(key))
            throw new IOException($"{address} cannot be reached.");
        if (Time.RealNow - start >= TimeOut(address))
            throw new TimeoutException($"{address} did not answer in time.");
    }

    // What is no pack came with the game.
    private long Size(string key) => packs.GetValueOrDefault(key, []).Sum(content.Size);

    private static long Arrived(string key) => Prefs.Get(Remembered(key), 0L);

    private static string Remembered(string key) => $"Pack {key}";

    /// <summary>Every kind of content has its heading. Terms are no content of their own.</summary>
    private static HashSet<string> ReadNames(Stream file)
    {
        using var lines = new StreamReader(file);
        // From "# a\nx\n# term\nz" this yields x but not z: Skip(1) drops the heading line, and
        // the term section is filtered out whole.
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
