/*
 * Adds parts into one array, which grows to fit them or, for a loop, keeps its length. Growing
 * replaces the array, so take Samples after the last Add.
 */
namespace ContentBuilder.Sounds;

/// <summary>The buffer into which sounds are mixed. A loop's buffer wraps around at its end.</summary>
internal sealed class SampleBuffer(float loopSeconds = 0)
{
    private readonly bool isLoop = loopSeconds > 0;
    private float[] samples = new float[(int)MathF.Round(loopSeconds * ISource.Rate)];

    public float[] Samples => samples;

    public void Add(ReadOnlySpan<float> part, float at, float gain)
    {
        var start = (int)MathF.Round(at * ISource.Rate);
        if (!isLoop)
        {
            start = Math.Max(0, start);
            if (start + part.Length > samples.Length)
                Array.Resize(ref samples, start + part.Length);
        }
        while (!part.IsEmpty)
        {
            // The double remainder also brings negative starts into range: -1 in a loop of 100
            // becomes 99. A part longer than the loop goes round again.
            start = (start % samples.Length + samples.Length) % samples.Length;
            var count = Math.Min(part.Length, samples.Length - start);
            var to = samples.AsSpan(start, count);
            for (var i = 0; i < count; i++)
                to[i] += part[i] * gain;
            part = part[count..];
            start += count;
        }
    }
}
