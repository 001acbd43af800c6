namespace Game;

/// <summary>The kind of fight that runs, for the rules to read. The battle sets it; it ends with the scene.</summary>
public sealed class RunningFight : Singleton<RunningFight>
{
    private Stage_type mode = Stage_type.Idle;

    public static Stage_type Mode
    {
        get => HasInstance ? Instance.mode : Stage_type.Idle;
        set => Instance.mode = value;
    }

    /// <summary>A dungeon, raid, conquest or job challenge, and not the stages.</summary>
    public static bool IsSpecial => Mode == Stage_type.Null;
}
