using Engine;

namespace ContentBuilder;

/// <summary>Data assets and tables. They are taken as they are, once they fit their classes.</summary>
public sealed class DataKind : IContentKind
{
    public string Name => "data";

    public IEnumerable<Product> Plan(BuildContext context)
    {
        var files = context.Files(Name, "*");
        foreach (var file in files)
        {
            if (DataFiles.NameOf(Place(file)).Split('/') is [var type, _])
                context.Names(type).Add(file.ShortName);
        }
        foreach (var template in context.Files("templates", "*.xml"))
            context.Names("template").UnionWith([template.ShortName, template.Name["templates/".Length..]]);
        foreach (var scene in context.Files("scenes", "*.xml"))
            context.Names("template").Add(scene.Name);

        var names = context.AllNames();
        yield return new Product(
            "names",
            [],
            (stream, _) => stream.Write(System.Text.Encoding.UTF8.GetBytes(names)),
            names
        );
        foreach (var file in files)
        {
            yield return new Product(
                Place(file),
                [file],
                (stream, mistakes) =>
                {
                    foreach (var fault in DataCheck.Run(Place(file), file.Bytes, context.Has))
                        mistakes.Add(file, fault.At.Line, fault.Text);
                    stream.Write(file.Bytes);
                },
                $"{GameTypes.Version} {names}"
            );
        }
    }

    private string Place(SourceFile file) => file.Name[(Name.Length + 1)..] + Path.GetExtension(file.Path);
}
