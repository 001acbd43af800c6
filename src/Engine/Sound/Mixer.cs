/*
 * Owns a fixed pool of voices and mixes them into the host's stereo buffer. Play claims a voice,
 * ending the least important one first if too many are playing. Mix clears the buffer, has the
 * busy voices mix into it chunk by chunk and then runs the limiter. While nobody calls Mix,
 * PassTime moves the voices on by the clock.
 */
namespace Engine;

/// <summary>Mixes the voices of one game.</summary>
internal sealed class Mixer
{
    /// <summary>
    /// More sounds than this cannot be told apart. Sounds that are fading out do not count.
    /// </summary>
    private const int MaxVoices = 32;
    private const int FadingVoices = 16;

    /// <summary>
    /// If the host has not pulled samples for this long, the sound device is gone; shorter gaps are slow frames.
    /// </summary>
    private const float DeviceTimeoutSeconds = 1;

    /// <summary>
    /// With 48 voices, 16 can fade out while 32 others play.
    /// </summary>
    private readonly Voice[] voices = [.. Enumerable.Range(0, MaxVoices + FadingVoices).Select(_ => new Voice())];
    private readonly Dictionary<string, float> groups = [];
    private readonly Limiter limiter = new();
    private readonly float[] samples = new float[Voice.MaxSamples];
    private readonly float[] output = new float[Voice.ChunkFrames];
    private long started;
    private bool isHidden;
    private float master = 1;
    /// <summary>
    /// Starts at the timeout, so voices run by the clock until the host first calls Mix.
    /// </summary>
    private float secondsSinceMix = DeviceTimeoutSeconds;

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
        Voice? leastImportant = null;
        Voice? free = null;
        // Finds the voice to end and the voice to use in one pass. The highest priority number
        // ends first, then the oldest: of voices 5 and 9 with equal priority, -5 is greater than
        // -9, so 5 ends. If no voice is free, the oldest fading one is reused.
        foreach (var voice in voices)
        {
            if (voice.IsPlaying)
            {
                playing++;
                if (
                    leastImportant == null
                    || (voice.Source!.Priority, -voice.Number).CompareTo(
                        (leastImportant.Source!.Priority, -leastImportant.Number)
                    ) > 0
                )
                    leastImportant = voice;
            }
            else if (free == null || !free.IsFree && (voice.IsFree || voice.Number < free.Number))
                free = voice;
        }
        if (playing >= MaxVoices)
        {
            // The new sound is dropped only if all playing ones matter more; at equal priority it
            // replaces the oldest.
            if (leastImportant!.Source!.Priority < source.Priority)
                return;
            leastImportant.End();
        }
        // At most 32 of the 48 voices are playing, so the loop has found one.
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
        secondsSinceMix = 0;
        stereo.Clear();
        for (var rest = stereo; !rest.IsEmpty; )
        {
            // A frame is two floats, hence twice ChunkFrames.
            var part = rest[..Math.Min(rest.Length, 2 * Voice.ChunkFrames)];
            MixPart(part);
            rest = rest[part.Length..];
        }
        limiter.Run(stereo);
    }

    private void MixPart(Span<float> part)
    {
        var target = Paused || isHidden ? 0 : 1;
        if (target == 0 && master == 0)
            return;
        foreach (var voice in voices)
            if (!voice.IsFree)
                voice.Mix(part, groups.GetValueOrDefault(voice.Source!.Group, 1), samples, output);
        // Ramps the volume over this part, since a sudden jump would click. When pausing, the
        // sample halfway through gets a factor of 0.5.
        if (target != master)
        {
            for (var i = 0; i < part.Length; i++)
                part[i] *= master + (target - master) * i / part.Length;
        }
        master = target;
    }

    /// <summary>Without a sound device nothing pulls samples, but sounds must still end on time.</summary>
    private void PassTime()
    {
        secondsSinceMix += Time.RealDelta;
        if (secondsSinceMix < DeviceTimeoutSeconds || Paused)
            return;
        foreach (var voice in voices)
            if (!voice.IsFree)
                voice.Skip(Time.RealDelta);
    }
}
