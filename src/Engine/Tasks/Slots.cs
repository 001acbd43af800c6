namespace Engine;

/// <summary>Helpers for a restartable activity, whose slot holds the cancellation source of the current run.</summary>
public static class Slots
{
    /// <summary>Cancels the slot's run and returns the token of a new one, linked to <paramref name="with"/>.</summary>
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

    // Callers update the slot first, because the old run's finally blocks execute inside Cancel.
    private static void End(CancellationTokenSource? old)
    {
        if (old == null)
            return;
        old.Cancel();
        old.Dispose();
    }
}
