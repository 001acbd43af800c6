/*
 * Multiplies samples by a volume curve, worked out every 16 samples and joined by straight lines.
 * A release of 0 marks the shape that dies away by itself; any other waits for the end of the
 * note. Length says how many seconds to render and Run shapes them, and both stretch with Pace, so
 * they must change together.
 */
namespace ContentBuilder.Sounds;

/// <summary>
/// How loud over time. "env 0.01 0.3" rises and dies away by itself; "env 0.05 0.2 0.7 0.4" falls to 0.7,
/// stays there while the note is held, and takes 0.4 s to end.
/// </summary>
internal sealed class Envelope(float attack, float decay, float sustain, float release)
{
    private const float Gone = 6.9f; // e^-6.9 = a thousandth

    public static Envelope Parse(Line line)
    {
        // A third value makes the fourth compulsory, as Number(3) has no fallback.
        var held = line.Rest.Count > 2;
        var envelope = new Envelope(
            line.Number(0, 0, 30),
            line.Number(1, 0.001f, 60),
            line.Number(2, 0, 1, 0),
            held ? line.Number(3, 0.001f, 30) : 0
        );
        line.End(4);
        return envelope;
    }

    public float Length(in Note note) =>
        note.Pace * (release > 0 ? MathF.Max(note.Hold, attack) + release : attack + decay);

    public void Run(Span<float> samples, in Note note)
    {
        const int stride = 16;
        var value = At(0, note.Hold);
        for (var i = 0; i < samples.Length; i += stride)
        {
            var next = At((float)(i + stride) / ISource.Rate / note.Pace, note.Hold);
            var step = (next - value) / stride;
            foreach (ref var sample in samples.Slice(i, Math.Min(stride, samples.Length - i)))
            {
                sample *= value;
                value += step;
            }
            value = next;
        }
    }

    private float At(float time, float hold)
    {
        // A release never cuts into the attack: with hold 0.01 and attack 0.05 it begins at 0.05.
        var end = release > 0 ? MathF.Max(hold, attack) : float.PositiveInfinity;
        return time < end ? Held(time) : Held(end) * MathF.Exp(-Gone * (time - end) / release);
    }

    private float Held(float time)
    {
        // With an attack of 0 this branch is never taken, so nothing is divided by zero.
        if (time < attack)
            return MathF.Sin(MathF.PI / 2 * time / attack);
        return sustain + (1 - sustain) * MathF.Exp(-Gone * (time - attack) / decay);
    }
}
