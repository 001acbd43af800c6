/*
 * Converts between decibels and factors, where 20 dB is ten times and 6 dB about twice, and fades
 * buffers in place.
 */
namespace ContentBuilder.Sounds;

internal static class Levels
{
    public static float Factor(float decibels) => MathF.Pow(10, decibels / 20);

    /// <summary>
    /// The floor avoids the logarithm of zero: silence gives -180 dB.
    /// </summary>
    public static float Decibels(double factor) => (float)(20 * Math.Log10(Math.Max(factor, 1e-9)));

    /// <summary>Fades both ends, so that no sound starts or ends with a click.</summary>
    public static void SoftEnds(Span<float> samples, float head, float tail)
    {
        // The limits keep the two fades from overlapping in very short sounds.
        var up = Math.Min((int)(head * ISource.Rate), samples.Length / 4);
        var down = Math.Min((int)(tail * ISource.Rate), samples.Length / 2);
        for (var i = 0; i < up; i++)
            samples[i] *= (float)i / up;
        for (var i = 0; i < down; i++)
            samples[^(i + 1)] *= (float)i / down;
    }
}
