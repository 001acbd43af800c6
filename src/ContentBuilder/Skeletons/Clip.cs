namespace ContentBuilder;

/// <summary>An animation of a rig: for each part a line such as <c>"turn 0:-10 50:10 100:-10, y ~3"</c>.</summary>
internal sealed class Clip
{
    private Dictionary<string, PartMotion> parts = [];

    public float Seconds { get; private set; } = 1;

    /// <summary>Whether the animation loops seamlessly.</summary>
    public bool IsCycle { get; private set; }

    /// <summary>Whether the figure is kept from sinking below the ground.</summary>
    public bool IsHeld { get; private set; }

    public void Add(JsonSource notes)
    {
        Seconds = notes.Number("seconds", Seconds);
        IsCycle = notes.Flag("cycle", IsCycle);
        IsHeld = notes.Flag("held", IsHeld);
        foreach (var (name, motion) in notes.Each())
        {
            if (name is not ("seconds" or "cycle" or "held" or "like"))
                parts[name] = PartMotion.Read(motion, parts);
        }
    }

    public Clip Copy()
    {
        var copy = (Clip)MemberwiseClone();
        copy.parts = new(parts);
        return copy;
    }

    /// <summary>
    /// How a part stands at a share of the time; the first of its names that this animation knows counts.
    /// </summary>
    public Stance At(float time, ReadOnlySpan<string> names, Stance usual)
    {
        foreach (var name in names)
        {
            if (parts.TryGetValue(name, out var motion))
                return motion.At(time, usual, IsCycle);
        }
        return usual;
    }
}
