namespace Game;

public static partial class Define
{
    /// <summary>What a sound belongs to: each channel has its own volume and its own limits.</summary>
    public enum Sound
    {
        BGM,
        Effect,
        BattleEffect,
        MiniGameEffect,
    }
}
