using Engine;

namespace Game;

/// <summary>Holds one large asset at a time. The old asset is released before the next is loaded.</summary>
public sealed class RemoteAssetSlot<T> : IRemoteAssetSlot
    where T : class
{
    private AssetRef<T>? current;
    private CancellationTokenSource? loading;

    public T? Cached { get; private set; }

    /// <summary>Loads synchronously. Returns null when there is no such content.</summary>
    public T? LoadSync(AssetRef<T>? next)
    {
        if (!Begin(next))
            return Cached;
        return Cached = Packs.Load(next!);
    }

    /// <summary>Returns null when loading fails, or when the slot is released or reassigned meanwhile.</summary>
    public async Task<T?> LoadAsync(AssetRef<T>? next, CancellationToken ct = default)
    {
        if (!Begin(next))
            return Cached;
        try
        {
            return Cached = await Packs.LoadAsync(next!, Slots.Create(ref loading, ct));
        }
        catch (OperationCanceledException)
        {
            return null;
        }
        catch (Exception failure) when (failure is IOException or TimeoutException)
        {
            Log.Warn("RemoteAssetSlot", $"{next} did not arrive: {failure.Message}");
            return null;
        }
    }

    public void Release()
    {
        var held = Cached;
        current = null;
        Cached = null;
        RemoteAssetManager.Instance.Unregister(this);
        if (held != null)
            Packs.Release(held);
        Slots.CancelAndDispose(ref loading);
    }

    /// <summary>Releases the old asset. Returns false when nothing needs loading.</summary>
    private bool Begin(AssetRef<T>? next)
    {
        if (Cached != null && next == current)
            return false;
        Release();
        if (next is not { IsValid: true })
            return false;
        current = next;
        RemoteAssetManager.Instance.Register(this);
        return true;
    }
}
