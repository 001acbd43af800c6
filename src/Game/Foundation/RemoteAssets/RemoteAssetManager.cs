using Engine;

namespace Game;

public interface IRemoteAssetSlot
{
    void Release();
}

/// <summary>Tracks the slots that hold an asset, so that a scene can release them all when it ends.</summary>
public sealed class RemoteAssetManager
{
    private readonly HashSet<IRemoteAssetSlot> slots = [];

    public static RemoteAssetManager Instance => App.Current.Shared<RemoteAssetManager>();

    public void Register(IRemoteAssetSlot slot) => slots.Add(slot);

    public void Unregister(IRemoteAssetSlot slot) => slots.Remove(slot);

    public void ReleaseAll()
    {
        foreach (var slot in slots.ToArray())
            slot.Release();
    }
}
