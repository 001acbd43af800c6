using Engine;

namespace Game;

/// <summary>
/// Whether the menu is open, and which of its buttons are shown or locked. A button is named by the popup it opens.
/// </summary>
public sealed class MainMenu : Singleton<MainMenu>
{
    private static readonly GameScenePopupIndex[] PromotedButtons =
    [
        GameScenePopupIndex.CompetitionPopup,
        GameScenePopupIndex.LuckyBoxPopup,
        GameScenePopupIndex.GrowthSelectPopup,
    ];

    private readonly HashSet<GameScenePopupIndex> hidden = [];
    private readonly Dictionary<GameScenePopupIndex, string?> lockReasons = [];
    private bool isPromotedVisible = true;

    public bool IsExpand { get; private set; }

    /// <summary>Raised with true when the menu opens, with false when it closes.</summary>
    public Signal<bool> Toggled { get; } = new();

    /// <summary>Raised when a button may have to be shown, hidden, locked or unlocked.</summary>
    public Signal ButtonsChanged { get; } = new();

    public bool HasHotDeal { get; private set; }

    public void Open() => SetExpanded(true);

    public void Close() => SetExpanded(false);

    public void ExpandMenu() => SetExpanded(!IsExpand);

    /// <summary>Whether the open menu has the button.</summary>
    public bool Has(GameScenePopupIndex button) => !hidden.Contains(button);

    public bool IsShown(GameScenePopupIndex button) =>
        Has(button) && (IsExpand || isPromotedVisible || !PromotedButtons.Contains(button));

    public string? WhyLocked(GameScenePopupIndex button) => lockReasons.GetValueOrDefault(button);

    public void SetActiveButton(GameScenePopupIndex button, bool active)
    {
        if (active ? hidden.Remove(button) : hidden.Add(button))
            ButtonsChanged.Raise();
    }

    /// <summary>Locks a button, with what it says to a click; null unlocks it.</summary>
    public void SetLock(GameScenePopupIndex button, string? reason)
    {
        if (WhyLocked(button) == reason)
            return;
        lockReasons[button] = reason;
        ButtonsChanged.Raise();
    }

    /// <summary>
    /// Whether the promoted buttons are shown while the menu is closed. The open menu always has them.
    /// </summary>
    public void SetPromotedBaseGridVisible(bool visible)
    {
        isPromotedVisible = visible;
        ButtonsChanged.Raise();
    }

    public void SetHotDeal(bool isOffered)
    {
        HasHotDeal = isOffered;
        ButtonsChanged.Raise();
    }

    private void SetExpanded(bool isExpanded)
    {
        if (IsExpand == isExpanded)
            return;
        IsExpand = isExpanded;
        ButtonsChanged.Raise();
        Toggled.Raise(isExpanded);
    }
}
