namespace Engine;

/// <summary>One sound that sounds.</summary>
internal sealed class Voice
{
    /// <summary>How many frames are mixed at a time; volumes glide over such a stretch.</summary>
    public const int Stretch = 1024;
    private const float Lowest = 0.1f,
        Highest = 4;

    private SoundClip clip = null!;
    private Take take;
    private double at;
    private float volume,
        loudness;

    public Source? Source { get; private set; }

    /// <summary>The source's own clip, not a one-shot.</summary>
    public bool IsMain { get; private set; }

    /// <summary>Silenced, and gone after one last stretch that fades.</summary>
    public bool IsEnding { get; private set; }
    public long Number { get; private set; }

    public bool IsFree => Source == null;
    public bool IsPlaying => Source != null && !IsEnding;

    public void Start(Source source, SoundClip clip, float volume, bool isMain, long number)
    {
        (Source, this.clip, this.volume, IsMain, Number) = (source, clip, volume, isMain, number);
        (take, at, loudness, IsEnding) = (clip.Next(), 0, -1, false);
    }

    public void End() => IsEnding = true;

    /// <summary>Time passes, but nobody listens.</summary>
    public void Skip(float seconds)
    {
        if (IsEnding)
            Free();
        else
            Advance(seconds * SoundBlock.Rate * Step);
    }

    public void Mix(Span<float> stereo, float groupVolume, Span<float> samples, Span<float> heard)
    {
        var frames = stereo.Length / 2;
        var aim = IsEnding || Source!.Mute ? 0 : Math.Max(0, Source.Volume) * volume * groupVolume;
        if (loudness < 0)
            loudness = aim;
        if (aim > 0 || loudness > 0)
        {
            var glide = (aim - loudness) / frames;
            for (var side = 0; side < 2; side++)
            {
                if (side < take.Channels)
                    Render(side, samples, heard[..frames]);
                var now = loudness;
                for (var i = 0; i < frames; i++)
                {
                    stereo[2 * i + side] += heard[i] * now;
                    now += glide;
                }
            }
        }
        loudness = aim;
        if (IsEnding)
            Free();
        else
            Advance(frames * Step);
    }

    private double Step => Math.Clamp(Source!.Pitch, Lowest, Highest);
    private bool Loops => IsMain && Source!.Loop;

    private void Render(int channel, Span<float> samples, Span<float> heard)
    {
        var whole = (int)at;
        if (Step == 1 && at == whole)
        {
            take.Read(channel, whole, heard, Loops);
            return;
        }
        samples = samples[..((int)(at - whole + Step * (heard.Length - 1)) + Resampler.Taps)];
        take.Read(channel, whole - Resampler.Before, samples, Loops);
        Resampler.Run(samples, at - whole, Step, heard);
    }

    public static int MostSamples => (int)(Stretch * Highest) + Resampler.Taps;

    private void Advance(double frames)
    {
        at += frames;
        if (at < take.Frames)
            return;
        if (Loops)
            at %= take.Frames;
        else
            Free();
    }

    private void Free()
    {
        clip.Played();
        (Source, take) = (null, default);
    }
}
