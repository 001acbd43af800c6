namespace Engine;

/// <summary>
/// Keeps the atlas pages in memory under one limit by releasing those that were drawn longest ago. A page that was
/// drawn or prepared a moment ago always stays, so a full screen may exceed the limit.
/// </summary>
public sealed class PageBudget
{
    private const double CheckIntervalSeconds = 0.1;
    private const double MinIdleSeconds = 2;

    private readonly IReadOnlyList<Page> pages = SpriteSets.Of(App.Current.Content).Pages;
    private readonly Dictionary<Page, double> lastUse = [];
    private double nextCheck;

    internal IReadOnlyList<Page> Pages => pages;
    public long MaxBytes { get; set; } = 90L << 20;

    /// <summary>Makes these the first to go, unless they are drawn again: what showed them has closed.</summary>
    internal void LetGo(IEnumerable<Page> closed)
    {
        foreach (var page in closed.Where(lastUse.ContainsKey))
        {
            page.WasUsed = false;
            lastUse[page] = double.NegativeInfinity;
        }
        nextCheck = 0; // the pages of the next screen are being loaded already
    }

    /// <summary>Called after every drawn frame.</summary>
    internal void Enforce()
    {
        var now = Time.RealNow;
        if (now < nextCheck)
            return;
        nextCheck = now + CheckIntervalSeconds;
        var bytes = NoteUse(now);
        while (bytes > MaxBytes && OldestBefore(now - MinIdleSeconds) is { } page)
        {
            page.Release();
            lastUse.Remove(page);
            bytes -= page.Bytes;
        }
    }

    /// <returns>The size of all pages in memory, with those that are being loaded.</returns>
    private long NoteUse(double now)
    {
        var bytes = 0L;
        for (var i = 0; i < pages.Count; i++)
        {
            var page = pages[i];
            if (!page.IsInMemory)
            {
                lastUse.Remove(page);
                continue;
            }
            if (page.WasUsed || !lastUse.ContainsKey(page))
                lastUse[page] = now;
            page.WasUsed = false;
            bytes += page.Bytes;
        }
        return bytes;
    }

    private Page? OldestBefore(double time)
    {
        Page? oldest = null;
        foreach (var (page, usedAt) in lastUse)
        {
            if (usedAt >= time)
                continue;
            oldest = page;
            time = usedAt;
        }
        return oldest;
    }
}
