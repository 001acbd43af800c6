/*
 * Resolves template names to files and caches what is read from them. File turns a path or a
 * unique short name into a parsed file, and Find wraps that in a Template whose blueprint is
 * compiled later. IsParameter and Knows decide which root attributes are parameters, by searching
 * the members that the root could set.
 */
using System.Collections.Concurrent;
using System.Xml.Linq;

namespace Engine;

/// <summary>All templates and scenes, each parsed at first use. Thread-safe.</summary>
/// <param name="files">A reader for each file name: "cells/ItemCell", "scenes/Battle", "styles".</param>
public sealed partial class Blueprints(IReadOnlyDictionary<string, Func<XElement?>> files)
{
    /// <summary>
    /// A reader that returned null is remembered as well, so it isn't asked again.
    /// </summary>
    private readonly ConcurrentDictionary<string, TemplateFile?> read = new();
    /// <summary>
    /// Keyed by the full path, so a short name and a path lead to the same template.
    /// </summary>
    private readonly ConcurrentDictionary<string, Template> templates = new();
    /// <summary>
    /// "cells/ItemCell" is listed under "ItemCell". Scenes are left out and need their full path.
    /// </summary>
    private readonly ILookup<string, string> byShortName = files
        .Keys.Where(n => !n.StartsWith("scenes/", StringComparison.Ordinal))
        .ToLookup(n => n[(n.LastIndexOf('/') + 1)..]);
    private Styles? styles;

    internal ComponentTypes Types { get; } = new();
    internal Styles Styles => styles ??= new Styles(files.GetValueOrDefault(TemplateFile.Styles)?.Invoke());

    /// <summary>Finds a template by path or, where it is unique, by file name.</summary>
    public Template? Find(string name) =>
        File(name) is { } file
            ? templates.GetOrAdd(file.Name, _ => new Template(file.ShortName, new Blueprint(this, file)))
            : null;

    internal TemplateFile? File(string name)
    {
        if (!files.ContainsKey(name))
        {
            // Matches exactly one path. No match and several both give null; Unknown words the
            // difference.
            if (byShortName[name].ToList() is not [var path])
                return null;
            name = path;
        }
        return read.GetOrAdd(name, n => files[n]() is { } root ? new TemplateFile(n, root) : null);
    }

    internal string Unknown(string name) =>
        byShortName[name].Count() > 1
            ? $"several templates are called \"{name}\": {string.Join(", ", byShortName[name])}"
            : $"there is no element or template \"{name}\"";

    /// <summary>A parameter is an attribute of the file's root that no component has a member for.</summary>
    internal bool IsParameter(TemplateFile file, string attribute) =>
        file.Root.Attribute(attribute) != null && !Knows(file.Root, attribute);

    private bool Knows(XElement root, string attribute, int depth = 0)
    {
        // A dotted name addresses a part's member, so it is never taken for a parameter.
        if (
            attribute.Contains('.')
            || TreeReader.ReservedAttributes.Contains(attribute)
            || ObjectMembers.Find(attribute) != null
        )
            return true;
        // Takes the first match per name, the same one that AttributeReader adds to the node.
        var types = ((string?)root.Attribute("script") ?? "")
            .Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .SelectMany(s => Types.Scripts(s).Take(1));
        if (Types.Element(root.Name.LocalName) is { } element)
            types = types.Append(element);
        if (Types.Box is { } box)
            types = types.Append(box);
        if (types.Any(t => Types.Members(t).Find(attribute) != null))
            return true;
        // If the root is itself a template, attributes on that template's root count as known,
        // since they can be handed on to it. The depth limit ends the search when roots refer to
        // each other in a cycle.
        return depth < 16
            && Types.Element(root.Name.LocalName) == null
            && File(root.Name.LocalName) is { } file
            && (file.Root.Attribute(attribute) != null || Knows(file.Root, attribute, depth + 1));
    }
}
