/*
 * Begin lowers the texture level once on a small machine, and adds a handler that logs each
 * low-memory warning and then collects garbage, at most once a minute.
 */
using Engine;

namespace Game;

/// <summary>Uses less memory on a small machine, and frees some when the system asks for it.</summary>
public sealed class QVMemoryStat
{
    private const int LowMemoryMB = 4096;
    private const float ReleaseCooldownSeconds = 60;

    private int warnings;
    /// <summary>
    /// Negative infinity lets the first warning pass the cooldown, however early it comes.
    /// </summary>
    private double lastRelease = double.NegativeInfinity;

    public static void Begin()
    {
        if (App.Current.Device.MemoryMB is > 0 and <= LowMemoryMB)
            Display.TextureLevel = 1;
        App.Current.LowMemory.Add(new QVMemoryStat().OnLowMemory);
    }

    private void OnLowMemory()
    {
        QVAnalytics.Ins.LogEventWithProgress(
            "low_memory",
            ("cnt", ++warnings),
            ("mem_pss_mb", App.Current.Device.UsedMB),
            ("mem_managed_mb", GC.GetTotalMemory(forceFullCollection: false) >> 20)
        );
        // Only the collection is skipped within the cooldown; the warning is already counted and
        // logged.
        if (Time.RealNow - lastRelease < ReleaseCooldownSeconds)
            return;
        lastRelease = Time.RealNow;
        GC.Collect();
    }
}
