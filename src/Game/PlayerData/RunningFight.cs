namespace Game;

public enum Stage_type
{
    /// <summary>A challenge run: one timed wave with its elite or boss.</summary>
    Main,

    /// <summary>Endless farming of the current stage.</summary>
    Idle,

    /// <summary>The fight against a chapter's boss.</summary>
    Boss,

    /// <summary>A special battle runs.</summary>
    Null,
}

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
