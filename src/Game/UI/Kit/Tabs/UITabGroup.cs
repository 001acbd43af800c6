using Engine;

namespace Game;

/// <summary>Tabs of which at most one is selected.</summary>
public sealed class UITabGroup : Component
{
    private readonly List<UITab> tabs = [];

    /// <summary>
    /// If set, the group initializes itself and selects this tab, for groups without an owning script.
    /// </summary>
    [Wired("selected")]
    private int First { get; set; } = -1;

    public UITab? Current { get; private set; }

    /// <summary>-1 while none is selected.</summary>
    public int CurrentIndex => tabs.FindIndex(tab => tab == Current);

    /// <summary>Raised after a different tab was selected.</summary>
    public Signal<UITab> OnSelected { get; } = new();

    /// <summary>Collects the tabs that are active now. The owner calls it once, before anything else.</summary>
    public void Init()
    {
        tabs.Clear();
        Object.InChildren(tabs, activeOnly: true);
        foreach (var tab in tabs)
        {
            tab.OnClick.Remove(Select);
            tab.OnClick.Add(Select, this);
        }
    }

    public override void OnWake()
    {
        base.OnWake();
        if (First < 0)
            return;
        Init();
        Select(First);
    }

    public void Select(UITab? tab)
    {
        if (tab == null || tab.IsLocked || tab == Current)
            return;
        foreach (var each in tabs)
            each.SetSelected(each == tab);
        Current = tab;
        OnSelected.Raise(tab);
    }

    /// <summary>Selects a tab by its index.</summary>
    public void Select(int number) => Select(tabs.ElementAtOrDefault(number));

    /// <summary>Selects the tab whose marker is of exactly this type.</summary>
    public void Select(ITabType? marker)
    {
        if (marker != null)
            Select(tabs.Find(t => t.TabType?.GetType() == marker.GetType()));
    }

    public void Select<T>()
        where T : ITabType => Select(GetTab<T>());

    public UITab? GetTab<T>()
        where T : ITabType => tabs.Find(t => t.TabType is T);

    /// <summary>Locks or unlocks a tab without changing the selection.</summary>
    public void SetLock<T>(bool locked)
        where T : ITabType => GetTab<T>()?.SetLock(locked);

    public void SelectFirst() => Select(tabs.Find(t => !t.IsLocked));

    /// <summary>Call this after locking tabs.</summary>
    public void ReselectIfCurrentLocked()
    {
        if (Current is { IsLocked: true })
            SelectFirst();
    }
}
