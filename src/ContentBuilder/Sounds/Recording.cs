namespace ContentBuilder.Sounds;

/// <summary>A finished sound: the two channels of a tune, or the takes of an effect.</summary>
internal sealed record Recording(bool IsStereo, float[][] Parts)
{
    private const float Ceiling = 0.85f;

    /// <summary>
    /// Brings the parts to the wanted loudness together, so that their differences stay; never up to clipping.
    /// </summary>
    public static void Balance(float wanted, float heard, float[][] parts)
    {
        var gain = Levels.Factor(wanted - heard);
        gain = MathF.Min(gain, Ceiling / MathF.Max(1e-6f, parts.Max(part => part.Max(MathF.Abs))));
        foreach (var part in parts)
        foreach (ref var sample in part.AsSpan())
            sample *= gain;
    }

    /// <summary>
    /// A loop's effects as they sound when it has been running for a while: its end already rings in its start.
    /// </summary>
    public static float[] Steady(float[] ring, Func<float[], float[]> effects)
    {
        var second = effects([.. ring, .. ring])[ring.Length..];
        TakeOutOffset(second);
        return second;
    }

    /// <summary>Trims the inaudible tail from all channels alike, and removes the DC offset.</summary>
    public static float[][] Trim(params float[][] channels)
    {
        foreach (var samples in channels)
        {
            var slow = 0f;
            foreach (ref var sample in samples.AsSpan())
            {
                slow += (sample - slow) * 0.0026f; // below 20 Hz
                sample -= slow;
            }
        }
        var least = channels.Max(samples => samples.Max(MathF.Abs)) * 0.004f;
        var end = channels.Max(samples => Array.FindLastIndex(samples, sample => MathF.Abs(sample) > least) + 1);
        var cut = channels.Select(samples => samples[..Math.Min(samples.Length, end + ISource.Rate / 100)]).ToArray();
        foreach (var samples in cut)
            Levels.SoftEnds(samples, 0, 0.06f);
        return cut;
    }

    public static void TakeOutOffset(float[] samples)
    {
        var offset = samples.Average();
        foreach (ref var sample in samples.AsSpan())
            sample -= offset;
    }
}
