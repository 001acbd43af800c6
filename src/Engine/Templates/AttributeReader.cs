/*
 * Turns the attributes of a template element into settings, calls and part paths of a node. Of
 * collects the values, using Fill to replace parameters by what the scope provides, and Apply then
 * assigns them to the node or to one of its parts. Mistakes don't stop the reading: they are added
 * to the shared list of faults together with the spot where the text was written.
 */
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;

namespace Engine;

/// <summary>Reads an element's attributes and assigns each to the component that has such a member.</summary>
internal sealed partial class AttributeReader(Blueprints blueprints, List<Fault> faults)
{
    /// <summary>The style's attributes, overridden by the element's own. The file's parameters are left out.</summary>
    public List<AttributeValue> Of(XElement element, Scope scope)
    {
        var file = scope.Use.File;
        var found = new List<AttributeValue>();
        // A style that is filled in as empty counts as none, so a parameter can switch it off.
        if (element.Attribute("style") is { } style && Fill(style, scope) is { Text: not "" } name)
        {
            if (blueprints.Styles.Find(name.Text) is { } set)
                found.AddRange(
                    set.Select(a => new AttributeValue(
                        a.Name.LocalName,
                        a.Value,
                        new(TemplateFile.Styles, ((IXmlLineInfo)a).LineNumber)
                    ))
                );
            else
                faults.Add(new(name.At, $"there is no style \"{name.Text}\""));
        }
        foreach (var attribute in element.Attributes())
        {
            if (attribute.Name.LocalName is "style" or "count" or "use")
                continue;
            // Parameters are only there to be substituted. Passed on, they would be reported as
            // unknown attributes.
            if (element == file.Root && blueprints.IsParameter(file, attribute.Name.LocalName))
                continue;
            var written = Fill(attribute, scope);
            // Later values replace earlier ones of the same name, which is how the element
            // overrides its style.
            found.RemoveAll(w => w.Name == written.Name);
            // A value that became empty through a parameter counts as not written, though it has
            // already removed the style's value. An attribute literally written as "" is kept.
            if (written.Text != "" || attribute.Value == "")
                found.Add(written);
        }
        return found;
    }

    public string? Name(XElement element, Scope scope) =>
        element.Attribute("name") is { } name ? Fill(name, scope).Text : null;

    /// <summary>Substitutes parameters such as "{title}", and "{i}" with the index of a repeated element.</summary>
    public AttributeValue Fill(XAttribute attribute, Scope scope)
    {
        var (name, text, at) = (attribute.Name.LocalName, attribute.Value, scope.Use.File.At(attribute));
        // A value that is a single given parameter is handed on whole, so it keeps its original
        // spot and faults point to where it was really written. For "{a} {b}" the lookup is for
        // "a} {b", which normally fails, and both are replaced one by one below.
        if (text is ['{', .., '}'] && scope.Use.Given.TryGetValue(text[1..^1], out var whole))
            return whole with { Name = name, HandedTo = whole.HandedTo ?? scope.Use };
        return new(name, Parameter().Replace(text, match => ValueOf(match.Groups[1].Value, scope, at)), at);
    }

    /// <summary>
    /// The name has to start with a letter, so "{0}" stays in the text as it is.
    /// </summary>
    [GeneratedRegex(@"\{(\p{L}[^}]*)\}")]
    private static partial Regex Parameter();

    private string ValueOf(string parameter, Scope scope, Spot at)
    {
        // What the user of the template gave comes first, then the index for "i", then the default
        // on the root of the file. The default is inserted as written, without replacing
        // parameters inside it.
        var value =
            scope.Use.Given.TryGetValue(parameter, out var given) ? given.Text
            : parameter == "i" && scope.Count is { } count ? count.ToString()
            : scope.Use.File.Root.Attributes().FirstOrDefault(a => a.Name.LocalName == parameter)?.Value;
        if (value == null)
            faults.Add(new(at, $"there is no parameter \"{parameter}\""));
        return value ?? "";
    }

