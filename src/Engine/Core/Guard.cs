namespace Engine;

/// <summary>Runs a hook so that its failure is logged and the frame goes on.</summary>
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
