namespace ContentBuilder.Sounds;

/// <summary>One note to play. Bend raises every pitch, Tone brightens, Pace stretches times: 1 unless varied.</summary>
internal readonly record struct Note(
    float Hertz,
    float Force = 1,
    float Hold = 0,
    float Bend = 1,
    float Tone = 1,
    float Pace = 1
)
{
    private static readonly int[] Steps = [9, 11, 0, 2, 4, 5, 7]; // A to G

    public static float Pitch(float midi) => 440 * MathF.Pow(2, (midi - 69) / 12);

    /// <summary>
    /// The pitch class of the letter and its sign at the head of the text, and how many characters they take.
    /// </summary>
    public static (int Class, int Length)? Letter(string text)
    {
        if (text.Length == 0 || text[0] is < 'A' or > 'G')
            return null;
        var sign = text.Length > 1 ? text[1] : ' ';
        return (
            (
                Steps[text[0] - 'A']
                + (
                    sign == '#' ? 1
                    : sign == 'b' ? 11
                    : 0
                )
            ) % 12,
            sign is '#' or 'b' ? 2 : 1
        );
    }

    /// <summary>"F#4" as a midi number.</summary>
    public static int? Midi(string text) =>
        Letter(text) is var (_, length) && length == text.Length - 1 && char.IsAsciiDigit(text[^1])
            ? Steps[text[0] - 'A']
                + (
                    length == 1 ? 0
                    : text[1] == '#' ? 1
                    : -1
                )
                + 12 * (text[^1] - '0' + 1)
            : null;
}
