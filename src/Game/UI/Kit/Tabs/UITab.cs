using Engine;

namespace Game;

/// <summary>A tab with a selected, an unselected and a locked look. It activates its page while selected.</summary>
public sealed class UITab : Component
{
    [Wired(".")]
    private Button button = null!;

    [Wired]
    private SceneObject? onObj,
        offObj,
        lockObj;

    /// <summary>The page, which may be anywhere in the template.</summary>
    public SceneObject? Content { get; set; }

    [Wired("tabType")]
    private TabMark Mark { get; set; }
    public ITabType? TabType => Mark.Type;

    /// <summary>A locked tab can be neither clicked nor selected. <see cref="SetLock"/> also shows it.</summary>
    [Wired("locked")]
    public bool IsLocked { get; set; }

    public Signal<UITab> OnClick { get; } = new();

    public override void OnWake()
    {
        base.OnWake();
        button.Clicked.Add(Click, this);
        if (IsLocked)
            SetLock(true);
    }

    public void SetSelected(bool on)
    {
        on &= !IsLocked;
        onObj?.SetActive(on);
        offObj?.SetActive(!on);
        Content?.SetActive(on);
    }

    /// <summary>Locks the tab, with what its <see cref="Refusal"/> says to a click; null unlocks it.</summary>
    public void LockBecause(string? reason)
    {
        SetLock(reason != null);
        Object.Get<Refusal>()?.Reason = reason ?? "";
    }

    /// <summary>Locks or unlocks the tab. Unlocking does not select it.</summary>
    public void SetLock(bool locked)
    {
        IsLocked = locked;
        button.Interactable = !locked;
        lockObj?.SetActive(locked);
        Object.Get<RedDotBinder>()?.IsMuted = locked;
        if (locked)
            SetSelected(false);
    }

    private void Click()
    {
        if (Object.InParents<PopupObjectParent>() is { } popup)
            popup.ChangePage(() => OnClick.Raise(this));
        else
            OnClick.Raise(this);
    }
}
