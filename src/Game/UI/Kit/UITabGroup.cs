using Engine;

namespace Game;

/// <summary>Tabs of which at most one is selected.</summary>
public sealed class UITabGroup : Component
{
    private readonly List<UITab> tabs = [];

    /// <summary>For groups without an owner: they begin by themselves, with this tab.</summary>
    [Wired("selected")]
    private int First { get; set; } = -1;

    public UITab? Current { get; private set; }

    /// <summary>After another tab was selected.</summary>
    public Signal<UITab> OnSelected { get; } = new();

    /// <summary>Takes the tabs that are active now. The owner calls it once, before anything else.</summary>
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

    /// <summary>By its place among the tabs.</summary>
    public void Select(int number) => Select(tabs.ElementAtOrDefault(number));

    /// <summary>The tab whose marker is of exactly that type.</summary>
    public void Select(ITabType? marker)
    {
        if (marker != null)
            Select(tabs.Find(t => t.TabType?.GetType() == marker.GetType()));
    }

    public void Select<T>()
        where T : ITabType => Select(GetTab<T>());

    public UITab? GetTab<T>()
        where T : ITabType => tabs.Find(t => t.TabType is T);

    /// <summary>Leaves the selection as it is.</summary>
    public void SetLock<T>(bool locked)
        where T : ITabType => GetTab<T>()?.SetLock(locked);

    public void SelectFirst() => Select(tabs.Find(t => !t.IsLocked));

    /// <summary>To be called after tabs were locked.</summary>
    public void ReselectIfCurrentLocked()
    {
        if (Current is { IsLocked: true })
            SelectFirst();
    }
}
