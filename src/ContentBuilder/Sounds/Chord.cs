namespace ContentBuilder.Sounds;

/// <summary>"Em7" or "D/F#": the tones to choose from, and the bass beneath them.</summary>
internal sealed class Chord
{
    private static readonly Dictionary<string, int[]> Kinds = new()
    {
        [""] = [0, 4, 7],
        ["m"] = [0, 3, 7],
        ["5"] = [0, 7],
        ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["add9"] = [0, 2, 4, 7],
        ["madd9"] = [0, 2, 3, 7],
        ["sus2"] = [0, 2, 7],
        ["sus4"] = [0, 5, 7],
        ["7sus4"] = [0, 5, 7, 10],
        ["dim"] = [0, 3, 6],
        ["aug"] = [0, 4, 8],
    };

    private readonly int root;
    private readonly int bass;
    private readonly int[] tones;

    private Chord(int root, int bass, int[] tones) => (this.root, this.bass, this.tones) = (root, bass, tones);

    public static Chord? Parse(string text)
    {
        var parts = text.Split('/');
        if (
            parts.Length > 2
            || Note.Letter(parts[0]) is not var (root, length)
            || !Kinds.TryGetValue(parts[0][length..], out var steps)
        )
            return null;
        var bass = root;
        if (parts.Length == 2)
        {
            if (Note.Letter(parts[1]) is not var (low, all) || all != parts[1].Length)
                return null;
            bass = low;
        }
        return new Chord(root, bass, [.. steps.Select(step => (root + step) % 12)]);
    }

    /// <summary>The first bass note at or above a place, and the fifth over the root.</summary>
    public int Bass(int from) => Above(from, bass);

    public int Fifth(int from) => Above(from, (root + 7) % 12);

    /// <summary>
    /// The n-th tone of the chord at or above a place, so that neighbouring chords lie close together.
    /// </summary>
    public int Tone(int n, int from)
    {
        for (var midi = from; ; midi++)
            if (tones.Contains(midi % 12) && --n == 0)
                return midi;
    }

    private static int Above(int from, int pitchClass) => from + ((pitchClass - from) % 12 + 12) % 12;
}
