using System.Numerics;
using Engine;

namespace Game;

/// <summary>
/// A list of any length with only as many views as its window can show. While it is scrolled, a view that left the window
/// takes the next row that enters it.
/// </summary>
public abstract class DynamicScrollView<TScrollViewData, TScrollViewItem> : Component
    where TScrollViewItem : DynamicScrollViewItem<TScrollViewData>
{
    private const int None = -1;

    private readonly List<TScrollViewData> rows = [];
    private readonly RowPlaces places = new();
    private readonly List<TScrollViewItem> views = [];
    private readonly List<int> shown = []; // the row of each view

    [Wired(".")]
    private Scroll scroll = null!;
    private int first = None;
    private bool isReady;

    public int Count => rows.Count;

    /// <summary>What the views are made from.</summary>
    protected abstract Template Template { get; }

    /// <summary>The length of the shortest row.</summary>
    protected abstract float MinSize { get; }

    /// <summary>After every row.</summary>
    protected virtual float Space => 0;

    private bool IsVertical => scroll.Vertical;
    private int Axis => IsVertical ? 1 : 0;
    private float Window => scroll.View.Size[Axis];

    /// <summary>How far the list is scrolled.</summary>
    private float Offset
    {
        get => IsVertical ? scroll.Content.Place.Y : -scroll.Content.Place.X;
        set
        {
            scroll.Stop();
            value = Math.Clamp(value, 0, Math.Max(0, places[Count] - Window));
            scroll.Content.Place = IsVertical
                ? new Vector2(scroll.Content.Place.X, value)
                : new Vector2(-value, scroll.Content.Place.Y);
            UpdateContentsPosition(false);
        }
    }

    /// <summary>Fills it for the first time. Later calls do nothing.</summary>
    public void Init(IReadOnlyList<TScrollViewData> datas)
    {
        if (isReady)
            return;
        isReady = true;
        scroll.Moved.Add(_ => UpdateContentsPosition(false), this);
        Anchor(scroll.Content);
        MakeViews();
        foreach (var data in datas)
            AddData(data, false, false);
        UpdateScrollViewContentSize();
        UpdateContentsPosition(true);
    }

    /// <summary>Adds a row at the end. Of many, only the last one needs to update the size.</summary>
    public void AddData(TScrollViewData data, bool updateSize, bool forceMove)
    {
        places.Add(Measure(data) + Space);
        rows.Add(data);
        if (!updateSize)
            return;
        UpdateScrollViewContentSize();
        UpdateContentsPosition(true);
        if (forceMove)
            MoveIndex(Count);
    }

    public void ResetData()
    {
        rows.Clear();
        places.Clear();
        UpdateScrollViewContentSize();
        UpdateContentsPosition(true);
    }

    /// <summary>After the contents of rows changed. Their lengths stay.</summary>
    public void RefreshVisible() => UpdateContentsPosition(true);

    public int FindIndex(Predicate<TScrollViewData> match) => rows.FindIndex(match);

    /// <summary>Scrolls until a row begins where the window ends: with the number of all rows, to the end.</summary>
    public void MoveIndex(int index) => Offset = places[index] - Window;

    public void MoveIndexCentered(int index)
    {
        var length = index >= 0 && index < Count ? places[index + 1] - places[index] - Space : MinSize;
        Offset = places[index] - (Window - length) / 2;
    }

    public override void OnLateUpdate()
    {
        base.OnLateUpdate();
        if (isReady && views.Count < ViewsNeeded)
            MakeViews(); // the window of the game has grown
    }

    /// <summary>Shows a row in a view. Lists that mark some of their rows extend it.</summary>
    protected virtual void OnUpdate(TScrollViewData data, TScrollViewItem item)
    {
        item.OnUpdate(data);
        item.SizeFitter?.Now();
    }

    private int ViewsNeeded => MinSize + Space > 0 ? (int)MathF.Ceiling(Window / (MinSize + Space)) + 1 : 0;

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

    // Only rows with a length of their own have to be tried out.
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
        size[Axis] = places[Count];
        scroll.Content.Grow = size;
    }

    private void UpdateContentsPosition(bool forceUpdate)
    {
        var now = places.At(Offset);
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
        place.Place = IsVertical ? new Vector2(place.Place.X, -places[row]) : new Vector2(places[row], place.Place.Y);
    }

    // At the beginning of the list; across it stays as its template says.
    private void Anchor(Box box)
    {
        var begin = IsVertical ? 1 : 0;
        var (min, max, pivot) = (box.AnchorMin, box.AnchorMax, box.Pivot);
        min[Axis] = max[Axis] = pivot[Axis] = begin;
        (box.AnchorMin, box.AnchorMax, box.Pivot) = (min, max, pivot);
    }
}
