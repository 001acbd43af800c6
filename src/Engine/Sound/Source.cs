namespace Engine;

/// <summary>Plays sounds: one clip of its own, and any number once. What it plays ends when it is switched off.</summary>
public sealed class Source : Component
{
    private SoundClip? clip;

    /// <summary>What <see cref="Play"/> plays. Another one ends the old one.</summary>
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

    /// <summary>Speed and height, from 0.1 to 4.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>Silent, but time goes on.</summary>
    public bool Mute { get; set; }

    /// <summary>Whether its own clip starts again at its end.</summary>
    public bool Loop { get; set; }

    /// <summary>0 is the most important: with too many sounds at once, the highest numbers end first.</summary>
    public int Priority { get; set; } = 128;

    /// <summary>Whose volume counts too, see <see cref="Sound.GroupVolume"/>.</summary>
    public string Group { get; set; } = "";

    public bool IsPlaying => Sound.Mixer.IsPlaying(this);

    /// <summary>Plays its clip from the start.</summary>
    public void Play()
    {
        Sound.Mixer.Stop(this, onlyMain: true);
        if (IsLive && clip != null)
            Sound.Mixer.Play(this, clip, 1, isMain: true);
    }

    /// <summary>Plays a clip over whatever sounds already.</summary>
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
