using System.Xml.Linq;
using Engine;

namespace ContentBuilder;

/// <summary>
/// Templates and scenes. They are taken as they are, once the types of the built game and all names agree with them.
/// </summary>
public sealed class TemplateKind : IContentKind
{
    public string Name => "templates";

    public IEnumerable<Product> Plan(BuildContext context)
    {
        var files = context.Files(Name, "*.xml").ToDictionary(f => f.Name[(Name.Length + 1)..]);
        foreach (var scene in context.Files("scenes", "*.xml"))
            files.Add(scene.Name, scene);
        var roots = files.ToDictionary(f => f.Key, f => f.Value.Xml(context.Mistakes));
        if (roots.Values.Contains(null))
            yield break;

        var blueprints = new Blueprints(roots.ToDictionary(r => r.Key, r => (Func<XElement?>)(() => r.Value)));
        bool Exists(string kind, string name) =>
            kind == "template" ? blueprints.Find(name) != null : context.Has(kind, name);

        // Any change may break any template, and checking them all is faster than tracking dependencies.
        var settings = string.Join('\n', [.. files.Values.Select(f => f.Hash), GameTypes.Version, context.AllNames()]);
        foreach (var (name, file) in files)
        {
            yield return new Product(
                $"{name}.xml",
                [file],
                (stream, mistakes) =>
                {
                    foreach (var fault in blueprints.Check(name, Exists))
                        mistakes.Add(files[fault.At.File], fault.At.Line, fault.Text);
                    stream.Write(file.Bytes);
                },
                settings
            );
        }
    }
}
