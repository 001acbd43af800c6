namespace Engine;

public static class TaskExtensions
{
    /// <summary>
    /// Awaits a task and returns false if it was cancelled. Cancellation of <paramref name="life"/> still throws.
    /// </summary>
    public static async Task<bool> Quiet(this Task task, CancellationToken life)
    {
        try
        {
            await task;
            return true;
        }
        catch (OperationCanceledException) when (!life.IsCancellationRequested)
        {
            return false;
        }
    }

    /// <summary>Fire and forget: logs exceptions and ignores cancellation.</summary>
    public static async void Forget(this Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException) { }
        catch (Exception failure)
        {
            Log.Failure(failure);
        }
    }
}
