namespace Engine;

/// <summary>Plays one main clip and any number of one-shots. Disabling it stops them all.</summary>
public sealed class Source : Component
{
    private SoundClip? clip;

    /// <summary>The main clip. Changing it stops the old one.</summary>
    public SoundClip? Clip
    {
        get => clip;
        set
        {
            if (clip == value)
                return;
            clip = value;
            Sound.Mixer.Stop(this, onlyMain: true);
        }
    }

    public float Volume { get; set; } = 1;

    /// <summary>The playback speed, from 0.1 to 4.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>Silences the source without pausing it.</summary>
    public bool Mute { get; set; }

    /// <summary>Whether the main clip loops.</summary>
    public bool Loop { get; set; }

    /// <summary>0 is the most important: with too many sounds at once, the highest numbers end first.</summary>
    public int Priority { get; set; } = 128;

    /// <summary>The volume group; see <see cref="Sound.GroupVolume"/>.</summary>
    public string Group { get; set; } = "";

    public bool IsPlaying => Sound.Mixer.IsPlaying(this);

    /// <summary>Plays its clip from the start.</summary>
    public void Play()
    {
        Sound.Mixer.Stop(this, onlyMain: true);
        if (IsLive && clip != null)
            Sound.Mixer.Play(this, clip, 1, isMain: true);
    }

    /// <summary>Plays a one-shot on top of what is already playing.</summary>
    public void PlayOnce(SoundClip clip, float volume = 1)
    {
        if (IsLive && clip != null)
            Sound.Mixer.Play(this, clip, volume, isMain: false);
    }

    public void Stop() => Sound.Mixer.Stop(this, onlyMain: false);

    public override void OnDisable()
    {
        base.OnDisable();
        Stop();
    }
}
