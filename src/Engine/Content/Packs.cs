namespace Engine;

/// <summary>
/// Content that arrives after the game was installed. It lies in the local content folder, behind a road on which
/// everything may happen that happens on real ones: see <see cref="Faults"/>.
/// </summary>
public static class Packs
{
    public static PackFaults Faults => Road.Faults;

    /// <summary>Seconds that a request may take, by its address: "catalog.json", "Music.hash", "Music.bundle". None by itself.</summary>
    public static Func<string, float> TimeOut
    {
        get => Road.TimeOut;
        set => Road.TimeOut = value;
    }

    /// <summary>Reads the catalogue of all packs.</summary>
    public static Task Open(CancellationToken ct) => Road.Request("", "catalog.json", ct);

    /// <summary>Whether there is a pack, or any piece of content, of that name.</summary>
    public static bool Has(string key) => Road.Has(key);

    /// <summary>The bytes that are still to download for a key. Throws a <see cref="MissingKeyException"/> on an unknown one.</summary>
    public static async Task<long> Missing(string key, CancellationToken ct)
    {
        await Road.Request(key, key + ".hash", ct);
        return Road.Missing(key);
    }

    /// <summary>Fetches what is missing. What arrived before a failure need not come again.</summary>
    public static Task Download(string key, Action<PackProgress> progress, CancellationToken ct) =>
        Road.Download(key, progress, ct);

    public static PackState State(string pack) => Road.State(pack);

    public static T? Load<T>(AssetRef<T> reference)
        where T : class => reference.IsValid ? Road.Hold((T?)((IReference)reference).Value.Get()) : null;

    /// <summary>As <see cref="Load"/>, but reads pictures on another thread.</summary>
    public static async Task<T?> LoadAsync<T>(AssetRef<T> reference, CancellationToken ct)
        where T : class
    {
        if (!reference.IsValid)
            return null;
        await Road.Answer(reference.Id, reference.Id, ct);
        var asset = ((IReference)reference).Value.Get();
        if (asset is Sprite sprite)
            await App.Current.Outside(_ => Task.FromResult(sprite.Image), ct);
        return Road.Hold((T?)asset);
    }

    /// <summary>Gives one load back. After the last one the asset's memory is free.</summary>
    public static void Release(object asset) => Road.Release(asset);

    private static PackRoad Road => App.Current.Shared<PackRoad>();
}
