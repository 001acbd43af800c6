namespace ContentBuilder.Sounds;

/// <summary>How loud something seems, in dB: the ear hardly counts the bass and hears the upper middle best.</summary>
internal static class Loudness
{
    private const int Step = ISource.Rate / 20;

    /// <summary>The loudest 0.15 seconds, as long as the ear adds up: right for a single sound.</summary>
    public static float Peak(params ReadOnlySpan<float[]> channels) =>
        Levels.Decibels(Math.Sqrt(Windows(3, channels).Max())) - 0.7f;

    /// <summary>The average without the quiet places: right for music.</summary>
    public static float Whole(params ReadOnlySpan<float[]> channels)
    {
        var windows = Windows(8, channels);
        var loud = windows.Where(w => w > windows.Average() * 0.1).ToArray();
        return Levels.Decibels(Math.Sqrt(loud.Length == 0 ? 0 : loud.Average())) - 0.7f;
    }

    private static double[] Windows(int length, ReadOnlySpan<float[]> channels)
    {
        var steps = new double[channels[0].Length / Step + length];
        foreach (var channel in channels)
        {
            // the usual weighting for 48 kHz: a high shelf, then a high-pass
            var shelf = new Biquad(
                1.53512485958697,
                -2.69169618940638,
                1.19839281085285,
                -1.69065929318241,
                0.73248077421585
            );
            var pass = new Biquad(1, -2, 1, -1.99004745483398, 0.99007225036621);
            for (var start = 0; start < channel.Length; start += Step)
            {
                var sum = 0.0;
                foreach (var sample in channel.AsSpan(start, Math.Min(Step, channel.Length - start)))
                {
                    var heard = pass.Next(shelf.Next(sample));
                    sum += heard * heard;
                }
                steps[start / Step] += sum / (Step * length);
            }
        }
        return [.. Enumerable.Range(0, steps.Length - length + 1).Select(i => steps[i..(i + length)].Sum())];
    }

    private struct Biquad(double b0, double b1, double b2, double a1, double a2)
    {
        private double s1;
        private double s2;

        public double Next(double x)
        {
            var y = b0 * x + s1;
            s1 = b1 * x - a1 * y + s2;
            s2 = b2 * x - a2 * y;
            return y;
        }
    }
}
