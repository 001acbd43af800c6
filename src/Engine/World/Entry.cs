namespace Engine;

/// <summary>An animation that plays on a skeleton.</summary>
public sealed class Entry
{
    private readonly SkeletonMotion motion;

    internal Entry(string name, SkeletonMotion motion, bool loop, float mix)
    {
        (Name, this.motion, Loop, Mix) = (name, motion, loop, mix);
        End = motion.Seconds;
    }

    public string Name { get; }

    /// <summary>How far it has played; negative speeds count it down.</summary>
    public float Time { get; set; }
    public float Speed { get; set; } = 1;

    /// <summary>The section that is played, in seconds of the animation.</summary>
    public float Start { get; set; }
    public float End { get; set; }

    /// <summary>How long it takes to blend from what played before.</summary>
    public float Mix { get; set; }

    /// <summary>Otherwise it stays as it ends.</summary>
    public bool Loop { get; set; }

    /// <summary>What it blends from, until it has.</summary>
    internal Entry? Before { get; set; }

    /// <summary>Played time in either direction.</summary>
    internal float Age { get; private set; }

    internal bool HasRunOnce => Speed < 0 ? Time <= 0 : Time >= End - Start;

    internal void Advance(float seconds)
    {
        Time += seconds * Speed;
        Age += MathF.Abs(seconds * Speed);
        if (Age >= Mix) Before = null;
    }

    internal void Pose(Span<Pose> into)
    {
        Before?.Pose(into);
        motion.At(Shown, into, Before == null ? 1 : Age / Mix);
    }

    private float Shown
    {
        get
        {
            var length = End - Start;
            if (!Loop || length <= 0) return Start + Math.Clamp(Time, 0, Math.Max(0, length));
            return Start + Time - MathF.Floor(Time / length) * length;
        }
    }
}
