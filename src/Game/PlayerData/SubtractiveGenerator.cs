namespace Game;

/// <summary>
/// Knuth's subtractive generator. It is implemented here because saved games depend on its sequences, and no platform's
/// generator promises to stay the same.
/// </summary>
public sealed class SubtractiveGenerator
{
    private const int Big = int.MaxValue;
    private const int SeedBase = 161803398;
    private const int Length = 55;

    private readonly int[] state = new int[Length + 1]; // places 1 to 55
    private int next;
    private int other = 21;

    public SubtractiveGenerator(int seed)
    {
        var last = SeedBase - (seed == int.MinValue ? Big : Math.Abs(seed));
        var value = 1;
        state[Length] = last;
        for (var i = 1; i < Length; i++)
        {
            var place = 21 * i % Length;
            state[place] = value;
            value = Wrap(last - value);
            last = state[place];
        }
        for (var round = 0; round < 4; round++)
        {
            for (var i = 1; i <= Length; i++)
                state[i] = Wrap(unchecked(state[i] - state[1 + (i + 30) % Length]));
        }
    }

    /// <summary>A random number from 0 (inclusive) to 1 (exclusive).</summary>
    public double Next()
    {
        next = next % Length + 1;
        other = other % Length + 1;
        var value = unchecked(state[next] - state[other]);
        if (value == Big)
            value--;
        return (state[next] = Wrap(value)) * (1.0 / Big);
    }

    private static int Wrap(int value) => value < 0 ? value + Big : value;
}
