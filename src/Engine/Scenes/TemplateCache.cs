using System.Xml.Linq;

namespace Engine;

/// <summary>Caches the templates that the game has loaded.</summary>
internal sealed class TemplateCache
{
    private readonly Dictionary<string, Template?> cache = [];
    private readonly HashSet<Plan> logged = [];

    public Template? Find(string name) => cache.TryGetValue(name, out var template) ? template : Load(name);

    // Apart from Find, because the closure would be allocated for every call.
    private Template? Load(string name)
    {
        var content = App.Current.Content;
        var blueprints = content.Shared(() => Open(Path.Combine(content.Folder, "templates")));
        var template = blueprints.Find(name);
        if (template == null)
            Log.Warn("Templates", blueprints.Unknown(name));
        return cache[name] = template;
    }

    /// <summary>
    /// Logs a template's errors once. Missing methods are skipped: an ancestor of the copy may have them.
    /// </summary>
    public void LogFaults(Plan plan)
    {
        if (plan.Faults.Count == 0 || !logged.Add(plan))
            return;
        foreach (var fault in plan.Faults.Where(f => f.Missing != Missing.Method))
            Log.Warn("Templates", $"{fault.At.File}({fault.At.Line}): {fault.Text}");
    }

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
                                () =>
                                    ContentStore.ReadOrReportDamage(
                                        path,
                                        p => XDocument.Load(p, LoadOptions.SetLineInfo).Root
                                    )
                            )
                    )
        );
}
