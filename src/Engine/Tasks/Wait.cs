using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Something to await once: <c>await Frames.Next(ct)</c>.</summary>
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

internal enum Moment
{
    Frame,
    Time,
    Test,
    Physics,
    End,
}

/// <summary>One wait under way. It returns to its queue when it is over, so waiting leaves no garbage.</summary>
internal sealed class PendingWait(WaitQueue queue)
{
    private static readonly Action<object?> Cancelled = wait => ((PendingWait)wait!).Resume();

    private CancellationTokenRegistration cancelling;
    private Action? continuation;
    private Exception? failure;

    public CancellationToken Token;
    public Moment Moment;
    public Clock Clock;
    public double Due;
    public Func<bool>? Test;
    public long Since;

    /// <summary>Grows with every use: an entry of the queue with an older number is void.</summary>
    public int Use;

    public void Start(Action then)
    {
        continuation = then;
        queue.Add(this);
        cancelling = Token.UnsafeRegister(Cancelled, this);
    }

    public bool IsDue()
    {
        if (Moment == Moment.Time)
            return Time.At(Clock) >= Due;
        if (Moment != Moment.Test)
            return true;
        var use = Use;
        try
        {
            return Test!();
        }
        catch (Exception thrown)
        {
            if (Use == use)
                failure = thrown;
            else
                Log.Failure(thrown); // the test has ended its own task
            return true;
        }
    }

    // The first to come, the queue or the cancellation, resumes the task; the number makes the other one void.
    public void Resume()
    {
        var then = continuation;
        continuation = null;
        Use++;
        then?.Invoke();
    }

    public void Finish()
    {
        var (token, thrown) = (Token, failure);
        cancelling.Unregister();
        Use++;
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
