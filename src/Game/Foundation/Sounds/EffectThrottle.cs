using Engine;

namespace Game;

/// <summary>Keeps a hundred hits at once from becoming noise. Sounds last as long as they can be heard, also while the game is paused.</summary>
sealed class EffectThrottle
{
    private const double LeastInterval = 0.05;
    private const int MostEffects = 12,
        MostBattleEffects = 16,
        MostOfOneClip = 4;

    private readonly List<(SoundClip Clip, bool IsBattle, double End)> playing = [];
    private readonly Dictionary<SoundClip, double> lastPlay = [];

    /// <summary>Whether a clip may play now. If so it counts as played.</summary>
    public bool Admits(SoundClip clip, bool isBattle)
    {
        playing.RemoveAll(static play => play.End <= Time.RealNow);
        var (onChannel, ofClip) = (0, 0);
        foreach (var play in playing)
        {
            if (play.IsBattle == isBattle)
                onChannel++;
            if (play.Clip == clip)
                ofClip++;
        }
        if (
            onChannel >= (isBattle ? MostBattleEffects : MostEffects)
            || ofClip >= MostOfOneClip
            || !AdmitsImportant(clip)
        )
            return false;
        playing.Add((clip, isBattle, Time.RealNow + clip.Length));
        return true;
    }

    /// <summary>Important sounds are refused only right after themselves.</summary>
    public bool AdmitsImportant(SoundClip clip)
    {
        if (lastPlay.TryGetValue(clip, out var last) && Time.RealNow - last < LeastInterval)
            return false;
        lastPlay[clip] = Time.RealNow;
        return true;
    }
}
