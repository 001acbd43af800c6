/*
 * Adds a steady pitched tone to the samples it is given. Fill builds a table holding one period of
 * the summed partials, then lets each voice step through it with its own phase, detuning and
 * vibrato. Pitch is worked out anew every 16 samples and held in between.
 */
namespace ContentBuilder.Sounds;

/// <summary>
/// A steady wave made of partials, none of them above what can be heard; several slightly detuned ones make an
/// ensemble.
/// </summary>
internal sealed class Wave(Func<int, float> partial, Curve pitch, int voices, float detune, Vibrato? vibrato) : ISource
{
    private const int Size = 2048;
    private const int MostPartials = 48;

    public static Wave Parse(Line line, Func<int, float> partial)
    {
        var wave = Parse(line, partial, Curve.Pitch(line, line.Rest.FirstOrDefault()));
        line.End(1);
        return wave;
    }

    public static Wave Parse(Line line, Func<int, float> partial, Curve pitch) =>
        new(partial, pitch, (int)line.Option("voices", 1, 9, 1), line.Option("detune", 0, 100, 8), Vibrato.Parse(line));

    public float Ring(in Note note) => float.PositiveInfinity;

    public void Fill(Span<float> into, in Note note, SeededRandom random)
    {
        // The highest pitch sampled in the first half second limits the partials: 440 Hz unbent
        // allows 31, the top one at 13640 Hz.
        var highest = pitch.At(0, note.Hertz);
        for (var t = 0f; t < 0.5f; t += 0.05f)
            highest = MathF.Max(highest, pitch.At(t, note.Hertz));
        var table = Table((int)Math.Clamp(14000 / highest / note.Bend, 1, MostPartials));
        // Voices with unrelated phases add up in power, so the root keeps the ensemble about as
        // loud as one voice.
        var loudness = 1 / MathF.Sqrt(voices);
        for (var v = 0; v < voices; v++)
        {
            // Three voices at a detune of 8 sit near -8, 0 and 8 cents, each up to a cent off. A
            // lone voice stays exact and avoids dividing by zero.
            var off = voices == 1 ? 0 : detune * (2f * v / (voices - 1) - 1) + random.Next();
            var phase = voices == 1 ? 0 : (random.Next() + 1) / 2 * Size;
            var sway = vibrato?.Start(random);
            float step = 0;
            var swell = loudness;
            for (var i = 0; i < into.Length; i++)
            {
                if (i % 16 == 0)
                {
                    var time = (float)i / ISource.Rate;
                    var cents = sway?.At(time) ?? 0;
                    swell = loudness * (1 + 0.007f * cents); // a player's vibrato is also one of breath or bow
                    // The note's pace stretches the pitch curve but not the vibrato, which runs on
                    // plain time.
                    step =
                        note.Bend
                        * pitch.At(time / note.Pace, note.Hertz)
                        * MathF.Pow(2, (off + cents) / 1200)
                        * Size
                        / ISource.Rate;
                }
                var at = (int)phase;
                into[i] += swell * (table[at] + (table[at + 1] - table[at]) * (phase - at));
                phase += step;
                while (phase >= Size)
                    phase -= Size;
            }
        }
    }

    private float[] Table(int partials)
    {
        var table = new float[Size + 1];
        for (var n = 1; n <= partials; n++)
        {
            var level = partial(n);
            if (level == 0)
                continue;
            // The remainder keeps the angle within one turn, where a float sine is more exact.
            for (var i = 0; i < Size; i++)
                table[i] += level * MathF.Sin(2 * MathF.PI * (n * i % Size) / Size);
        }
        // Repeats the first entry, so that reading between the last step and the next turn needs
        // no wrapping.
        table[Size] = table[0];
        return table;
    }
}
