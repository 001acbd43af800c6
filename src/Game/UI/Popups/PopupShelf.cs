using Engine;

namespace Game;

/// <summary>The popups that have been made, at most one of each number. The others are made from their templates when asked for.</summary>
internal sealed class PopupShelf
{
    private readonly Dictionary<Define.GameScenePopupIndex, PopupObjectParent> known = [];

    public PopupObjectParent? Find(Define.GameScenePopupIndex id) =>
        known.GetValueOrDefault(id) is { IsDestroyed: false } popup ? popup : null;

    public PopupObjectParent? FindOrMake(Define.GameScenePopupIndex id)
    {
        if (Find(id) is { } popup)
            return popup;
        if (Templates.Find(id.ToString()) is { } template)
            return Make(template, null);
        Log.Warn("PopupManager", $"{id} ({(int)id}) has no template: nothing opens.");
        return null;
    }

    /// <summary>The popup of that template: the one that is there already, or a new one.</summary>
    public PopupObjectParent? Make(Template template, SceneObject? parent)
    {
        if (template.Sample<PopupObjectParent>() is not { } sample)
        {
            Log.Warn("PopupManager", $"The template {template.Name} is no popup.");
            return null;
        }
        if (Find(sample.PopupId) is { } popup)
            return popup;
        popup = template.Create<PopupObjectParent>(parent ?? UIManager.Instance.Popups, active: false);
        Add(popup);
        return popup;
    }

    /// <summary>The first one of a number keeps it.</summary>
    public void Add(PopupObjectParent popup)
    {
        if (Find(popup.PopupId) is { } other && other != popup)
            return;
        known[popup.PopupId] = popup;
        popup.Object.SetActive(false);
        popup.EnsureInitialized();
    }

    /// <summary>False when its number belongs to another one.</summary>
    public bool Remove(PopupObjectParent popup) =>
        known.GetValueOrDefault(popup.PopupId) == popup && known.Remove(popup.PopupId);
}
