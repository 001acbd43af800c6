using Engine;

namespace Game;

/// <summary>Cells of which a click selects one.</summary>
public sealed class Choice : Component
{
    public ItemCell? Selected { get; private set; }

    /// <summary>Also when the same one is clicked again.</summary>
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
