namespace Game;

/// <summary><see cref="Lock"/> is a building that has not been built yet.</summary>
// csharpier-ignore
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

    /// <summary><see cref="BuildingRank.Lock"/> where there is no next rank.</summary>
    public static BuildingRank GetNextRank(BuildingRank rank) =>
        rank is >= BuildingRank.Lock and < BuildingRank.SSS ? rank + 1 : BuildingRank.Lock;
}
