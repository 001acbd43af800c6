using Engine;

namespace Game;

/// <summary>
/// One piece of music at a time, which fades out before the next begins. While it is not heard it plays on in silence.
/// </summary>
internal sealed class MusicTrack
{
    private const float FadeOutPerSecond = 1;
    private const float FadeInPerSecond = 2;

    private readonly Source source;
    private SoundClip? next;

    /// <summary>The share of the volume that a fade has left: 0 to 1.</summary>
    private float fade;

    public MusicTrack(Source source)
    {
        this.source = source;
        source.Loop = true;
    }

    public bool IsSilent => fade == 0;

    public float Volume
    {
        get;
        set
        {
            field = value;
            source.Volume = fade * value;
        }
    }

    /// <summary>Fades to other music. The same goes on, also when it had begun to fade.</summary>
    public void Play(SoundClip? clip)
    {
        next = clip == source.Clip ? null : clip;
        next?.Prepare();
    }

    /// <summary>Begins without a fade.</summary>
    public void Start(SoundClip? clip)
    {
        next = null;
        fade = 1;
        source.Clip = clip;
        source.Volume = Volume;
        source.Play();
    }

    /// <summary>Called every frame.</summary>
    public void Fade(bool isHeard, float seconds)
    {
        if (isHeard && IsSilent && next != null)
        {
            if (next.IsLoaded)
                Start(next);
            else
                next.Prepare();
            return;
        }
        var speed = isHeard && next == null ? FadeInPerSecond : -FadeOutPerSecond;
        fade = Math.Clamp(fade + speed * seconds, 0, 1);
        source.Volume = fade * Volume;
    }
}
