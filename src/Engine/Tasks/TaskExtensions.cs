namespace Engine;

public static class TaskExtensions
{
    /// <summary>Awaits a step that may be cancelled: false tells of it. The end of the caller's own life stays an exception.</summary>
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

    /// <summary>Lets a task go on by itself: failures go to the log, cancellation to nobody.</summary>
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
