namespace Libraries;

/// <summary>The running game, as far as a library needs to know it: the owner of everything that one game shares.</summary>
public interface IHost
{
    /// <summary>This game's one T: made on first use, disposed with the game.</summary>
    T Shared<T>()
        where T : class, new();

    /// <summary>Calls this at the head of every frame, before all objects, with the game clock's step.</summary>
    void EveryFrame(Action<float> pass);

    /// <summary>Logs a failure that must not stop the frame, with what it happened to.</summary>
    void Report(Exception failure, object? about = null);
}

/// <summary>Finds the running game from anywhere on its thread. This is the only mutable static of the house.</summary>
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