    public void Apply(List<AttributeValue> written, Node node, Scope scope)
    {
        // Scripts are added before anything else is assigned, so that attributes can reach their
        // members wherever "script" stands in the element.
        foreach (
            var script in written
                .Where(w => w.Name == "script")
                .SelectMany(w =>
                    w.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(name => (Name: name, w.At))
                )
        )
        {
            var found = blueprints.Types.Scripts(script.Name);
            if (found.Count > 0)
                node.Parts.Add(new Part(node, found[0], script.At, scope.Use));
            // An ambiguous name is reported too, but its first match has been added, so its
            // attributes don't cause further faults.
            if (found.Count != 1)
                faults.Add(
                    new(
                        script.At,
                        found.Count == 0
                            ? $"there is no script \"{script.Name}\""
                            : $"several scripts are called \"{script.Name}\": {string.Join(", ", found)}"
                    )
                );
        }
        foreach (var one in written)
        {
            if (one.Name == "name")
                node.Name = one.Text;
            else if (one.Name != "script")
                Apply(one, node);
        }
    }

    private void Apply(AttributeValue written, Node node)
    {
        // Members of the object itself win over those of its parts.
        if (ObjectMembers.Find(written.Name) is { } own)
            Set(node, null, own, written);
        else if (Find(written.Name, node) is var (part, member))
            Set(node, part, member, written);
        else
            faults.Add(
                new(
                    written.At,
                    $"\"{node.Name}\" {DeclaredElsewhere(node, written.At)}knows no attribute \"{written.Name}\""
                )
            );
    }

    /// <summary>
    /// Members that claim the name come first, including the box's; then the element's component and its scripts.
    /// </summary>
    private (Part Part, Member Member)? Find(string attribute, Node node)
    {
        // "Label.text" addresses the member "text" of the first part whose type is called Label.
        // It doesn't fall back to other parts.
        if (attribute.IndexOf('.') is var dot and > 0)
        {
            var part = node.Parts.Find(p => p.Type.Name == attribute[..dot]);
            return part != null && MemberOf(part, attribute[(dot + 1)..]) is { } named ? (part, named) : null;
        }
        var known = node
            .Parts.Select(p => (Part: p, Member: MemberOf(p, attribute)!))
            .Where(k => k.Member != null)
            .ToList();
        // Find returns a default tuple if nothing matches, which is recognized by its null part.
        if (known.Find(k => k.Member.IsClaimed) is { Part: not null } claimed)
            return claimed;
        // The box is requested from the node only once one of its claimed members matches; its
        // unclaimed members aren't considered here.
        if (
            blueprints.Types.Box is { } box
            && blueprints.Types.Members(box).Find(attribute) is { IsClaimed: true } place
        )
            return (node.Box(box), place);
        return known.Count > 0 ? known[0] : null;
    }

    /// <summary>
    /// Completes the message when the value was written in another file than the node, as happens
    /// with handed-on parameters.
    /// </summary>
    private static string DeclaredElsewhere(Node node, Spot at) =>
        at.File == node.At.File ? "" : $"of {node.At.File}, line {node.At.Line}, ";

    private Member? MemberOf(Part part, string attribute) => blueprints.Types.Members(part.Type).Find(attribute);

    private void Set(Node node, Part? part, Member member, AttributeValue written)
    {
        // An action can't be parsed from text, so the written value is stored with its member. The
        // part is null for members of the object itself, so those must be neither actions nor
        // parts.
        if (member.Type == typeof(Action))
        {
            part!.Calls = [.. part.Calls.Where(c => c.Member != member), (member, written)];
            return;
        }
        if (member.IsPart && member.Item != typeof(Template))
        {
            part!.PartPaths = [.. part.PartPaths.Where(a => a.Member != member), (member, written)];
            return;
        }
        try
        {
            // Parsing comes first, so a faulty value leaves an earlier setting in place. Otherwise
            // the last one wins, even if one was written as "text" and the other as "Label.text".
            var value = blueprints.Types.Read(member, written.Text);
            node.Settings.RemoveAll(s => s.Part == part && s.Member == member);
            node.Settings.Add(new(part, member, value, written.At));
        }
        catch (Exception failure) when (Value.IsParseError(failure))
        {
            faults.Add(new(written.At, $"\"{written.Text}\" is no {member.Type.Name} for \"{written.Name}\""));
        }
    }
}
