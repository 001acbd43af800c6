/*
 * Computes a reverb tail one sample at a time. Next removes the lows, smears the input through
 * four short delays, reads the eight long ones, mixes them and feeds the result back. The delays,
 * dark and rumble carry state between calls, so an instance serves one signal, in order.
 */
namespace ContentBuilder.Sounds;

/// <summary>Reverb: eight delay lines that feed each other, darker with every turn, heard from two sides.</summary>
internal sealed class Reverb
{
    private const float Damping = 0.35f;

    private static readonly int[] Lengths = [1433, 1601, 1867, 2053, 2251, 2399, 2617, 2797];
    private static readonly int[] Spread = [142, 379, 107, 277];

    private readonly Delay[] lines = [.. Lengths.Select(n => new Delay(n))];
    private readonly Delay[] smear = [.. Spread.Select(n => new Delay(n))];
    private readonly float[] keep;
    private readonly float[] dark = new float[8];
    private readonly float seconds;
    private float rumble;

    public Reverb(float seconds)
    {
        this.seconds = seconds;
        // The power lets a line of n samples fade to a thousandth in the given seconds; the root
        // of 1/8 offsets the growth from mixing eight lines below.
        keep = [.. Lengths.Select(n => MathF.Pow(0.001f, n / (seconds * ISource.Rate)) * MathF.Sqrt(0.125f))];
    }

    /// <summary>Primes the reverb with the end of a loop, which still rings when the loop starts again.</summary>
    public void Enter(ReadOnlySpan<float> loop)
    {
        // Counts down so that the last sample fed is the loop's last: six steps over four samples
        // feed 3, 4, 1, 2, 3, 4. The loop must not be empty.
        for (var left = (int)(1.5f * seconds * ISource.Rate); left > 0; left--)
            Next(loop[^((left - 1) % loop.Length + 1)]);
    }

    public (float Left, float Right) Next(float dry)
    {
        rumble += (dry - rumble) * 0.02f; // low notes would only blur
        var wet = dry - rumble;
        foreach (var line in smear)
        {
            var old = line.Old;
            var into = wet + 0.6f * old;
            line.Put(into);
            wet = old - 0.6f * into;
        }
        Span<float> v = stackalloc float[8];
        for (var i = 0; i < 8; i++)
            v[i] = dark[i] += (lines[i].Old - dark[i]) * (1 - Damping);
        // Taken before the mixing below overwrites v.
        var heard = (v[0] - v[2] + v[4] - v[6], v[1] - v[3] + v[5] - v[7]);
        // Three rounds of sums and differences, at distances 1, 2 and 4, bring every line into
        // every other.
        for (var half = 1; half < 8; half *= 2)
        for (var i = 0; i < 8; i++)
            if ((i & half) == 0)
                (v[i], v[i + half]) = (v[i] + v[i + half], v[i] - v[i + half]);
        for (var i = 0; i < 8; i++)
            lines[i].Put(wet * 0.35f + v[i] * keep[i]);
        return heard;
    }

    private sealed class Delay(int length)
    {
        private readonly float[] ring = new float[length];
        private int at;

        /// <summary>
        /// The value put in a full ring length ago; read it before Put overwrites it.
        /// </summary>
        public float Old => ring[at];

        public void Put(float value)
        {
            ring[at] = value;
            if (++at == ring.Length)
                at = 0;
        }
    }
}
