namespace Game;

public static partial class Define
{
    /// <summary>A companion's number modulo five.</summary>
    public enum ZirerRank
    {
        B,
        A,
        S,
        SS,
        SSS,
    }

    /// <summary>A companion's element.</summary>
    public enum ZirerType
    {
        Fire,
        Water,
        Earth,
        Wind,
        Light,
        Dark,
    }

    /// <summary>Melee companions fight on the road, ranged ones from their places.</summary>
    public enum ZirerAttackType
    {
        Melee,
        Range,
    }
}
