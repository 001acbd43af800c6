/*
 * Turns the term tables into one tab-separated list for each language. Plan reads all tables into
 * one sorted dictionary and registers the term names, then returns products that write from that
 * dictionary. Read fills it from one table and sends what Check finds to the mistakes. Check
 * compares the texts as they were written, before gaps are filled with English.
 */
using System.Text;
using System.Text.RegularExpressions;
using Engine;

namespace ContentBuilder;

/// <summary>The terms: tables with one column for each language, made into one list for each language.</summary>
public sealed partial class TextKind : IContentKind
{
    /// <summary>The one table whose terms need only English: no player sees them.</summary>
    private const string Samples = "samples";

    public string Name => "texts";

    public IEnumerable<Product> Plan(BuildContext context)
    {
        var files = context.Files(Name, "*.csv");
        // Ordinal order makes the lists independent of the order of the files and of the machine's
        // culture.
        var terms = new SortedDictionary<string, Term>(StringComparer.Ordinal);
        foreach (var file in files)
            Read(file, terms, context.Mistakes);
        // Runs as soon as Plan is called, not when the products are enumerated, since only the
        // Select below is lazy.
        context.Names("term").UnionWith(terms.Keys);
        return Texts.Languages.Select(language => new Product(
            language,
            files,
            (stream, _) =>
            {
                // Disposing the writer flushes it and closes the stream too. Line feeds in a text
                // become a backslash and an n, so each term stays on one line.
                using var writer = new StreamWriter(stream, new UTF8Encoding(false));
                foreach (var (name, term) in terms)
                    writer.Write($"{name}\t{term.Texts[language].Replace("\n", "\\n")}\n");
            }
        ));
    }

    private static void Read(SourceFile file, SortedDictionary<string, Term> terms, Mistakes mistakes)
    {
        var faults = new List<Fault>();
        var table = new CsvTable(file.Name, file.Text, faults);
        foreach (var fault in faults)
            mistakes.Add(file, fault.At.Line, fault.Text);
        // The first column is skipped because it holds the names of the terms.
        foreach (var unknown in table.Columns.Skip(1).Except(Texts.Languages))
            mistakes.Add(file, 1, $"there is no language \"{unknown}\"");
        foreach (var row in table.Rows)
        {
            var term = row[0];
            var written = Texts.Languages.ToDictionary(l => l, l => row[Array.IndexOf(table.Columns, l)]);
            // A missing text falls back to English here. Check gets the unfilled texts instead,
            // else no gap would ever be reported.
            var texts = written.ToDictionary(t => t.Key, t => t.Value == "" ? written["English"] : t.Value);
            // The first table to define a term keeps it; a later one is reported and its texts are
            // not used.
            if (!terms.TryAdd(term, new(file.ShortName, texts)))
                mistakes.Add(file, row.Line, $"there is already a term \"{term}\" in {terms[term].File}.csv");
            foreach (var mistake in Check(term, written, file.ShortName == Samples ? ["English"] : Texts.Languages))
                mistakes.Add(file, row.Line, mistake);
        }
    }

    private static IEnumerable<string> Check(
        string term,
        Dictionary<string, string> texts,
        IEnumerable<string> required
    )
    {
        if (term == "")
            yield return "the term has no name";
        // The pattern matches only a list with at least one language, so one message names all the
        // gaps.
        if (required.Where(language => texts[language] == "").ToList() is [_, ..] missing)
            yield return $"the term \"{term}\" has no text in {string.Join(", ", missing)}";
        // Places sorts them and drops repeats, so "{1} of {0}" agrees with "{0}: {1}", while a
        // text that lacks {1} does not. Empty texts are left out, as they are reported above if
        // required.
        var places = Places(texts["English"]);
        foreach (var (language, _) in texts.Where(t => t.Value != "" && Places(t.Value) != places))
            yield return $"the {language} text of \"{term}\" does not have "
                + $"the same places as the English one: {places}";
    }

    /// <summary>The numbered places of a text, "{0} {1}".</summary>
    private static string Places(string text) =>
        string.Join(
            ' ',
            Place().Matches(text).Select(m => $"{{{m.Groups[1].Value}}}").Distinct().Order(StringComparer.Ordinal)
        );

    /// <summary>
    /// Captures only the number, so "{0:N1}" counts as the place {0}.
    /// </summary>
    [GeneratedRegex(@"\{(\d+)[^}]*\}")]
    private static partial Regex Place();

    /// <param name="File">The table that it stands in.</param>
    /// <param name="Texts">By language.</param>
    private sealed record Term(string File, Dictionary<string, string> Texts);
}
