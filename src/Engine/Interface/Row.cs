namespace Engine;

/// <summary>Items side by side, from the left.</summary>
public sealed class Row() : Lineup(0);

/// <summary>Items one below the other, from the top.</summary>
public sealed class Column() : Lineup(1);
