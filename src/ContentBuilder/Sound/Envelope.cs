namespace ContentBuilder.Sound;

/// <summary>
/// How loud over time. "env 0.01 0.3" rises and dies away by itself; "env 0.05 0.2 0.7 0.4" falls to 0.7,
/// stays there while the note is held, and takes 0.4 s to end.
/// </summary>
sealed class Envelope(float attack, float decay, float sustain, float release)
{
    const float Gone = 6.9f;        // e^-6.9 = a thousandth

    public static Envelope Parse(Line line)
    {
        var held = line.Rest.Count > 2;
        var envelope = new Envelope(line.Number(0, 0, 30), line.Number(1, 0.001f, 60), line.Number(2, 0, 1, 0), held ? line.Number(3, 0.001f, 30) : 0);
        line.End(4);
        return envelope;
    }

    public float Length(in Note note) => note.Pace * (release > 0 ? MathF.Max(note.Hold, attack) + release : attack + decay);

    public void Run(Span<float> samples, in Note note)
    {
        var end = release > 0 ? MathF.Max(note.Hold, attack) : float.PositiveInfinity;
        var atEnd = At(end);
        for (var i = 0; i < samples.Length; i++)
        {
            var time = (float)i / ISource.Rate / note.Pace;
            samples[i] *= time < end ? At(time) : atEnd * MathF.Exp(-Gone * (time - end) / release);
        }
    }

    float At(float time)
    {
        if (time < attack) return MathF.Sin(MathF.PI / 2 * time / attack);
        return sustain + (1 - sustain) * MathF.Exp(-Gone * (time - attack) / decay);
    }
}
