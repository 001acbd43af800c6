namespace Engine;

/// <summary>An animation that plays on a skeleton. Once another one has taken over, its entry may serve again.</summary>
public sealed class Entry
{
    private SkeletonMotion motion = null!;

    internal Entry() { }

    public string Name { get; private set; } = "";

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

    internal Entry Begin(string name, SkeletonMotion motion, bool loop, float mix)
    {
        (Name, this.motion, Loop, Mix, Before) = (name, motion, loop, mix, null);
        (Time, Speed, Start, End, Age) = (0, 1, 0, motion.Seconds, 0);
        return this;
    }

    /// <summary>Gives back what it has fully taken over from.</summary>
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
        motion.At(Shown, into, Before == null ? 1 : Age / Mix);
    }

    private float Shown
    {
        get
        {
            var length = End - Start;
            if (!Loop || length <= 0)
                return Start + Math.Clamp(Time, 0, Math.Max(0, length));
            return Start + Time - MathF.Floor(Time / length) * length;
        }
    }
}
