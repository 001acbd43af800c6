using Engine;

namespace Game;

/// <summary>The popups created so far, at most one per id. Others are created from their templates on demand.</summary>
internal sealed class PopupRegistry
{
    private readonly Dictionary<GameScenePopupIndex, PopupObjectParent> popups = [];
    private readonly Dictionary<GameScenePopupIndex, Task> preparations = [];

    public PopupObjectParent? Find(GameScenePopupIndex id) =>
        popups.GetValueOrDefault(id) is { IsDestroyed: false } popup ? popup : null;

    /// <summary>Starts compiling what a popup is made from, once.</summary>
    public void Prepare(GameScenePopupIndex id)
    {
        if (Find(id) != null || preparations.ContainsKey(id) || Templates.Find(id.ToString()) is not { } template)
            return;
        preparations[id] = template.Prepare();
        preparations[id].Forget();
    }

    /// <summary>Whether the popup can be made within a short frame.</summary>
    public bool IsPrepared(GameScenePopupIndex id) =>
        Find(id) != null || preparations.GetValueOrDefault(id) is not { IsCompleted: false };

    public PopupObjectParent? FindOrMake(GameScenePopupIndex id)
    {
        if (Find(id) is { } popup)
            return popup;
        if (Templates.Find(id.ToString()) is { } template)
            return Make(template, id);
        Log.Warn("PopupManager", $"{id} ({(int)id}) has no template: nothing opens.");
        return null;
    }

    private PopupObjectParent? Make(Template template, GameScenePopupIndex id)
    {
        var made = template.Create(UIManager.Instance.Popups, active: false);
        if (made.InChildren<PopupObjectParent>() is { } popup && popup.PopupId == id)
        {
            Add(popup);
            return popup;
        }
        Log.Warn("PopupManager", $"The template {template.Name} holds no popup with the id {id}: nothing opens.");
        made.Destroy();
        return null;
    }

    /// <summary>Registers a popup, unless another one already has its id.</summary>
    public void Add(PopupObjectParent popup)
    {
        if (Find(popup.PopupId) is { } other && other != popup)
            return;
        popups[popup.PopupId] = popup;
        popup.Object.SetActive(false);
        popup.EnsureInitialized();
    }

    /// <summary>Returns false when the id belongs to another popup.</summary>
    public bool Remove(PopupObjectParent popup) =>
        popups.GetValueOrDefault(popup.PopupId) == popup && popups.Remove(popup.PopupId);
}
