/*
 * Plays one take of a clip for a source by adding it to a stereo buffer. Start binds the voice and
 * picks the take; each Mix or Skip then moves the position on. The voice is released by Free,
 * either when a take that doesn't loop has run out or on the first Mix or Skip after End. Free
 * clears Source, so Start has to come before the next Mix.
 */
namespace Engine;

/// <summary>One playing sound.</summary>
internal sealed class Voice
{
    /// <summary>The number of frames mixed at a time. Volume changes are ramped over one chunk.</summary>
    public const int ChunkFrames = 1024;
    private const float MinPitch = 0.1f;
    private const float MaxPitch = 4;

    private SoundClip clip = null!;
    private Take take;
    /// <summary>
    /// The position in frames of the take. It gets a fraction when the pitch isn't a whole number.
    /// </summary>
    private double at;
    private float volume;
    private float gain;

    public Source? Source { get; private set; }

    /// <summary>True for the source's main clip, false for a one-shot.</summary>
    public bool IsMain { get; private set; }

    /// <summary>Whether it was stopped and fades out over the next chunk.</summary>
    public bool IsEnding { get; private set; }
    public long Number { get; private set; }

    public bool IsFree => Source == null;
    public bool IsPlaying => Source != null && !IsEnding;

    public void Start(Source source, SoundClip clip, float volume, bool isMain, long number)
    {
        Source = source;
        this.clip = clip;
        this.volume = volume;
        IsMain = isMain;
        Number = number;
        take = clip.Next();
        at = 0;
        // Negative means not mixed yet: the first Mix then uses its target gain at once instead of
        // ramping up to it.
        gain = -1;
        IsEnding = false;
    }

    public void End() => IsEnding = true;

    /// <summary>Advances the position without mixing.</summary>
    public void Skip(float seconds)
    {
        if (IsEnding)
            Free();
        else
            Advance(seconds * SoundBlock.Rate * Step);
    }

    public void Mix(Span<float> stereo, float groupVolume, Span<float> samples, Span<float> output)
    {
        var frames = stereo.Length / 2;
        // A stopped or muted voice aims at 0, so it fades over this chunk instead of breaking off
        // with a click.
        var targetGain = IsEnding || Source!.Mute ? 0 : Math.Max(0, Source.Volume) * volume * groupVolume;
        if (gain < 0)
            gain = targetGain;
        // A chunk that is silent from start to end isn't rendered, but the position still advances
        // below.
        if (targetGain > 0 || gain > 0)
        {
            var gainStep = (targetGain - gain) / frames;
            for (var side = 0; side < 2; side++)
            {
                // A mono take is rendered for side 0 only; side 1 reuses what is still in output.
                if (side < take.Channels)
                    Render(side, samples, output[..frames]);
                var now = gain;
                for (var i = 0; i < frames; i++)
                {
                    stereo[2 * i + side] += output[i] * now;
                    now += gainStep;
                }
            }
        }
        gain = targetGain;
        if (IsEnding)
            Free();
        else
            Advance(frames * Step);
    }

    private double Step => Math.Clamp(Source!.Pitch, MinPitch, MaxPitch);
    private bool Loops => IsMain && Source!.Loop;

    private void Render(int channel, Span<float> samples, Span<float> output)
    {
        var whole = (int)at;
        if (Step == 1 && at == whole)
        {
            take.Read(channel, whole, output, Loops);
            return;
        }
        // The last output frame lies Step * (Length - 1) after the first, and the filter needs
        // Taps samples there. For 1024 frames at pitch 2 from position 10.5 that is 2046 + Taps.
        samples = samples[..((int)(at - whole + Step * (output.Length - 1)) + Resampler.Taps)];
        take.Read(channel, whole - Resampler.Before, samples, Loops);
        Resampler.Run(samples, at - whole, Step, output);
    }

    public static int MaxSamples => (int)(ChunkFrames * MaxPitch) + Resampler.Taps;

    private void Advance(double frames)
    {
        at += frames;
        if (at < take.Frames)
            return;
        // The remainder keeps the overshoot, so a loop stays in time: 1003.5 in a take of 1000
        // frames goes on at 3.5.
        if (Loops)
            at %= take.Frames;
        else
            Free();
    }

    private void Free()
    {
        clip.OnPlayed();
        Source = null;
        take = default;
    }
}
