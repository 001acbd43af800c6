using System.Text;
using System.Text.RegularExpressions;

namespace ContentBuilder;

/// <summary>The terms: tables with one column for each language, made into one list for each language.</summary>
public sealed partial class TextKind : IContentKind
{
    public string Name => "texts";

    public IEnumerable<Product> Plan(Bakery bakery)
    {
        var files = bakery.Files(Name, "*.csv");
        var terms = new SortedDictionary<string, Dictionary<string, string>>(StringComparer.Ordinal);
        foreach (var file in files)
            Read(file, terms, bakery.Mistakes);
        bakery.Names("term").UnionWith(terms.Keys);
        return Engine.Texts.Languages.Select(language => new Product(
            language,
            files,
            (stream, _) =>
            {
                using var writer = new StreamWriter(stream, new UTF8Encoding(false));
                foreach (var (term, texts) in terms)
                    writer.Write($"{term}\t{texts[language].Replace("\n", "\\n")}\n");
            }
        ));
    }

    private static void Read(
        SourceFile file,
        SortedDictionary<string, Dictionary<string, string>> terms,
        Mistakes mistakes
    )
    {
        var table = Table.Read(file, mistakes);
        foreach (var unknown in table.Columns.Skip(1).Except(Engine.Texts.Languages))
            mistakes.Add(file, 1, $"there is no language \"{unknown}\"");
        foreach (var row in table.Rows)
        {
            var (term, english) = (row[table.Columns[0]], row["English"]);
            if (term == "")
                mistakes.Add(file, row.Line, "the term has no name");
            else if (english == "")
                mistakes.Add(file, row.Line, $"the term \"{term}\" has no English text");
            else if (
                !terms.TryAdd(
                    term,
                    Engine.Texts.Languages.ToDictionary(l => l, l => row[l] is { Length: > 0 } own ? own : english)
                )
            )
                mistakes.Add(file, row.Line, $"there is already a term \"{term}\"");
            foreach (
                var language in Engine.Texts.Languages.Where(l => row[l] != "" && Places(row[l]) != Places(english))
            )
                mistakes.Add(
                    file,
                    row.Line,
                    $"the {language} text of \"{term}\" does not have the same places as the English one: {Places(english)}"
                );
        }
    }

    /// <summary>The numbered places of a text, "{0} {1}".</summary>
    private static string Places(string text) =>
        string.Join(
            ' ',
            Place().Matches(text).Select(m => $"{{{m.Groups[1].Value}}}").Distinct().Order(StringComparer.Ordinal)
        );

    [GeneratedRegex(@"\{(\d+)[^}]*\}")]
    private static partial Regex Place();
}
