using System.Buffers;

namespace Protocol;

/// <summary>
/// Finds the words of BadWords.txt in what players write, whatever their case and with digits standing in for letters.
/// </summary>
public static class WordFilter
{
    private const char Mask = '*';
    private const string WholeWordMark = "=";
    private const string LookAlikes = "013457$";
    private const string Letters = "oieasts";

    private static readonly string[] Entries = ReadEntries();
    private static readonly SearchValues<string> AnyEntry = SearchValues.Create(
        [.. Entries.Select(WordOf)],
        StringComparison.Ordinal
    );

    public static bool ContainsBadWord(string text) => Matches(text).Any();

    /// <summary>The text with every letter of a bad word replaced by an asterisk.</summary>
    public static string ReplaceBadWords(string text)
    {
        var masked = text.ToCharArray();
        foreach (var (start, length) in Matches(text))
            masked.AsSpan(start, length).Fill(Mask);
        return new string(masked);
    }

    private static IEnumerable<(int Start, int Length)> Matches(string text)
    {
        var folded = string.Concat(text.Select(Fold));
        if (!folded.AsSpan().ContainsAny(AnyEntry))
            yield break;
        foreach (var entry in Entries)
        {
            var word = WordOf(entry);
            for (var at = 0; (at = folded.IndexOf(word, at, StringComparison.Ordinal)) >= 0; at++)
            {
                var isWhole = !IsLetter(at - 1) && !IsLetter(at + word.Length);
                // Without a letter it is a number, such as 455.
                if ((isWhole || word == entry) && Enumerable.Range(at, word.Length).Any(IsLetter))
                    yield return (at, word.Length);
            }
        }

        bool IsLetter(int index) => index >= 0 && index < text.Length && char.IsLetter(text[index]);
    }

    private static char Fold(char c) => LookAlikes.IndexOf(c) is >= 0 and var i ? Letters[i] : char.ToLowerInvariant(c);

    private static string WordOf(string entry) =>
        entry.StartsWith(WholeWordMark, StringComparison.Ordinal) ? entry[1..] : entry;

    private static string[] ReadEntries()
    {
        using var file = new StreamReader(typeof(WordFilter).Assembly.GetManifestResourceStream("BadWords.txt")!);
        return
        [
            .. file.ReadToEnd()
                .Split('\n', StringSplitOptions.TrimEntries)
                .Where(line => !line.StartsWith('#'))
                .SelectMany(line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries)),
        ];
    }
}
