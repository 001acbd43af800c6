/*
 * Turns bars of text into timed events. Read splits the words into bars, Fault checks the brackets
 * of one, and Place shares out its time, calling itself for groups. Place slices by brackets, so a
 * bar should pass Fault first.
 */
namespace ContentBuilder.Sounds;

/// <summary>
/// Bars as text. The tokens of a bar share its time evenly, [ ] shares one place again, "-" holds on, "." is silence:
/// "D5 - [B4 A4] G4 | . G4 - -".
/// </summary>
internal static class Bars
{
    public readonly record struct Event(string Text, float Start, float Length);

    public static List<string[]> Read(IEnumerable<string> words)
    {
        var text = string.Join(' ', words).Replace("[", " [ ").Replace("]", " ] ").Replace("|", " | ");
        return
        [
            .. text.Split('|')
                .Select(bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries))
                .Where(bar => bar.Length > 0),
        ];
    }

    /// <summary>What stands wrong in the bar, if anything.</summary>
    public static string? Fault(string[] bar)
    {
        var depth = 0;
        foreach (var word in bar)
        {
            depth +=
                word == "[" ? 1
                : word == "]" ? -1
                : 0;
            // Leaving here keeps depth at -1 or 4, so a stray ] and a fourth level both count as
            // faults.
            if (depth is < 0 or > 3)
                break;
        }
        return depth == 0 ? null : "a [ without its ], or the other way round";
    }

    /// <summary>
    /// "D5 - [B4 A4] G4" over a length of 4 gives D5 2, B4 and A4 0.5 each, and G4 1.
    /// </summary>
    public static void Place(ReadOnlySpan<string> words, float start, float length, List<Event> into)
    {
        var count = 0;
        for (var i = 0; i < words.Length; i = After(words, i))
            count++;
        var share = length / count;
        for (var i = 0; i < words.Length; start += share)
        {
            var next = After(words, i);
            // A hold stretches the last event in the list, even one from an earlier bar; with none
            // before it, it passes as silence.
            if (words[i] == "[")
                Place(words[(i + 1)..(next - 1)], start, share, into);
            else if (words[i] != "-")
                into.Add(new Event(words[i], start, share));
            else if (into.Count > 0)
                into[^1] = into[^1] with { Length = start + share - into[^1].Start };
            i = next;
        }
    }

    private static int After(ReadOnlySpan<string> words, int at)
    {
        // Gives the index after one token or one whole group, inner groups included.
        var depth = 0;
        do depth +=
            words[at] == "[" ? 1
            : words[at] == "]" ? -1
            : 0;
        while (++at < words.Length && depth > 0);
        return at;
    }
}
