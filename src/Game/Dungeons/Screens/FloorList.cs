/*
 * Lists floors in a scroll view and reports the choice through Selected. Show adds the rows from
 * the top floor down, so row index and floor number run in opposite directions. FloorCell.Select
 * passes its floor up to FloorList.Select, which stores it, refreshes the visible rows and then
 * tells the listeners. During a refresh OnUpdate derives each cell's look from the shared fields
 * cleared and selected.
 */
using Engine;

namespace Game.Screens;

/// <summary>A dungeon's floors, the highest on top. Locked ones can be selected too, to see what they pay.</summary>
public sealed class FloorList : DynamicScrollView<int, FloorCell>
{
    [Wired]
    private Template cell = null!;

    private int cleared;
    private int selected;

    public Signal<int> Selected { get; } = new();

    protected override Template Template => cell;
    protected override float MinSize => 58;
    protected override float Space => 8;

    /// <summary>Selects the floor to beat.</summary>
    public void Show(FloorDungeon dungeon)
    {
        // Set before any row is added, because OnUpdate reads it to tell locked floors from open
        // ones.
        cleared = dungeon.Cleared;
        Init([]);
        ResetData();
        // Only the last row added, floor 0, asks for a size update, so the content is measured
        // once and not per floor.
        for (var floor = dungeon.Table.Floors - 1; floor >= 0; floor--)
            AddData(floor, updateSize: floor == 0, forceMove: false);
        ScrollTo(dungeon.NextFloor);
        Select(dungeon.NextFloor);
    }

    /// <summary>
    /// With 10 floors, floor 9 is row 0 and floor 2 is row 10 - 1 - 2 = 7.
    /// </summary>
    public void ScrollTo(int floor) => MoveIndexCentered(Count - 1 - floor);

    public void Select(int floor)
    {
        selected = floor;
        RefreshVisible();
        Selected.Raise(floor);
    }

    protected override void OnUpdate(int data, FloorCell item)
    {
        base.OnUpdate(data, item);
        // Cleared is a count while floors start at 0, so it is also the number of the floor to
        // beat: with 3 cleared, floors 0 to 2 are done, 3 is next and 4 upwards are locked.
        var state =
            data < cleared ? FloorState.Cleared
            : data == cleared ? FloorState.Next
            : FloorState.Locked;
        item.Show(state, isSelected: data == selected);
    }
}

public sealed class FloorCell : DynamicScrollViewItem<int>
{
    private const float BlinkSeconds = 0.5f;

    [Wired]
    private FloorRow row = null!;

    [Wired]
    private Panel selection = null!;

    [Wired(".")]
    private GuideAnchor anchor = null!;

    private Tween blink;

    public int Floor { get; private set; }

    public override void OnUpdate(int data)
    {
        Floor = data;
        row.Words.Text = FloorDungeon.FloorName(data);
    }

    public void Show(FloorState state, bool isSelected)
    {
        row.Show(state);
        anchor.Target = state == FloorState.Next ? GuideTarget.NextFloor : GuideTarget.None;
        selection.Object.SetActive(isSelected);
        // The blink repeats without end, so the old one must go first; otherwise a refresh of the
        // selected cell would start a second tween on the same panel.
        blink.Cancel();
        if (isSelected)
            blink = selection.FadeTo(
                0.45f,
                BlinkSeconds,
                new TweenOptions(Ease.InOutSine, Repeats: -1, BackAndForth: true, Life: Until.Inactive),
                from: 1
            );
    }

    public void Select() => Object.InParents<FloorList>()!.Select(Floor);
}
