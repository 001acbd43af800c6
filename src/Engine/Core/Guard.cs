namespace Engine;

/// <summary>Runs a callback and logs its exception instead of letting it abort the frame.</summary>
public static class Guard
{
    public static void Run(Action? hook, object? about)
    {
        try
        {
            hook?.Invoke();
        }
        catch (Exception failure)
        {
            Log.Failure(failure, about);
        }
    }

    public static void Run<T>(Action<T> hook, T value, object? about)
    {
        try
        {
            hook(value);
        }
        catch (Exception failure)
        {
            Log.Failure(failure, about);
        }
    }
}
