namespace Engine;

/// <summary>
/// An animation playing on a skeleton. Entries are pooled: do not keep one after another animation has replaced it.
/// </summary>
public sealed class Entry
{
    private SkeletonMotion motion = null!;

    internal Entry() { }

    public string Name { get; private set; } = "";

    /// <summary>
    /// The playback position in seconds, over all rounds of a loop, which may run for days. It decreases at negative
    /// speeds.
    /// </summary>
    public double Time { get; set; }
    public float Speed { get; set; } = 1;

    /// <summary>The start of the played section, in seconds of the animation.</summary>
    public float Start { get; set; }
    public float End { get; set; }

    /// <summary>The seconds of the crossfade from the previous animation.</summary>
    public float Mix { get; set; }

    /// <summary>Whether it loops; if not, it holds the last pose.</summary>
    public bool Loop { get; set; }

    /// <summary>The entry that it fades from; null once the crossfade is over.</summary>
    internal Entry? Before { get; set; }

    /// <summary>The total seconds played, in either direction.</summary>
    internal double Age { get; private set; }

    internal bool HasRunOnce => Speed < 0 ? Time <= 0 : Time >= End - Start;

    internal Entry Begin(string name, SkeletonMotion motion, bool loop, float mix)
    {
        Name = name;
        this.motion = motion;
        Loop = loop;
        Mix = mix;
        Before = null;
        Time = 0;
        Speed = 1;
        Start = 0;
        End = motion.Seconds;
        Age = 0;
        return this;
    }

    /// <summary>
    /// Advances the time. Returns the previous entry once the crossfade is over, so that it can be reused.
    /// </summary>
    internal Entry? Advance(float seconds)
    {
        Time += seconds * Speed;
        Age += MathF.Abs(seconds * Speed);
        if (Age < Mix)
            return null;
        var over = Before;
        Before = null;
        return over;
    }

    internal void Pose(Span<Pose> into)
    {
        Before?.Pose(into);
        motion.At(Shown, into, Before == null ? 1 : (float)(Age / Mix));
    }

    private float Shown
    {
        get
        {
            var length = End - Start;
            if (!Loop || length <= 0)
                return Start + (float)Math.Clamp(Time, 0, Math.Max(0, length));
            return Start + (float)(Time - Math.Floor(Time / length) * length);
        }
    }
}
