using System.Numerics;

namespace Engine;

/// <summary>Arranges items in cells of equal size, row by row.</summary>
public sealed class Grid : Layout
{
    public Vector2 Cell
    {
        get;
        set => Set(ref field, value);
    } = new(100);

    /// <summary>The gap between cells; a negative gap overlaps them.</summary>
    public float Spacing
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The gap between rows; null uses <see cref="Spacing"/>.</summary>
    public float? LineSpacing
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The number of columns; 0 for as many as fit.</summary>
    public int Columns
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Whether rows fill from right to left.</summary>
    public bool Reversed
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Whether cells widen to fill the row.</summary>
    public bool Stretch
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Whether cells grow in height until the rows fill the grid.</summary>
    public bool StretchRows
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Whether the items of a last row that is not full share its whole width.</summary>
    public bool FillsLastRow
    {
        get;
        set => Set(ref field, value);
    }

    private Vector2 Gap => new(Spacing, LineSpacing ?? Spacing);

    protected override Vector2 Measure(int axis)
    {
        if (axis == 0)
        {
            var most = Columns > 0 ? Columns : Math.Max(1, Items.Count);
            return new Vector2(Length(0, Columns > 0 ? Columns : 1), Length(0, most)) + new Vector2(TotalPadding(0));
        }
        var across = Across();
        return new Vector2(Length(1, (Items.Count + across - 1) / across) + TotalPadding(1));
    }

    protected override void Arrange(int axis)
    {
        var across = Across();
        var size = Cell;
        if (Stretch)
            size.X = Math.Max(Cell.X, (InnerLength(0) - (across - 1) * Spacing) / across);
        var count =
            axis == 1 ? (Items.Count + across - 1) / across
            : FillsLastRow ? across
            : Math.Min(across, Math.Max(1, Items.Count));
        if (StretchRows && axis == 1 && count > 0)
            size.Y = Math.Max(Cell.Y, (InnerLength(1) + Gap.Y) / count - Gap.Y);
        var whole = count * (size[axis] + Gap[axis]);
        var start = Start(axis, whole - Gap[axis]);
        var inLastRow = Items.Count % across;
        for (var i = 0; i < Items.Count; i++)
        {
            if (FillsLastRow && axis == 0 && i == Items.Count - inLastRow)
                size.X = whole / inLastRow - Spacing;
            var at =
                axis == 1 ? i / across
                : Reversed ? count - 1 - i % across
                : i % across;
            Put(Items[i], axis, start + at * (size[axis] + Gap[axis]), size[axis]);
        }
    }

    private int Across() =>
        Columns > 0 ? Columns : Math.Max(1, (int)((InnerLength(0) + Spacing + 0.01f) / Math.Max(1, Cell.X + Spacing)));

    private float Length(int axis, int count) => count == 0 ? 0 : count * (Cell[axis] + Gap[axis]) - Gap[axis];
}
