/*
 * Stamps each path on request and sweeps only when the number of tracked paths passes a limit that
 * moves with each sweep's result.
 */
using Engine;
using Sound = Engine.Sound;

namespace Game;

/// <summary>Tracks when effect clips were last used, and unloads long-idle ones when there are many.</summary>
internal sealed class EffectClips
{
    private const int DefaultLimit = 128;
    private const int Headroom = 16;
    private const int Batch = 4;
    private const double IdleAfterSeconds = 600;

    private readonly Dictionary<string, double> lastUse = [];
    private int limit = DefaultLimit;

    public SoundClip? Get(string path)
    {
        // Stamped before the sweep, so the clip being requested can't count as idle and be
        // unloaded.
        lastUse[path] = Time.RealNow;
        if (lastUse.Count > limit)
            UnloadIdle();
        return Sound.Get(path);
    }

    private void UnloadIdle()
    {
        var idle = lastUse
            .Where(use => Time.RealNow - use.Value >= IdleAfterSeconds)
            .OrderBy(use => use.Value)
            .Take(Batch)
            .ToList();
        foreach (var (path, _) in idle)
        {
            lastUse.Remove(path);
            Sound.Get(path)?.Unload();
        }
        // A fruitless sweep at 129 paths raises the limit to 145, which spares later calls a
        // useless scan.
        limit = idle.Count > 0 ? Math.Max(DefaultLimit, lastUse.Count) : lastUse.Count + Headroom;
    }
}
