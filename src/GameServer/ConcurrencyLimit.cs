namespace GameServer;

/// <summary>Keeps heavy work to a part of the processor, which leaves the rest to all others.</summary>
/// <param name="threads">How many may work at the same time; at least one does.</param>
internal sealed class ConcurrencyLimit(int threads)
{
    private readonly SemaphoreSlim free = new(Math.Max(1, threads));

    /// <summary>Waits for a turn without holding a thread. The turn ends when it is disposed.</summary>
    public async Task<IDisposable> Enter()
    {
        await free.WaitAsync();
        return new Turn(free);
    }

    private sealed class Turn(SemaphoreSlim free) : IDisposable
    {
        public void Dispose() => free.Release();
    }
}
