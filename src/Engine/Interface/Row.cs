namespace Engine;

/// <summary>Arranges items from left to right, vertically centred by default.</summary>
public sealed class Row : LinearLayout
{
    public Row()
        : base(0) => Align = Align.Left;
}

/// <summary>Arranges items from top to bottom, horizontally centred by default.</summary>
public sealed class Column : LinearLayout
{
    public Column()
        : base(1) => Align = Align.Top;
}
