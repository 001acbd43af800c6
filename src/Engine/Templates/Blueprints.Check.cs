using System.Text.RegularExpressions;
using System.Xml.Linq;

namespace Engine;

/// <content>Validates templates during the build, so that the running game need not.</content>
public sealed partial class Blueprints
{
    /// <summary>All elements of all templates by their name.</summary>
    private readonly Lazy<ILookup<string, XElement>> elements = new(() =>
        files
            .Where(f => f.Key != TemplateFile.Styles)
            .SelectMany(f => f.Value()?.DescendantsAndSelf() ?? [])
            .ToLookup(element => element.Name.LocalName)
    );
    private HashSet<string>? copied;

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
        foreach (var blueprint in WithPrototypes(Find(name)!.Blueprint!))
        {
            faults.AddRange(blueprint.Plan.Faults);
            foreach (var node in blueprint.Root!.InOrder())
                faults.AddRange(node.Settings.SelectMany(setting => Check(setting, exists)));
        }

        // A missing part or method may be supplied by the templates that use this one, and is checked again there.
        var isElement = elements.Value.Contains(file.ShortName);
        return faults.Where(f =>
            f.Missing == Missing.Nothing || (!isElement && (f.Missing == Missing.Part || !IsCopied(file)))
        );
    }

    private static IEnumerable<Fault> Check(Setting setting, Func<string, string, bool> exists)
    {
        foreach (var (kind, name) in setting.Value.Names.Where(n => !exists(n.Kind, n.Name)))
            yield return new(setting.At, $"there is no {kind} \"{name}\"");
        if (IsWrittenWords(setting))
            yield return new(setting.At, $"\"{setting.Value.Get()}\" has to be a term");
    }

    /// <summary>Whether a template names this one to make copies of it.</summary>
    private bool IsCopied(TemplateFile file)
    {
        copied ??=
        [
            .. elements.Value.SelectMany(named => named).Attributes("use").Select(a => a.Value),
            .. files
                .Keys.Where(name => name != TemplateFile.Styles)
                .SelectMany(name => WithPrototypes(Find(name)!.Blueprint!))
                .SelectMany(blueprint => blueprint.Root!.InOrder())
                .SelectMany(node => node.Settings)
                .SelectMany(setting => setting.Value.Names)
                .Where(named => named.Kind == "template")
                .Select(named => named.Name),
        ];
        return copied.Contains(file.Name) || copied.Contains(file.ShortName);
    }

    /// <summary>Compiles a blueprint and its prototypes. They may refer to each other in a cycle, so each comes once.</summary>
    private static IEnumerable<Blueprint> WithPrototypes(Blueprint blueprint, params IReadOnlyList<Blueprint> within)
    {
        if (within.Any(w => w.Prototype != null && w.Prototype == blueprint.Prototype))
            return [];
        _ = blueprint.Plan;
        var prototypes = blueprint.Root!.InOrder().SelectMany(node => node.Prototypes);
        return prototypes
            .SelectMany(prototype => WithPrototypes(prototype.Template.Blueprint!, [.. within, blueprint]))
            .Prepend(blueprint);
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
}
