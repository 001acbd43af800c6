namespace ContentBuilder.Sounds;

/// <summary>Random numbers from a fixed seed, so that every build makes the same sounds.</summary>
internal sealed class SeededRandom(uint seed)
{
    private uint state = seed * 2654435769 | 1;

    public SeededRandom(string name, int take = 0)
        : this(name.Aggregate(2166136261u + (uint)take * 97, (hash, c) => (hash ^ c) * 16777619)) { }

    /// <summary>From -1 to 1.</summary>
    public float Next()
    {
        state ^= state << 13;
        state ^= state >> 17;
        state ^= state << 5;
        return (int)state * (1f / 2147483648f);
    }

    public SeededRandom Split() => new((uint)(int)(Next() * 2147483520f));
}
