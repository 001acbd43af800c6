namespace Engine;

/// <summary>The voices of one game.</summary>
internal sealed class Mixer
{
    /// <summary>More than this cannot be told apart; a few further places are for those that fade.</summary>
    private const int Most = 32,
        Fading = 16;

    /// <summary>A host that has not pulled for so long, in seconds, has lost its sound device; shorter gaps are slow frames.</summary>
    private const float Patience = 1;

    private readonly Voice[] voices = [.. Enumerable.Range(0, Most + Fading).Select(_ => new Voice())];
    private readonly Dictionary<string, float> groups = [];
    private readonly Limiter limiter = new();
    private readonly float[] samples = new float[Voice.MostSamples],
        heard = new float[Voice.Stretch];
    private long started;
    private bool isHidden;
    private float master = 1,
        unheard = Patience;

    public Mixer()
    {
        App.Current.On(Phase.Timers, PassTime);
        App.Current.Paused.Add(on => isHidden = on);
    }

    public bool Paused { get; set; }

    public void GroupVolume(string group, float volume) => groups[group] = Math.Max(0, volume);

    public void Play(Source source, SoundClip clip, float volume, bool isMain)
    {
        var playing = 0;
        Voice? least = null,
            free = null;
        foreach (var voice in voices)
        {
            if (voice.IsPlaying)
            {
                playing++;
                if (
                    least == null
                    || (voice.Source!.Priority, -voice.Number).CompareTo((least.Source!.Priority, -least.Number)) > 0
                )
                    least = voice;
            }
            else if (free == null || !free.IsFree && (voice.IsFree || voice.Number < free.Number))
                free = voice;
        }
        if (playing >= Most)
        {
            if (least!.Source!.Priority < source.Priority)
                return;
            least.End();
        }
        free!.Start(source, clip, volume, isMain, ++started);
    }

    public bool IsPlaying(Source source)
    {
        foreach (var voice in voices)
            if (voice.IsPlaying && voice.Source == source)
                return true;
        return false;
    }

    public void Stop(Source source, bool onlyMain)
    {
        foreach (var voice in voices)
            if (voice.Source == source && (voice.IsMain || !onlyMain))
                voice.End();
    }

    public void Mix(Span<float> stereo)
    {
        unheard = 0;
        stereo.Clear();
        for (var rest = stereo; !rest.IsEmpty; )
        {
            var part = rest[..Math.Min(rest.Length, 2 * Voice.Stretch)];
            MixPart(part);
            rest = rest[part.Length..];
        }
        limiter.Run(stereo);
    }

    private void MixPart(Span<float> part)
    {
        var aim = Paused || isHidden ? 0 : 1;
        if (aim == 0 && master == 0)
            return;
        foreach (var voice in voices)
            if (!voice.IsFree)
                voice.Mix(part, groups.GetValueOrDefault(voice.Source!.Group, 1), samples, heard);
        if (aim != master)
        {
            for (var i = 0; i < part.Length; i++)
                part[i] *= master + (aim - master) * i / part.Length;
        }
        master = aim;
    }

    /// <summary>Without a sound device nobody pulls, but sounds end in time all the same.</summary>
    private void PassTime()
    {
        unheard += Time.RealDelta;
        if (unheard < Patience || Paused)
            return;
        foreach (var voice in voices)
            if (!voice.IsFree)
                voice.Skip(Time.RealDelta);
    }
}
