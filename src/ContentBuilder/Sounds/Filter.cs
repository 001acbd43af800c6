/*
 * Filters a buffer in place with a two-pole state-variable filter, whose memory is first and
 * second. Run works out its coefficients every 32 samples for a gliding cutoff, and once for a
 * flat one. The memory starts at zero on each call, so a sound has to come in one piece.
 */
namespace ContentBuilder.Sounds;

internal enum Pass
{
    Low,
    High,
    Band,
}

/// <summary>
/// A low-pass, high-pass or band-pass filter. Its cutoff may glide, and rises with a note's brightness.
/// </summary>
internal sealed class Filter(Pass pass, Curve cutoff, float sharpness)
{
    public static Filter Parse(Line line, Pass pass)
    {
        var filter = new Filter(pass, Curve.Parse(line, line.Text(0), 20, 16000), line.Number(1, 0.3f, 30, 0.7f));
        line.End(2);
        return filter;
    }

    public void Run(Span<float> samples, in Note note)
    {
        float first = 0;
        float second = 0;
        float g = 0;
        var k = 1 / sharpness;
        float a = 0;
        for (var i = 0; i < samples.Length; i++)
        {
            if (i % 32 == 0 && (i == 0 || !cutoff.IsFlat))
            {
                // Brightness moves the cutoff of low-pass and band-pass only; a high-pass stays
                // where it was written.
                var hertz =
                    cutoff.At((float)i / ISource.Rate / note.Pace, note.Hertz) * (pass == Pass.High ? 1 : note.Tone);
                // The tangent runs away towards half the sample rate, hence the upper limit.
                g = MathF.Tan(MathF.PI * Math.Clamp(hertz, 20, 20000) / ISource.Rate);
                a = 1 / (1 + g * (g + k));
            }
            var rest = samples[i] - second;
            var band = a * (first + g * rest);
            var low = second + g * band;
            first = 2 * band - first;
            second = 2 * low - second;
            samples[i] = pass switch
            {
                Pass.Low => low,
                Pass.Band => k * band,
                _ => samples[i] - k * band - low,
            };
        }
    }
}
