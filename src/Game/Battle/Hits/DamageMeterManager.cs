/*
 * Keeps one sum per MeterSource and a grand total between ResetAndStart and Stop. Report feeds
 * both and ignores calls outside a run; after Stop the figures stay readable until the next
 * ResetAndStart.
 */
using System.Runtime.InteropServices;
using Engine;

namespace Game.Battle;

/// <summary>While it runs, adds up the damage dealt to monsters by its source.</summary>
public sealed class DamageMeterManager : Singleton<DamageMeterManager>
{
    private readonly Dictionary<MeterSource, double> totals = [];
    private double startedAt;
    private double stoppedAt;

    public bool IsRunning { get; private set; }
    public double GrandTotal { get; private set; }
    public double ElapsedSeconds => (IsRunning ? Time.Now : stoppedAt) - startedAt;

    public void Report(MeterSource source, double amount)
    {
        // As only positive amounts get in, a listed source implies a GrandTotal above 0, by which
        // MeterRow divides.
        if (!IsRunning || amount <= 0)
            return;
        // Adds in place through a reference; a new source starts at 0.
        CollectionsMarshal.GetValueRefOrAddDefault(totals, source, out _) += amount;
        GrandTotal += amount;
    }

    public void ResetAndStart()
    {
        totals.Clear();
        GrandTotal = 0;
        startedAt = Time.Now;
        IsRunning = true;
    }

    public void Stop()
    {
        // A second Stop must not move the end: started at 10 and stopped at 25, the run stays 15
        // seconds long.
        if (IsRunning)
            stoppedAt = Time.Now;
        IsRunning = false;
    }

    /// <summary>Fills the list with every source, the largest first.</summary>
    public void GetSnapshot(List<MeterEntry> entries)
    {
        entries.Clear();
        foreach (var (source, total) in totals)
            entries.Add(new MeterEntry(source, total));
        entries.Sort(static (a, b) => b.Total.CompareTo(a.Total));
    }
}
