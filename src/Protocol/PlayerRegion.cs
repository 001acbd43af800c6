namespace Protocol;

/// <summary>Where a player belongs. The server decides it once, and players meet only those of their region.</summary>
public enum PlayerRegion
{
    Korea = 1,
    US,
    Japan,
    Taiwan,
    Europe,
    Global,
}
