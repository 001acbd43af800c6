namespace Engine;

/// <summary>The running game's sound.</summary>
public static class Sound
{
    /// <summary>Frames a second of what <see cref="Mix"/> makes.</summary>
    public const int Rate = SoundBlock.Rate;

    /// <summary>A sound by its path in <c>content/sounds</c>, such as "SFX/Reward"; a leading "Sound/" is allowed.</summary>
    public static SoundClip? Get(string path) => App.Current.Shared<SoundShelf>().Get(path);

    /// <summary>Holds every sound where it is.</summary>
    public static bool Paused
    {
        get => Mixer.Paused;
        set => Mixer.Paused = value;
    }

    /// <summary>Turns all sources of a group up or down; 1 unless set.</summary>
    public static void GroupVolume(string group, float volume) => Mixer.GroupVolume(group, volume);

    /// <summary>The next stretch of sound, left and right by turns. A host with a sound device calls it in every frame.</summary>
    public static void Mix(Span<float> stereo) => Mixer.Mix(stereo);

    internal static Mixer Mixer => App.Current.Shared<Mixer>();
}
