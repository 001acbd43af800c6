using System.Numerics;

namespace Engine;

/// <summary>Items in cells of one size, row by row.</summary>
public sealed class Grid : Layout
{
    private Vector2 cell = new(100);
    private float spacing;
    private float? lineSpacing;
    private int columns;
    private bool reversed, stretch;

    public Vector2 Cell
    {
        get => cell;
        set => Set(ref cell, value);
    }

    /// <summary>Between cells; a negative one lets them overlap.</summary>
    public float Spacing
    {
        get => spacing;
        set => Set(ref spacing, value);
    }

    /// <summary>Between rows, where that differs.</summary>
    public float? LineSpacing
    {
        get => lineSpacing;
        set => Set(ref lineSpacing, value);
    }

    /// <summary>None takes as many as fit.</summary>
    public int Columns
    {
        get => columns;
        set => Set(ref columns, value);
    }

    /// <summary>Each row fills up from its right end.</summary>
    public bool Reversed
    {
        get => reversed;
        set => Set(ref reversed, value);
    }

    /// <summary>Cells grow in width until a row fills the room.</summary>
    public bool Stretch
    {
        get => stretch;
        set => Set(ref stretch, value);
    }

    private Vector2 Gap => new(spacing, lineSpacing ?? spacing);

    protected override Vector2 Wish(int axis)
    {
        if (axis == 0)
        {
            var most = columns > 0 ? columns : Math.Max(1, Items.Count);
            return new Vector2(Length(0, columns > 0 ? columns : 1), Length(0, most)) + new Vector2(Pads(0));
        }
        var across = Across();
        return new Vector2(Length(1, (Items.Count + across - 1) / across) + Pads(1));
    }

    protected override void Arrange(int axis)
    {
        var across = Across();
        var size = cell;
        if (stretch) size.X = Math.Max(cell.X, (Room(0) - (across - 1) * spacing) / across);
        var count = axis == 0 ? Math.Min(across, Math.Max(1, Items.Count)) : (Items.Count + across - 1) / across;
        var start = Start(axis, count * (size[axis] + Gap[axis]) - Gap[axis]);
        for (var i = 0; i < Items.Count; i++)
        {
            var at = axis == 1 ? i / across : reversed ? count - 1 - i % across : i % across;
            Put(Items[i], axis, start + at * (size[axis] + Gap[axis]), size[axis]);
        }
    }

    private int Across() => columns > 0 ? columns : Math.Max(1, (int)((Room(0) + spacing + 0.01f) / Math.Max(1, cell.X + spacing)));

    private float Length(int axis, int count) => count == 0 ? 0 : count * (cell[axis] + Gap[axis]) - Gap[axis];
}
