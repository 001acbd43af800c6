namespace Engine;

/// <summary>The running game's sound.</summary>
public static class Sound
{
    /// <summary>The sample rate of <see cref="Mix"/>.</summary>
    public const int Rate = SoundBlock.Rate;

    /// <summary>A sound by its path in <c>content/sounds</c>, such as "SFX/Reward".</summary>
    public static SoundClip? Get(string path) => App.Current.Shared<SoundCache>().Get(path);

    /// <summary>Pauses all sounds.</summary>
    public static bool Paused
    {
        get => Mixer.Paused;
        set => Mixer.Paused = value;
    }

    /// <summary>Sets the volume factor of all sources in a group; the default is 1.</summary>
    public static void GroupVolume(string group, float volume) => Mixer.GroupVolume(group, volume);

    /// <summary>
    /// Fills the buffer with the next interleaved stereo samples. A host with a sound device calls it every frame.
    /// </summary>
    public static void Mix(Span<float> stereo) => Mixer.Mix(stereo);

    internal static Mixer Mixer => App.Current.Shared<Mixer>();
}
