using Engine;

namespace Game.Screens;

/// <summary>The element tabs, the filter and the list in which a companion is selected.</summary>
public sealed class ZirerRoster : Component
{
    [Wired("tabs")]
    private UITabGroup tabGroup = null!;

    [Wired]
    private UITab[] tabs = null!;

    [Wired]
    private PushButton meleeFilter = null!,
        rangeFilter = null!;

    /// <summary>Whether a second click on a filter shows all companions again.</summary>
    [Wired]
    private bool filterIsOptional;

    private ZirerAttackType? filter;
    private ZirerType? shownElement;
    private bool isStale;

    [Wired]
    public ZirerGroupContainer List { get; private set; } = null!;

    /// <summary>Raised whenever the selection, or what the player owns, may have changed.</summary>
    public Signal Changed { get; } = new();

    /// <summary>The player has clicked a tab, a filter or a companion. Carries whether it was a tab.</summary>
    public Signal<bool> Clicked { get; } = new();

    private static int Selected => ZirerSelection.SelectNum;

    public override void OnWake()
    {
        base.OnWake();
        tabGroup.Init();
        foreach (var element in Enum.GetValues<ZirerType>())
            TabOf(element).OnClick.Add(_ => ClickTab(element), this);
        List.Clicked.Add(Pick, this);
        meleeFilter.Clicked.Add(() => ClickFilter(ZirerAttackType.Melee), this);
        rangeFilter.Clicked.Add(() => ClickFilter(ZirerAttackType.Range), this);
        GlobalEventModule.AddEvent(ZirerEvent.Received, () => isStale = true, this);
    }

    public override void OnLateUpdate()
    {
        if (isStale)
            Redraw();
    }

    public UITab TabOf(ZirerType element) => tabs[(int)element];

    /// <summary>What to click next in order to select a companion: a tab, a filter or its cell.</summary>
    public Component WayTo(int number) =>
        ZirerDatabase.GetZirerType(number) != ZirerDatabase.GetZirerType(Selected)
            ? TabOf(ZirerDatabase.GetZirerType(number))
            : List.GetZirerItemUI(number)
                ?? (Component)(ZirerDatabase.IsMeleeZirer(number) ? meleeFilter : rangeFilter);

    /// <param name="kind">Null shows all.</param>
    public void SetFilter(ZirerAttackType? kind)
    {
        filter = kind;
        Light(meleeFilter, kind == ZirerAttackType.Melee);
        Light(rangeFilter, kind == ZirerAttackType.Range);
        var listed = Listed(ZirerDatabase.GetZirerType(Selected));
        Select(listed.Contains(Selected) ? Selected : listed.FirstOrDefault(Selected));
    }

    public void ClickTab(ZirerType element)
    {
        var listed = Listed(element);
        var last = ZirerSelection.LastOf(element);
        Select(listed.Contains(last) ? last : listed.FirstOrDefault());
        Clicked.Raise(true);
    }

    /// <summary>Selects a companion and scrolls to it.</summary>
    public void Select(int number)
    {
        var isOtherElement = ZirerDatabase.GetZirerType(number) != shownElement;
        ZirerSelection.SelectNum = number;
        Redraw();
        List.ScrollTo(number, animated: isOtherElement);
    }

    public void Redraw()
    {
        isStale = false;
        var element = ZirerDatabase.GetZirerType(Selected);
        shownElement = element;
        tabGroup.Select(TabOf(element));
        ZirerBadges.CheckSelected(Selected);
        List.Show(Listed(element));
        foreach (var item in List.Items)
        {
            item.Cell.IsSelected = item.ZirerNum == Selected;
            item.Cell.IsNew = RedDotManager.Instance.GetNode(ZirerBadges.SlotKey(item.ZirerNum)).IsActive;
        }
        Changed.Raise();
    }

    private static void Light(PushButton button, bool isOn)
    {
        button.Kind = isOn ? ButtonKind.Teal : ButtonKind.Slate;
        button.Object.Parent!.Find("outline")!.SetActive(isOn);
    }

    private void ClickFilter(ZirerAttackType kind)
    {
        Input.IgnoreSecondPress(); // that of a double click would undo the first
        SetFilter(filterIsOptional && kind == filter ? null : kind);
        Clicked.Raise(false);
    }

    private void Pick(int number)
    {
        ZirerSelection.Pick(number);
        Redraw();
        Clicked.Raise(false);
    }

    private int[] Listed(ZirerType element) =>
        filter switch
        {
            ZirerAttackType.Melee => ZirerDatabase.Instance.GetReleasedMeleeZirers(element),
            ZirerAttackType.Range => ZirerDatabase.Instance.GetReleasedRangeZirers(element),
            _ => [.. ZirerDatabase.Instance.GetReleasedZirerNumbers(element)],
        };
}
