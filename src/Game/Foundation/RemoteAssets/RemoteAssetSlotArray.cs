using Engine;

namespace Game;

/// <summary>Slots for a list of assets. An asset at the same index in the old and new list stays loaded.</summary>
public sealed class RemoteAssetSlotArray<T> : IRemoteAssetSlot
    where T : class
{
    private readonly List<RemoteAssetSlot<T>> slots = [];
    private IReadOnlyList<AssetRef<T>?>? current;
    private T?[]? cached;

    /// <summary>Returns the assets in list order, with null for missing ones. An empty list gives null.</summary>
    public IReadOnlyList<T?>? LoadSync(IReadOnlyList<AssetRef<T>?>? next)
    {
        if (cached != null && next == current)
            return cached;
        if (next is not { Count: > 0 })
        {
            Release();
            return null;
        }
        for (var i = next.Count; i < slots.Count; i++)
            slots[i].Release();
        while (slots.Count < next.Count)
            slots.Add(new());
        current = next;
        RemoteAssetManager.Instance.Register(this);
        return cached = [.. next.Select((reference, i) => slots[i].LoadSync(reference))];
    }

    public void Release()
    {
        current = null;
        cached = null;
        RemoteAssetManager.Instance.Unregister(this);
        foreach (var slot in slots)
            slot.Release();
    }
}
