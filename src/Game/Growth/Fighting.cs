namespace Game;

/// <summary>Spirit fighting: while it is on, companions strike less often and harder.</summary>
public static class Fighting
{
    /// <summary>The factor on the companions' attack speed.</summary>
    public const float ApplySpeed = 0.25f;

    /// <summary>The factor on the power of their attacks.</summary>
    public const float ApplyDamage = 4.3f;

    public static bool IsOn => DB_PlayerGameData.Ins.onFighting.Value == 1;
}
