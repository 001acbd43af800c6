/*
 * Collects the settings of one layer from its lines and renders the layer into a buffer. Read is
 * offered a line at a time and stores what it finds in the fields. Fault must be null before Play,
 * because Sound relies on a source and on something that ends it. Play places the repeats in time
 * and varies them; Sound renders each one in a rented array, from source through filters, drive,
 * tremble and envelope to the soft ends.
 */
using System.Buffers;

namespace ContentBuilder.Sounds;

/// <summary>One part of a patch: a source, what shapes it, and when it sounds.</summary>
internal sealed class Layer
{
    private readonly List<Filter> filters = [];
    private ISource? source;
    private Envelope? envelope;
    private float level = 1;
    /// <summary>
    /// Zero means no drive, as tremble at zero means no tremble; neither can be told from a line
    /// that was never written.
    /// </summary>
    private float drive;
    private float start;
    private float gap;
    private float jitter;
    /// <summary>
    /// Factor from one repeat to the next, not decibels.
    /// </summary>
    private float fall = 1;
    private float tremble;
    private float trembleRate;
    private int times = 1;

    /// <summary>Reads the line if it starts with one of a layer's keywords.</summary>
    public bool Read(Line line)
    {
        // Gives null without taking anything from the line if the word names no source, so the
        // switch below still finds it whole.
        if (ReadSource(line) is { } read)
        {
            source = source == null ? read : throw line.Mistake("a layer has one source; start another 'layer'");
            return true;
        }
        switch (line.Word)
        {
            case "lowpass":
                filters.Add(Filter.Parse(line, Pass.Low));
                break;
            case "highpass":
                filters.Add(Filter.Parse(line, Pass.High));
                break;
            case "bandpass":
                filters.Add(Filter.Parse(line, Pass.Band));
                break;
            case "env":
                envelope = Envelope.Parse(line);
                break;
            case "drive":
                drive = line.Number(0, 0.1f, 20);
                line.End(1);
                break;
            case "tremble":
                (trembleRate, tremble) = (line.Number(0, 0.1f, 60), line.Number(1, 0, 1));
                line.End(2);
                break;
            case "at":
                start = line.Number(0, 0, 60);
                line.End(1);
                break;
            case "gain":
                level = Levels.Factor(line.Number(0, -60, 20));
                line.End(1);
                break;
            // The option fall says how many dB each repeat loses, hence the turned sign: fall=6
            // stores about 0.5, so the third sound has a quarter of the loudness. A fraction in
            // the count is cut off.
            case "repeat":
                (times, gap) = ((int)line.Number(0, 1, 500), line.Number(1, 0.001f, 60));
                (jitter, fall) = (
                    line.Option("jitter", 0, 100, 0) / 100,
                    Levels.Factor(line.Option("fall", -20, 60, 0) * -1)
                );
                line.End(2);
                break;
            default:
                return false;
        }
        return true;
    }

    /// <summary>What is wrong with the layer as a whole.</summary>
    public string? Fault =>
        source == null ? "a layer needs a source, such as sine, noise or pluck"
        : envelope == null && source is not ModalSource
            ? "only plucked and struck layers end by themselves: this one needs an 'env'"
        : null;

    public void Play(SampleBuffer buffer, float at, in Note note, SeededRandom random)
    {
        var loudness = level * note.Force;
        for (var i = 0; i < times; i++)
        {
            // The first sound has no jitter in its timing and stays exactly at its start. Start
            // and gap stretch with Pace.
            var when = at + (start + gap * (i + jitter * (i == 0 ? 0 : random.Next()))) * note.Pace;
            Sound(buffer, when, loudness * (1 + jitter * 0.4f * random.Next()), note, random.Split());
            loudness *= fall;
        }
    }

    private void Sound(SampleBuffer buffer, float at, float loudness, Note note, SeededRandom random)
    {
        // The note is a copy, so the detuning of one repeat does not reach the next; a layer that
        // sounds once stays untouched.
        if (times > 1)
            note = note with
            {
                Bend = note.Bend * (1 + 0.1f * jitter * random.Next()),
                Tone = note.Tone * (1 + 0.3f * jitter * random.Next()),
            };
        // Whichever ends first decides: a string ringing 2 s under "env 0.01 0.3" is rendered for
        // 0.31 s at a Pace of 1. Without an envelope only the ring limits the length.
        var seconds = MathF.Min(source!.Ring(note), envelope?.Length(note) ?? float.PositiveInfinity);
        var length = (int)(seconds * ISource.Rate) + 1;
        var rented = ArrayPool<float>.Shared.Rent(length);
        // The pool may give a longer array with old contents. It is cut to length and cleared
        // because sources add to what is there.
        var samples = rented.AsSpan(0, length);
        samples.Clear();
        source.Fill(samples, note, random);
        foreach (var filter in filters)
            filter.Run(samples, note);
        // Dividing by tanh(drive) keeps a sample of 1 at 1 while quieter ones rise: with drive 2,
        // 0.5 becomes about 0.79. It comes before the envelope, so the distortion does not thin
        // out as the note fades.
        if (drive > 0)
            foreach (ref var sample in samples)
                sample = MathF.Tanh(sample * drive) / MathF.Tanh(drive);
        // Swings between 1 and 1 - tremble, starting at 1, in real seconds whatever the Pace.
        if (tremble > 0)
            for (var i = 0; i < samples.Length; i++)
                samples[i] *= 1 - tremble * (0.5f - 0.5f * MathF.Cos(2 * MathF.PI * trembleRate * i / ISource.Rate));
        envelope?.Run(samples, note);
        // Needed even after an envelope, which ends near a thousandth and not at zero.
        Levels.SoftEnds(samples, 0.0007f, 0.004f);
        buffer.Add(samples, at, loudness);
        // The array may be handed out again from here on, so nothing may still use samples.
        ArrayPool<float>.Shared.Return(rented);
    }

    /// <summary>
    /// For waves the function gives the level of harmonic n: the triangle has no even ones, and its
    /// third is -0.8 / 9.
    /// </summary>
    private static ISource? ReadSource(Line line) =>
        line.Word switch
        {
            "sine" => Wave.Parse(line, n => n == 1 ? 1 : 0),
            "triangle" => Wave.Parse(line, n => n % 2 == 0 ? 0 : (n % 4 == 1 ? 0.8f : -0.8f) / (n * n)),
            "saw" => Wave.Parse(line, n => 0.6f / n),
            "square" => Wave.Parse(line, n => n % 2 == 0 ? 0 : 0.9f / n),
            "partials" => Partials(line),
            "noise" => Noise.Parse(line),
            "fm" => Fm.Parse(line),
            "pluck" => ModalSource.Pluck(line),
            "modes" => ModalSource.Modes(line),
            _ => null,
        };

    private static Wave Partials(Line line)
    {
        var pitch = Curve.Pitch(line, line.Option("pitch"));
        var levels = line.Rest.Select(text => line.Number(text, -4, 4)).ToArray();
        if (levels.Length == 0)
            throw line.Mistake("'partials' needs their levels");
        // "partials 1 0 0.5" sounds the first and third harmonic; those beyond the list get 0.
        var wave = Wave.Parse(line, n => n <= levels.Length ? levels[n - 1] : 0, pitch);
        line.End(levels.Length);
        return wave;
    }
}
