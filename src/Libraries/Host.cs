namespace Libraries;

/// <summary>What libraries need of the running game: its shared services, its frame and its log.</summary>
public interface IHost
{
    /// <summary>The game's single instance of T: created at first use, disposed with the game.</summary>
    T Shared<T>()
        where T : class, new();

    /// <summary>Registers a callback for the start of every frame; it receives the game clock's step.</summary>
    void EveryFrame(Action<float> pass);

    /// <summary>Logs an exception that must not abort the frame, with the object concerned.</summary>
    void Report(Exception failure, object? about = null);
}

/// <summary>Gives access to the running game on its thread. This is the only mutable static in the project.</summary>
public static class Host
{
    [ThreadStatic]
    private static IHost? current;

    public static IHost? Current
    {
        get => current;
        set => current = value;
    }
}
