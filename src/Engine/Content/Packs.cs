namespace Engine;

/// <summary>
/// Content that is downloaded after installation. It really lies in the local content folder; the download is
/// simulated, and <see cref="Faults"/> makes it fail like a real one.
/// </summary>
public static class Packs
{
    public static PackFaults Faults => Loader.Faults;

    /// <summary>
    /// The time-out in seconds for an address such as "catalog.json", "Music.hash" or "Music.bundle". Infinite by
    /// default.
    /// </summary>
    public static Func<string, float> TimeOut
    {
        get => Loader.TimeOut;
        set => Loader.TimeOut = value;
    }

    /// <summary>Reads the catalogue of all packs.</summary>
    public static Task Open(CancellationToken ct) => Loader.Request("", "catalog.json", ct);

    /// <summary>Whether there is a pack, or any piece of content, of that name.</summary>
    public static bool Has(string key) => Loader.Has(key);

    /// <summary>
    /// The bytes that are still to download for a key. Throws a <see cref="MissingKeyException"/> on an unknown one.
    /// </summary>
    public static async Task<long> Missing(string key, CancellationToken ct)
    {
        await Loader.Request(key, key + ".hash", ct);
        return Loader.Missing(key);
    }

    /// <summary>Downloads the missing bytes. After a failure it resumes where it stopped.</summary>
    public static Task Download(string key, Action<PackProgress> progress, CancellationToken ct) =>
        Loader.Download(key, progress, ct);

    public static PackState State(string pack) => Loader.State(pack);

    public static T? Load<T>(AssetRef<T> reference)
        where T : class => reference.IsValid ? Loader.AddReference((T?)((IAssetReference)reference).Value.Get()) : null;

    /// <summary>As <see cref="Load"/>, but reads pictures on another thread.</summary>
    public static async Task<T?> LoadAsync<T>(AssetRef<T> reference, CancellationToken ct)
        where T : class
    {
        if (!reference.IsValid)
            return null;
        await Loader.WaitForResponse(reference.Id, reference.Id, ct);
        var asset = ((IAssetReference)reference).Value.Get();
        if (asset is Sprite sprite)
            await App.Current.Outside(_ => Task.FromResult(sprite.Image), ct);
        return Loader.AddReference((T?)asset);
    }

    /// <summary>Releases one load. The last release frees the asset's memory.</summary>
    public static void Release(object asset) => Loader.Release(asset);

    private static PackLoader Loader => App.Current.Shared<PackLoader>();
}
