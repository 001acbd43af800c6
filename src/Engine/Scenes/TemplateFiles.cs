/*
 * Finds templates by name and remembers each answer. For a new name, Find asks the Blueprints that
 * Open builds over the XML files of the templates folder. Tell logs the faults of a plan.
 */
using System.Xml.Linq;

namespace Engine;

/// <summary>The templates that the running game has asked for.</summary>
internal sealed class TemplateFiles
{
    private readonly Dictionary<string, Template?> known = [];
    private readonly HashSet<Plan> told = [];

    public Template? Find(string name)
    {
        if (known.TryGetValue(name, out var template))
            return template;
        var content = App.Current.Content;
        template = content.Shared(() => Open(Path.Combine(content.Folder, "templates"))).Find(name);
        if (template == null)
            Log.Warn("Templates", $"There is no template \"{name}\".");
        // A miss is stored as null, so its warning appears once per name.
        return known[name] = template;
    }

    /// <summary>Says once what a template got wrong. A method that is missing may stand above its copies.</summary>
    public void Tell(Plan plan)
    {
        if (plan.Faults.Count == 0 || !told.Add(plan))
            return;
        foreach (var fault in plan.Faults.Where(f => f.Missing != Missing.Method))
            Log.Warn("Templates", $"{fault.At.File}({fault.At.Line}): {fault.Text}");
    }

    /// <summary>
    /// Maps a file such as "ui/Button.xml" to the key "ui/Button" on any platform. The values are
    /// functions, so a file is parsed only when its function is called. A missing folder gives an
    /// empty set.
    /// </summary>
    private static Blueprints Open(string folder) =>
        new(
            !Directory.Exists(folder)
                ? []
                : Directory
                    .EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories)
                    .ToDictionary(
                        path => Path.ChangeExtension(Path.GetRelativePath(folder, path), null).Replace('\\', '/'),
                        path =>
                            (Func<XElement?>)(
                                () => ContentStore.Whole(path, p => XDocument.Load(p, LoadOptions.SetLineInfo).Root)
                            )
                    )
        );
}
