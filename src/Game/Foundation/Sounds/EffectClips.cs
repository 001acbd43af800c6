using Engine;

namespace Game;

/// <summary>Effects by their path. When there are many, those that nobody has asked for in a long time give back their memory.</summary>
sealed class EffectClips
{
    private const int UsualMost = 128,
        Headroom = 16,
        Batch = 4;
    private const double IdleAfter = 600;

    private readonly Dictionary<string, double> lastUse = [];
    private int most = UsualMost;

    public SoundClip? Get(string path)
    {
        lastUse[path] = Time.RealNow;
        if (lastUse.Count > most)
            UnloadIdle();
        return Sound.Get(path);
    }

    private void UnloadIdle()
    {
        var idle = lastUse
            .Where(use => Time.RealNow - use.Value >= IdleAfter)
            .OrderBy(use => use.Value)
            .Take(Batch)
            .ToList();
        foreach (var (path, _) in idle)
        {
            lastUse.Remove(path);
            Sound.Get(path)?.Unload();
        }
        most = idle.Count > 0 ? Math.Max(UsualMost, lastUse.Count) : lastUse.Count + Headroom;
    }
}
