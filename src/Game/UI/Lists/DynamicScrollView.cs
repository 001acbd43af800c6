using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A virtualized list: it has only as many views as fit the viewport, and reuses them while scrolling.
/// </summary>
public abstract class DynamicScrollView<TScrollViewData, TScrollViewItem> : Component
    where TScrollViewItem : DynamicScrollViewItem<TScrollViewData>
{
    private const int None = -1;

    private readonly List<TScrollViewData> rows = [];
    private readonly RowOffsets offsets = new();
    private readonly List<TScrollViewItem> views = [];
    private readonly List<int> shown = []; // the row of each view

    [Wired(".")]
    private Scroll scroll = null!;
    private int first = None;
    private bool isReady;

    public int Count => rows.Count;

    /// <summary>The template of a row's view.</summary>
    protected abstract Template Template { get; }

    /// <summary>The length of the shortest row.</summary>
    protected abstract float MinSize { get; }

    /// <summary>The gap after each row.</summary>
    protected virtual float Space => 0;

    private bool IsVertical => scroll.Vertical;
    private int Axis => IsVertical ? 1 : 0;
    private float ViewportLength => scroll.View.Size[Axis];

    /// <summary>How far the list is scrolled.</summary>
    private float Offset
    {
        get => IsVertical ? scroll.Content.Place.Y : -scroll.Content.Place.X;
        set
        {
            scroll.Stop();
            value = Math.Clamp(value, 0, Math.Max(0, offsets[Count] - ViewportLength));
            scroll.Content.Place = IsVertical
                ? new Vector2(scroll.Content.Place.X, value)
                : new Vector2(-value, scroll.Content.Place.Y);
            UpdateContentsPosition(false);
        }
    }

    /// <summary>Fills the list for the first time. Later calls do nothing.</summary>
    public void Init(IReadOnlyList<TScrollViewData> datas)
    {
        if (isReady)
            return;
        isReady = true;
        scroll.Moved.Add(_ => UpdateContentsPosition(false), this);
        Anchor(scroll.Content);
        MakeViews();
        ResetData(datas);
    }

    /// <summary>Appends a row. When adding many, only the last call needs to update the size.</summary>
    public void AddData(TScrollViewData data, bool updateSize, bool forceMove)
    {
        offsets.Add(Measure(data) + Space);
        rows.Add(data);
        if (!updateSize)
            return;
        UpdateScrollViewContentSize();
        UpdateContentsPosition(true);
        if (forceMove)
            MoveIndex(Count);
    }

    /// <summary>Empties the list, or replaces its rows.</summary>
    public void ResetData(params IEnumerable<TScrollViewData> datas)
    {
        rows.Clear();
        offsets.Clear();
        foreach (var data in datas)
            AddData(data, updateSize: false, forceMove: false);
        UpdateScrollViewContentSize();
        UpdateContentsPosition(true);
    }

    /// <summary>Redraws the visible rows after their data changed. Their lengths are not measured again.</summary>
    public void RefreshVisible() => UpdateContentsPosition(true);

    public int FindIndex(Predicate<TScrollViewData> match) => rows.FindIndex(match);

    /// <summary>Scrolls so that a row starts at the viewport's end. Passing the row count scrolls to the end.</summary>
    public void MoveIndex(int index) => Offset = offsets[index] - ViewportLength;

    public void MoveIndexCentered(int index)
    {
        var length = index >= 0 && index < Count ? offsets[index + 1] - offsets[index] - Space : MinSize;
        Offset = offsets[index] - (ViewportLength - length) / 2;
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (isReady && views.Count < ViewsNeeded)
            MakeViews(); // the viewport has grown
    }

    /// <summary>Binds a row's data to a view. Override it to mark some rows.</summary>
    protected virtual void OnUpdate(TScrollViewData data, TScrollViewItem item)
    {
        item.OnUpdate(data);
        item.SizeFitter?.Now();
    }

    private int ViewsNeeded => MinSize + Space > 0 ? (int)MathF.Ceiling(ViewportLength / (MinSize + Space)) + 1 : 0;

    private void MakeViews()
    {
        while (views.Count < ViewsNeeded)
        {
            var view =
                Template.Create(scroll.Content.Object, active: false).Get<TScrollViewItem>()
                ?? throw new InvalidOperationException(
                    $"The rows of {this} need a {typeof(TScrollViewItem).Name} on top."
                );
            Anchor(view.Object.Get<Box>()!);
            views.Add(view);
            shown.Add(None);
        }
        UpdateContentsPosition(true);
    }

    // Only rows of variable length have to be bound to a view to be measured.
    private float Measure(TScrollViewData data)
    {
        if (views.Count == 0)
            return MinSize;
        var view = views[Count % views.Count];
        if (view.SizeFitter != null)
        {
            view.Object.SetActive(true);
            OnUpdate(data, view);
            shown[Count % views.Count] = None;
        }
        return view.GetSize(IsVertical);
    }

    private void UpdateScrollViewContentSize()
    {
        var size = scroll.Content.Grow;
        size[Axis] = offsets[Count];
        scroll.Content.Grow = size;
    }

    private void UpdateContentsPosition(bool forceUpdate)
    {
        var now = offsets.At(Offset);
        if (now == first && !forceUpdate)
            return;
        first = now;
        for (var i = 0; i < views.Count; i++)
            Show(first + i, (first + i) % views.Count, forceUpdate);
    }

    private void Show(int row, int number, bool forceUpdate)
    {
        var view = views[number];
        if (row >= Count)
        {
            view.Object.SetActive(false);
            shown[number] = None;
            return;
        }
        if (shown[number] == row && !forceUpdate)
            return;
        shown[number] = row;
        view.Object.SetActive(true);
        OnUpdate(rows[row], view);
        var place = view.Object.Get<Box>()!;
        place.Place = IsVertical ? new Vector2(place.Place.X, -offsets[row]) : new Vector2(offsets[row], place.Place.Y);
    }

    // Anchors a box to the start of the list; the cross axis keeps the template's values.
    private void Anchor(Box box)
    {
        var begin = IsVertical ? 1 : 0;
        var min = box.AnchorMin;
        var max = box.AnchorMax;
        var pivot = box.Pivot;
        min[Axis] = max[Axis] = pivot[Axis] = begin;
        box.AnchorMin = min;
        box.AnchorMax = max;
        box.Pivot = pivot;
    }
}
