using Engine;

namespace Game;

/// <summary>
/// Limits how many effects play at once, so that a hundred hits do not become noise. It uses real time, because sounds
/// go on while the game is paused.
/// </summary>
internal sealed class EffectThrottle
{
    private const double MinIntervalSeconds = 0.05;
    private const int MaxEffects = 12;
    private const int MaxBattleEffects = 16;
    private const int MaxPerClip = 4;

    private readonly List<(SoundClip Clip, bool IsBattle, double End)> playing = [];
    private readonly Dictionary<SoundClip, double> lastPlay = [];

    /// <summary>Returns whether a clip may play now, and if so records it as playing.</summary>
    public bool Admits(SoundClip clip, bool isBattle)
    {
        playing.RemoveAll(static play => play.End <= Time.RealNow);
        var onChannel = 0;
        var ofClip = 0;
        foreach (var play in playing)
        {
            if (play.IsBattle == isBattle)
                onChannel++;
            if (play.Clip == clip)
                ofClip++;
        }
        if (onChannel >= (isBattle ? MaxBattleEffects : MaxEffects) || ofClip >= MaxPerClip || !AdmitsImportant(clip))
            return false;
        playing.Add((clip, isBattle, Time.RealNow + clip.Length));
        return true;
    }

    /// <summary>An important sound is refused only if the same clip has just played.</summary>
    public bool AdmitsImportant(SoundClip clip)
    {
        if (lastPlay.TryGetValue(clip, out var last) && Time.RealNow - last < MinIntervalSeconds)
            return false;
        lastPlay[clip] = Time.RealNow;
        return true;
    }
}
