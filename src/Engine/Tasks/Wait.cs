using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>A single-use awaitable: <c>await Frames.Next(ct)</c>.</summary>
public readonly struct Wait : ICriticalNotifyCompletion
{
    internal readonly PendingWait Pending;

    internal Wait(PendingWait pending) => Pending = pending;

    public bool IsCompleted => Pending.Token.IsCancellationRequested;

    public Wait GetAwaiter() => this;

    public void OnCompleted(Action continuation) => Pending.Start(continuation);

    public void UnsafeOnCompleted(Action continuation) => Pending.Start(continuation);

    public void GetResult() => Pending.Finish();

    public async Task AsTask() => await this;
}

internal enum WaitKind
{
    Frame,
    Time,
    Test,
    Physics,
    End,
}

/// <summary>The state of one wait. Instances are pooled, so waiting does not allocate.</summary>
internal sealed class PendingWait(WaitQueue queue)
{
    private static readonly Action<object?> Cancelled = wait => ((PendingWait)wait!).Resume();

    private CancellationTokenRegistration cancelling;
    private Action? continuation;
    private Exception? failure;

    public CancellationToken Token;
    public WaitKind Kind;
    public Clock Clock;
    public double Due;
    public Func<bool>? Test;
    public long StartFrame;

    /// <summary>Incremented on every use, which invalidates older queue entries.</summary>
    public int Version;

    public void Start(Action then)
    {
        continuation = then;
        queue.Add(this);
        cancelling = Token.UnsafeRegister(Cancelled, this);
    }

    public bool IsDue()
    {
        if (Kind == WaitKind.Time)
            return Time.At(Clock) >= Due;
        if (Kind != WaitKind.Test)
            return true;
        var version = Version;
        try
        {
            return Test!();
        }
        catch (Exception thrown)
        {
            if (Version == version)
                failure = thrown;
            else
                Log.Failure(thrown); // the test cancelled its own task, so nothing can rethrow
            return true;
        }
    }

    // Either the queue or the cancellation resumes the task; the new version makes the other a no-op.
    public void Resume()
    {
        var then = continuation;
        continuation = null;
        Version++;
        then?.Invoke();
    }

    public void Finish()
    {
        var token = Token;
        var thrown = failure;
        cancelling.Unregister();
        Version++;
        Test = null;
        failure = null;
        Token = default;
        cancelling = default;
        queue.Return(this);
        token.ThrowIfCancellationRequested();
        if (thrown != null)
            System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(thrown);
    }
}
