/*
 * Adds random samples to a buffer, either as drawn or weighted towards the bass. Ring is endless,
 * so the layer needs an envelope to end it.
 */
namespace ContentBuilder.Sounds;

/// <summary>White noise, or pink: the same energy in every octave, as wind and cloth have it.</summary>
internal sealed class Noise(bool pink) : ISource
{
    public static Noise Parse(Line line)
    {
        var isPink = line.Text(0) switch
        {
            "white" => false,
            "pink" => true,
            _ => throw line.Mistake("noise is white or pink"),
        };
        line.End(1);
        return new Noise(isPink);
    }

    public float Ring(in Note note) => float.PositiveInfinity;

    public void Fill(Span<float> into, in Note note, SeededRandom random)
    {
        float a = 0;
        float b = 0;
        float c = 0;
        foreach (ref var sample in into)
        {
            var white = random.Next();
            if (!pink)
            {
                sample += white * 0.6f;
                continue;
            }
            // Three leaky sums with memories of about 425, 27 and 2 samples; together with some
            // plain white they approximate the slope of pink noise. They start at zero on each
            // call.
            a = 0.99765f * a + white * 0.0990460f;
            b = 0.96300f * b + white * 0.2965164f;
            c = 0.57000f * c + white * 1.0526913f;
            sample += (a + b + c + white * 0.1848f) * 0.4f;
        }
    }
}
