/*
 * Hosts the event tabs: it orders them, hides those not offered, keeps an available one selected
 * and has a page made when its tab is selected. OnShow picks the tab named in the arguments, while
 * later changes of settings or progress run Refresh, which tries to keep the current one. Both
 * call RefreshTabs before Select, because Select goes by the order set there.
 */
using Engine;

namespace Game.Screens;

/// <summary>The frame of the events.</summary>
public sealed class EventPopup : PopupObjectParent<EventPopupArgs>
{
    private readonly List<EventTabItem> items = [];

    [Wired]
    private UITabGroup tabs = null!;

    [Wired]
    private SceneObject pages = null!;

    [Wired]
    private Scroll tabList = null!;

    /// <summary>Pages share these dialogs, which must lie above the tabs.</summary>
    [Wired("buyDialog")]
    public ExchangeBuyPopup BuyDialog { get; private set; } = null!;

    [Wired("signInForm")]
    public SignInForm SignInForm { get; private set; } = null!;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.EventPopup;

    public override void OnWake()
    {
        base.OnWake();
        tabs.Init();
        tabs.Object.InChildren(items);
        items.ForEach(item => item.Tab.OnClick.Add(_ => QVAlarm.Ins.Process_EventTabClick(), this));
        tabs.OnSelected.Add(tab => tab.Object.Get<EventTabItem>()!.CreatePage(pages), this);
        GlobalEventModule.AddEvent(DataChanged.OnGameSettingChanged, Refresh, this);
        GlobalEventModule.AddEvent(EventProgress.Changed, Refresh, this);
    }

    public override void OnShow()
    {
        RefreshTabs();
        Select(Args?.Tab);
        ScrollToTab();
        QuestManager.Instance.ProgressQuest("CheckEvent", 1);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.EventSevenAttChange);
    }

    public override void OnRevealed() => Refresh();

    public override void OnHide() => QVAlarm.Ins.Process_EventPageClose();

    private void Refresh()
    {
        // Events can arrive while the popup is hidden; OnShow brings it up to date.
        if (!Object.Active)
            return;
        RefreshTabs();
        // Selecting again by type moves the player off a tab that has just closed or become
        // locked.
        Select(items.Find(item => item.Tab == tabs.Current)?.Type);
        var view = tabList.View;
        // Scrolls only if the centre of the tab is out of view, so that a refresh does not shift
        // the list needlessly.
        if (tabs.Current is { } tab && !view.Rect.Contains(tab.Object.Get<Box>()!.In(view).Center))
            ScrollToTab();
    }

    private void RefreshTabs()
    {
        // False sorts before true, and ties keep their order. Each item in turn moves to the last
        // place, so with A finished and B and C not, the tabs end up as B, C, A.
        foreach (var item in items.OrderBy(item => EventTabs.IsFinished(item.Type)))
        {
            item.Object.SetActive(EventTabs.IsOffered(item.Type));
            item.Object.Index = items.Count - 1;
            item.Tab.LockBecause(EventTabs.WhyLocked(item.Type));
        }
    }

    /// <summary>Falls back to the first tab that can be opened.</summary>
    private void Select(EventTabType? wanted)
    {
        var available = items.Where(item => item.IsAvailable).OrderBy(item => item.Object.Index).ToList();
        // A null wish matches no item and so leads to the first available tab. With none
        // available, null is selected.
        tabs.Select((available.Find(item => item.Type == wanted) ?? available.FirstOrDefault())?.Tab);
    }

    private void ScrollToTab()
    {
        if (tabs.Current is { } tab)
            tabList.CenterOn(tab.Object.Get<Box>()!, seconds: 0);
    }
}
