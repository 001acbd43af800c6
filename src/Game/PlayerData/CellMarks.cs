namespace Game;

/// <summary>The cloud save table that holds a member. Members without it stay on this device.</summary>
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

/// <summary>When the cells of a member are reset, and to what value.</summary>
[AttributeUsage(AttributeTargets.Field, AllowMultiple = true)]
public sealed class ResetsAttribute(Every when, int to = 0) : Attribute
{
    public Every When => when;
    public int To => to;

    /// <summary>The array indices to reset; null for all.</summary>
    public int[]? Places { get; set; }
}
