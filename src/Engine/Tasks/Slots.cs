namespace Engine;

/// <summary>One way for an activity to restart or stop: the slot holds the source of its present run.</summary>
public static class Slots
{
    /// <summary>Ends what the slot holds and gives the token of a new run, which ends with the given one too.</summary>
    public static CancellationToken Create(ref CancellationTokenSource? slot, CancellationToken with = default)
    {
        var old = slot;
        var made = slot = CancellationTokenSource.CreateLinkedTokenSource(with);
        var token = made.Token;
        End(old);
        return token;
    }

    public static void CancelAndDispose(ref CancellationTokenSource? slot)
    {
        var old = slot;
        slot = null;
        End(old);
    }

    // The slot is in order before the old run cleans up inside this call.
    private static void End(CancellationTokenSource? old)
    {
        if (old == null)
            return;
        old.Cancel();
        old.Dispose();
    }
}
