namespace Game;

/// <summary><see cref="Lock"/> is a building that has not been built yet.</summary>
public enum BuildingRank
{
    Lock,
    D,
    C,
    B,
    A,
    S,
    SS,
    SSS,
}

public static class TerritoryRankUtil
{
    /// <summary>The rank of a stored value, which may be out of range.</summary>
    public static BuildingRank ToRank(int rankValue) => (BuildingRank)Math.Clamp(rankValue, 0, (int)BuildingRank.SSS);
}
