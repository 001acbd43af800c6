namespace Game;

/// <summary>The table of the cloud save that a member travels in. Without it the member stays on this device.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class CloudSaveTableAttribute(int tableNo) : Attribute
{
    public int TableNo => tableNo;
}

public enum Every
{
    Day,
    Week,
    Month,

    /// <summary>Two weeks of the trial raid.</summary>
    Season,

    /// <summary>Whenever the next exchange event begins.</summary>
    Rotation,
}

/// <summary>When the cells of a member start over, and with what.</summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class ResetsAttribute(Every when, int to = 0) : Attribute
{
    public Every When => when;
    public int To => to;

    /// <summary>Only these places of an array; none = all.</summary>
    public int[]? Places { get; set; }
}
