/*
 * Plans a checked copy of each file under data, and one product that lists the known names. Names
 * of data files, templates and scenes are registered before the first product is yielded, because
 * the list and the settings are made from them. The check waits until a product is made, and a
 * fault keeps the new file from replacing the baked one.
 */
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
        var templates = context.Files("templates", "*.xml");
        // templates/ui/button.xml is known as "ui/button", and also as "button" while no other
        // template has that file name.
        context.Names("template").UnionWith(templates.Select(template => template.Name["templates/".Length..]));
        // A file name that several templates share finds none of them.
        var shortNames = templates.CountBy(template => template.ShortName).Where(name => name.Value == 1);
        context.Names("template").UnionWith(shortNames.Select(name => name.Key));
        foreach (var scene in context.Files("scenes", "*.xml"))
            context.Names("template").Add(scene.Name);

        // The same text is the content of the names file and a setting of every data file: a name
        // that comes or goes makes them all again, and so checks them anew.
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

    /// <summary>
    /// Turns data/items/sword.xml into items/sword.xml; the source's Name has no ending, so it is
    /// put back.
    /// </summary>
    private string Place(SourceFile file) => file.Name[(Name.Length + 1)..] + Path.GetExtension(file.Path);
}
