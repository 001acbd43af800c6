using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Engine;

/// <content>Validates templates during the build, so that the running game need not.</content>
public sealed partial class Blueprints
{
    private readonly Lazy<(HashSet<string> Elements, HashSet<string> Mentions)> used = new(() =>
        Used(files.Where(f => f.Key != TemplateFile.Styles).Select(f => f.Value()).OfType<XElement>())
    );

    /// <summary>Whether compiled templates keep their nodes, for <see cref="Check(string, Func{string, string, bool})"/>.</summary>
    internal bool IsChecking { get; private set; }

    /// <summary>Lists all errors in a template and in what it uses.</summary>
    /// <param name="name">The template's path.</param>
    /// <param name="exists">Tells whether content of a kind ("sprite", "term") and a name exists.</param>
    public IEnumerable<Fault> Check(string name, Func<string, string, bool> exists)
    {
        IsChecking = true;
        if (name == TemplateFile.Styles)
            return Styles.Faults;
        if (File(name) is not { } file)
            return [];
        var faults = new List<Fault>();
        if (Types.Element(file.ShortName) != null)
            faults.Add(new(file.At(file.Root), $"an element of the engine is already called {file.ShortName}"));
        var uses = file.Root.DescendantsAndSelf().Attributes().Select(a => a.Value).ToList();
        foreach (var attribute in file.Root.Attributes())
        {
            if (IsParameter(file, attribute.Name.LocalName) && !uses.Exists(u => u.Contains($"{{{attribute.Name}}}")))
                faults.Add(new(file.At(attribute), $"nothing here knows or uses the attribute \"{attribute.Name}\""));
        }
        Check(Find(name)!.Blueprint!, exists, faults, []);

        // A missing part or method may be supplied by the templates that use this one, and is checked again there.
        var isElement = used.Value.Elements.Contains(file.Name) || used.Value.Elements.Contains(file.ShortName);
        var isMentioned =
            isElement || used.Value.Mentions.Contains(file.Name) || used.Value.Mentions.Contains(file.ShortName);
        return faults.Where(f =>
            f.Missing == Missing.Nothing || (f.Missing == Missing.Part ? !isElement : !isMentioned)
        );
    }

    /// <summary>Prototypes may refer to each other in a cycle, so each is visited once.</summary>
    private static void Check(
        Blueprint blueprint,
        Func<string, string, bool> exists,
        List<Fault> faults,
        List<Blueprint> within
    )
    {
        if (within.Exists(w => w.Prototype != null && w.Prototype == blueprint.Prototype))
            return;
        faults.AddRange(blueprint.Plan.Faults);
        foreach (var node in blueprint.Root!.InOrder())
        {
            foreach (var (_, _, value, at) in node.Settings)
                faults.AddRange(
                    value
                        .Names.Where(n => !exists(n.Kind, n.Name))
                        .Select(n => new Fault(at, $"there is no {n.Kind} \"{n.Name}\""))
                );
            faults.AddRange(
                node.Settings.Where(IsWrittenWords)
                    .Select(s => new Fault(s.At, $"\"{s.Value.Get()}\" has to be a term"))
            );
            foreach (var prototype in node.Prototypes)
                Check(prototype.Template.Blueprint!, exists, faults, [.. within, blueprint]);
        }
    }

    /// <summary>
    /// True for literal text that should be a term. Numbers, symbols, grades and developer patterns are allowed.
    /// </summary>
    private static bool IsWrittenWords(Setting setting) =>
        setting.Part?.Type == typeof(Label)
        && setting.Member.Name == "text"
        && !setting.At.File.StartsWith("patterns/", StringComparison.Ordinal)
        && Word().IsMatch(Tag().Replace((string)setting.Value.Get()!, ""));

    [GeneratedRegex(@"(?!SS)\p{L}{2}")]
    private static partial Regex Word();

    [GeneratedRegex("<[^>]*>")]
    private static partial Regex Tag();

    private static (HashSet<string>, HashSet<string>) Used(IEnumerable<XElement> roots)
    {
        var all = roots.SelectMany(r => r.DescendantsAndSelf()).ToList();
        return ([.. all.Select(e => e.Name.LocalName)], [.. all.Attributes().Select(a => a.Value)]);
    }
}
