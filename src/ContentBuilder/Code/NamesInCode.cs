using System.Text.RegularExpressions;

namespace ContentBuilder;

/// <summary>
/// Checks the terms, sprites and sounds that the game's code names as literals; it makes no file. A name that is put
/// together at run time is checked there, by a logged error.
/// </summary>
/// <param name="codeFolder">Relative to the content folder.</param>
public sealed class NamesInCode(string codeFolder) : IContentKind
{
    /// <summary>A literal, or a choice between two, that is a whole argument or a whole assigned value.</summary>
    private const string Literal = """\s*(?:[^;"?,]+\?\s*"(?<name>[^"]+)"\s*:\s*)?"(?<name>[^"]+)"\s*[,;)]""";

    private static readonly (string Kind, Regex Use)[] Uses =
    [
        ("term", new(@"(?:\bTexts\.(?:Get|Format)\(|\bStages\.Title\([^;""]+,|\.SetToast\(|\.Term =)" + Literal)),
        ("sprite", new(@"\bSprites\.Get\(" + Literal)),
        ("sound", new("\"(?<name>(?:SFX|BGM)/\\w+)\"(?!\\s*\\+)")),
    ];

    public string Name => "code";

    public IEnumerable<Product> Plan(BuildContext context)
    {
        foreach (var file in context.Files(codeFolder, "*.cs"))
        foreach (var (kind, use) in Uses)
        foreach (var name in use.Matches(file.Text).SelectMany(match => match.Groups["name"].Captures))
        {
            if (context.Has(kind, name.Value))
                continue;
            var line = file.Text.AsSpan(0, name.Index).Count('\n') + 1;
            context.Mistakes.Add(file, line, $"there is no {kind} \"{name.Value}\"");
        }
        return [];
    }
}
