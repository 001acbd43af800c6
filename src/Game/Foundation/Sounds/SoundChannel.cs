namespace Game;

public static partial class Define
{
    /// <summary>A sound channel, with its own volume and limits.</summary>
    public enum Sound
    {
        BGM,
        Effect,
        BattleEffect,
        MiniGameEffect,
    }
}
