namespace ContentBuilder.Sounds;

/// <summary>
/// A value that glides: "400>90/0.1>60/0.3" is 400 at first, 90 after 0.1 s, and 60 another 0.3 s later.
/// With an x in front it counts in multiples of the note's pitch.
/// </summary>
internal sealed class Curve
{
    private readonly bool relative;
    private readonly float[] values;
    private readonly float[] times;

    private static readonly Curve Note = new(true, [1], [0]);

    private Curve(bool relative, float[] values, float[] times) =>
        (this.relative, this.values, this.times) = (relative, values, times);

    /// <summary>A pitch; without a text that of the note.</summary>
    public static Curve Pitch(Line line, string? text) => text == null ? Note : Parse(line, text, 10, 12000);

    public static Curve Parse(Line line, string text, float least, float most)
    {
        var relative = text.StartsWith('x');
        if (relative)
            (least, most) = (0.01f, 64);
        var values = new List<float>();
        var times = new List<float>();
        foreach (var point in text[(relative ? 1 : 0)..].Split('>'))
        {
            var parts = point.Split('/');
            if (parts.Length != (values.Count == 0 ? 1 : 2))
                throw line.Mistake($"'{text}' is no curve; write 400>90/0.1");
            values.Add(line.Number(parts[0], least, most));
            times.Add(values.Count == 1 ? 0 : times[^1] + line.Number(parts[1], 0.0001f, 60));
        }
        return new Curve(relative, [.. values], [.. times]);
    }

    public bool IsFlat => values.Length == 1;

    public float At(float time, float hertz)
    {
        var scale = relative ? hertz : 1;
        var i = 1;
        while (i < times.Length && times[i] < time)
            i++;
        if (i == times.Length)
            return values[^1] * scale;
        var t = (time - times[i - 1]) / (times[i] - times[i - 1]);
        var (from, to) = (values[i - 1], values[i]);
        // Pitches glide by ratio.
        return scale * (from > 0 && to > 0 ? from * MathF.Pow(to / from, t) : from + (to - from) * t);
    }
}
