namespace Game;

/// <summary>
/// Knuth's subtractive generator. It is written out here because saved games count on its sequences: no platform's own
/// generator promises to stay the same.
/// </summary>
public sealed class SubtractiveGenerator
{
    private const int Big = int.MaxValue,
        SeedBase = 161803398,
        Length = 55;

    private readonly int[] state = new int[Length + 1]; // places 1 to 55
    private int next,
        other = 21;

    public SubtractiveGenerator(int seed)
    {
        int last = SeedBase - (seed == int.MinValue ? Big : Math.Abs(seed));
        int value = 1;
        state[Length] = last;
        for (int i = 1; i < Length; i++)
        {
            int place = 21 * i % Length;
            state[place] = value;
            value = Wrap(last - value);
            last = state[place];
        }
        for (int round = 0; round < 4; round++)
        {
            for (int i = 1; i <= Length; i++)
            {
                state[i] = Wrap(unchecked(state[i] - state[1 + ((i + 30) % Length)]));
            }
        }
    }

    /// <summary>From 0 up to, but not including, 1.</summary>
    public double Next()
    {
        next = (next % Length) + 1;
        other = (other % Length) + 1;
        int value = unchecked(state[next] - state[other]);
        if (value == Big)
        {
            value--;
        }
        return (state[next] = Wrap(value)) * (1.0 / Big);
    }

    private static int Wrap(int value) => value < 0 ? value + Big : value;
}
