/*
 * Adds a sine whose phase is pushed to and fro by a second sine, running at ratio times its speed.
 * Fill counts both phases in turns and renews pitch and depth every 16 samples. Ring is endless,
 * so an envelope has to end the sound.
 */
namespace ContentBuilder.Sounds;

/// <summary>
/// Frequency modulation of a sine, for brass, bells and shimmer: index is the depth, ratio the speed.
/// </summary>
internal sealed class Fm(Curve pitch, float ratio, Curve index, Vibrato? vibrato) : ISource
{
    public static Fm Parse(Line line)
    {
        var fm = new Fm(
            Curve.Pitch(line, line.Option("pitch")),
            line.Number(0, 0.01f, 20),
            Curve.Parse(line, line.Text(1), 0, 20),
            Vibrato.Parse(line)
        );
        line.End(2);
        return fm;
    }

    public float Ring(in Note note) => float.PositiveInfinity;

    public void Fill(Span<float> into, in Note note, SeededRandom random)
    {
        double carrier = 0;
        double bend = 0;
        var sway = vibrato?.Start(random);
        float step = 0;
        float depth = 0;
        float aim = 0;
        for (var i = 0; i < into.Length; i++)
        {
            if (i % 16 == 0)
            {
                var time = (float)i / ISource.Rate;
                // The sway counts in cents: 1200 is an octave, so 100 multiplies the pitch by
                // about 1.06.
                step =
                    note.Bend
                    * pitch.At(time / note.Pace, note.Hertz)
                    * MathF.Pow(2, (sway?.At(time) ?? 0) / 1200)
                    / ISource.Rate;
                aim = index.At(time / note.Pace, note.Hertz) * note.Tone;
                if (i == 0)
                    depth = aim;
            }
            // Covers a twentieth of the remaining way per sample, which smooths the jumps of aim;
            // the first sample starts right on it.
            depth += (aim - depth) * 0.05f;
            into[i] += MathF.Sin(2 * MathF.PI * (float)carrier + depth * MathF.Sin(2 * MathF.PI * (float)bend));
            // Wrapping at a full turn keeps the phase small, so the cast to float stays precise in
            // long notes.
            carrier = (carrier + step) % 1;
            bend = (bend + step * ratio) % 1;
        }
    }
}
