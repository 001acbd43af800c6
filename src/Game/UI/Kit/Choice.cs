using Engine;

namespace Game;

/// <summary>A single-selection group of item cells.</summary>
public sealed class Choice : Component
{
    public ItemCell? Selected { get; private set; }

    /// <summary>Raised on every selection, even of the cell that is already selected.</summary>
    public Signal<ItemCell> Picked { get; } = new();

    public override void OnWake()
    {
        base.OnWake();
        var cells = new List<ItemCell>();
        Object.InChildren(cells);
        Selected ??= cells.Find(c => c.IsSelected);
    }

    public void Select(ItemCell cell)
    {
        if (Selected.IsAlive())
            Selected.IsSelected = false;
        Selected = cell;
        cell.IsSelected = true;
        Picked.Raise(cell);
    }
}
