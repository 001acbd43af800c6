using System.Xml.Linq;

namespace Engine;

/// <summary>The templates that the running game has asked for.</summary>
internal sealed class TemplateFiles
{
    private readonly Dictionary<string, Template?> known = [];
    private readonly HashSet<Plan> told = [];

    public Template? Find(string name)
    {
        if (known.TryGetValue(name, out var template)) return template;
        var content = App.Current.Content;
        template = content.Shared(() => Open(content.Folder)).Find(name);
        if (template == null) Log.Warn("Templates", $"There is no template \"{name}\".");
        return known[name] = template;
    }

    public void Add(string name, Template template) => known[name] = template;

    /// <summary>Says once what a template got wrong. A method that is missing may stand above its copies.</summary>
    public void Tell(Plan plan)
    {
        if (plan.Faults.Count == 0 || !told.Add(plan)) return;
        foreach (var fault in plan.Faults.Where(f => f.Missing != Missing.Method)) Log.Warn("Templates", $"{fault.At.File}({fault.At.Line}): {fault.Text}");
    }

    private static Blueprints Open(string folder)
    {
        var files = new Dictionary<string, Func<XElement?>>();
        Add("templates", "");
        Add("scenes", "scenes/");
        return new Blueprints(files);

        void Add(string within, string prefix)
        {
            var at = Path.Combine(folder, within);
            if (!Directory.Exists(at)) return;
            foreach (var path in Directory.EnumerateFiles(at, "*.xml", SearchOption.AllDirectories))
            {
                var name = Path.ChangeExtension(Path.GetRelativePath(at, path), null).Replace('\\', '/');
                files.Add(prefix + name, () => XDocument.Load(path, LoadOptions.SetLineInfo).Root);
            }
        }
    }
}
