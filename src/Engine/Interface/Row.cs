namespace Engine;

/// <summary>Items side by side, from the left; by itself on their middle line.</summary>
public sealed class Row : LinearLayout
{
    public Row()
        : base(0) => Align = Align.Left;
}

/// <summary>Items one below the other, from the top; by itself on their middle line.</summary>
public sealed class Column : LinearLayout
{
    public Column()
        : base(1) => Align = Align.Top;
}
