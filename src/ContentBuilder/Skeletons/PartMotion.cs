namespace ContentBuilder;

/// <summary>
/// How a part stands against its set-up pose: for a figure that looks to the right, degrees counter-clockwise and y up.
/// </summary>
/// <param name="Lift">Degrees that raise its far end, to whichever side it points.</param>
/// <param name="X">Forward; a figure is about 400 high.</param>
/// <param name="Lean">How far its top goes back, as a share of its height.</param>
/// <param name="Show">From 0 to 1.</param>
internal record struct Stance(float Turn, float Lift, float X, float Y, float Wide, float High, float Lean, float Show)
{
    public static Stance Still => new(0, 0, 0, 0, 1, 1, 0, 1);
}

/// <summary>The curves of one part in one animation.</summary>
internal sealed class PartMotion
{
    private static readonly string[] Channels = ["turn", "lift", "x", "y", "wide", "high", "lean", "show"];

    private readonly Curve?[] curves = new Curve?[Channels.Length];

    /// <summary>How much later than its curves it moves, as a share of the time.</summary>
    private float late;

    /// <summary>
    /// Reads <c>"turn …, y …"</c>, or <c>"as leg_f +50"</c>: like another part, so many percent later.
    /// </summary>
    public static PartMotion Read(JsonSource notes, IReadOnlyDictionary<string, PartMotion> others)
    {
        var motion = new PartMotion();
        foreach (
            var channel in notes
                .Value()
                .Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
        )
        {
            var words = channel.Split(' ', StringSplitOptions.RemoveEmptyEntries);
            var index = Array.IndexOf(Channels, words[0]);
            if (words is ["as", var name, ..] && others.TryGetValue(name, out var other))
            {
                other.curves.CopyTo(motion.curves, 0);
                if (!float.TryParse(words.ElementAtOrDefault(2) ?? "0", out var percent))
                    notes.Wrong($"\"{words[2]}\" is no percentage like +50");
                motion.late = other.late + percent / 100;
            }
            else if (index < 0)
                notes.Wrong(
                    $"\"{channel}\" begins with none of {string.Join(", ", Channels)}, nor with \"as\" and a part above"
                );
            else if ((motion.curves[index] = Curve.Parse(words[1..], out var culprit)) == null)
                notes.Wrong($"\"{culprit}\" is neither a key like 40:-30/outback nor a wave like ~2*3@25");
        }
        return motion;
    }

    public Stance At(float time, in Stance usual, bool isCycle)
    {
        time -= late;
        if (isCycle && late != 0)
            time -= MathF.Floor(time);
        float Value(int channel, float other) => curves[channel]?.At(time, other, isCycle) ?? other;
        return new Stance(
            Value(0, usual.Turn),
            Value(1, usual.Lift),
            Value(2, usual.X),
            Value(3, usual.Y),
            Value(4, usual.Wide),
            Value(5, usual.High),
            Value(6, usual.Lean),
            Value(7, usual.Show)
        );
    }
}
