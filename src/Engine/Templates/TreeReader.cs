/*
 * Builds a tree of nodes from a template's XML by recursive descent. The private Read makes a node
 * for an element, or hands over to Use when the name belongs to another template file. Use then
 * reads that file's root under a FileUse of its own, whose User links lead back through the files
 * that are being expanded. ReadChildren sends each child on as a slot, a prototype, a repeated
 * element or a plain one. Problems go into the shared fault list and reading goes on.
 */
using System.Globalization;
using System.Xml.Linq;

namespace Engine;

/// <summary>Converts a template file to a tree of nodes, expanding the templates that it uses.</summary>
internal sealed class TreeReader(Blueprints blueprints, List<Fault> faults)
{
    /// <summary>Attributes that control how an element is read instead of setting a member.</summary>
    public static readonly HashSet<string> ReservedAttributes = ["name", "style", "script", "count", "use"];

    private readonly AttributeReader attributes = new(blueprints, faults);
    /// <summary>
    /// The use at which the search for cycles in Use stops. It is null for a whole file, so that
    /// search runs to the outermost user. For a prototype it is the use that holds it, so a
    /// prototype may contain the template in which it is written.
    /// </summary>
    private FileUse? around;

    public Node Read(TemplateFile file)
    {
        var use = new FileUse(file, null);
        return use.Root = Read(file.Root.Name.LocalName, file.Root, new Scope(use), null);
    }

    /// <summary>Reads a prototype's element as a root of its own.</summary>
    public Node Read(XElement prototype, Scope scope)
    {
        around = scope.Use;
        var name = (string?)prototype.Attribute("use") ?? "Template";
        return Read(name, prototype, scope, null);
    }

    private Node Read(string name, XElement element, Scope scope, Node? parent)
    {
        var at = scope.Use.File.At(element);
        var written = attributes.Of(element, scope);
        var type = blueprints.Types.Element(name);
        // An element type wins over a template file of the same name.
        if (type == null && blueprints.File(name) is { } file)
            return Use(file, element, written, scope, parent);
        // An unknown name still becomes a node, without a part, so that the faults among its
        // children are found in the same run.
        if (type == null && name is not ("Template" or "Slot"))
            faults.Add(new(at, blueprints.Unknown(name)));

        var node = Add(new Node(parent, name, at));
        if (type != null)
            node.Parts.Add(new Part(node, type, at, scope.Use));
        attributes.Apply(written, node, scope);
        ReadChildren(element, scope, node);
        return node;
    }

    /// <summary>
    /// Expands an element that names another template, then applies the element's attributes to that root.
    /// </summary>
    private Node Use(TemplateFile file, XElement element, List<AttributeValue> written, Scope scope, Node? parent)
    {
        // If A uses B and B uses A, the walk starts at B's use, reaches A's and finds the same
        // file. The empty node returned then ends the recursion.
        for (var at = scope.Use; at != null && at != around; at = at.User)
        {
            if (at.File != file)
                continue;
            faults.Add(new(scope.Use.File.At(element), $"the template {file.Name} would contain itself"));
            return Add(new Node(parent, file.ShortName, scope.Use.File.At(element)));
        }
        // The element's children wait here for FillSlot, with the scope in which they were
        // written.
        var use = new FileUse(file, scope.Use) { Content = element, ContentScope = scope };
        // Has to come before the root is read, since the new scope reaches these values through
        // the use.
        foreach (var one in written.Where(w => file.Root.Attribute(w.Name) != null))
            use.Given[one.Name] = one;
        // The file's root takes the place of the element directly under the parent, without a
        // level in between.
        var node = use.Root = Read(file.Root.Name.LocalName, file.Root, new Scope(use), parent);
        node.Name = file.ShortName;
        attributes.Apply(written.FindAll(w => !blueprints.IsParameter(file, w.Name)), node, scope);
        // FillSlot sets HasSlot during the Read above, so the test is only valid here. Without a
        // slot the children follow the root's own.
        if (!use.HasSlot)
            ReadChildren(element, scope, node);
        return node;
    }

    private void ReadChildren(XElement parent, Scope scope, Node node)
    {
        foreach (var child in parent.Elements())
        {
            if (child.Name == "Slot")
                FillSlot(child, scope, node);
            else if (child.Name == "Prototype")
                AddPrototype(child, scope, node);
            else if (child.Attribute("count") is { } count)
                Repeat(child, count, scope, node);
            else
                Read(child.Name.LocalName, child, scope, node);
        }
    }

    private void Repeat(XElement element, XAttribute count, Scope scope, Node node)
    {
        // A failed parse leaves zero copies. "3" makes copies with the counts 0, 1 and 2.
        if (!int.TryParse(attributes.Fill(count, scope).Text, CultureInfo.InvariantCulture, out var copies))
            faults.Add(new(scope.Use.File.At(count), $"\"{count.Value}\" is no count"));
        for (var i = 0; i < copies; i++)
        {
            var copy = Read(element.Name.LocalName, element, scope with { Count = i }, node);
            // Three copies named "star" become "star0", "star1" and "star2", the names that Wiring
            // looks for when it fills an array.
            if (element.Attribute("name")?.Value.Contains("{i}") != true)
                copy.Name += i;
        }
    }

    /// <summary>
    /// A slot with attributes becomes an object around the user's children; a bare slot only marks their position.
    /// </summary>
    private void FillSlot(XElement slot, Scope scope, Node node)
    {
        var use = scope.Use;
        use.HasSlot = true;
        if (slot.HasAttributes)
            node = Read("Slot", slot, scope, node);
        // Content is null when the file is read by itself, and the slot then stays empty.
        if (use.Content is { } content)
            ReadChildren(content, use.ContentScope, node);
    }

    private void AddPrototype(XElement element, Scope scope, Node node)
    {
        var name = attributes.Name(element, scope) ?? "Prototype";
        node.Prototypes.Add(
            new Prototype(
                name,
                new Template(name, new Blueprint(blueprints, element, scope, node)),
                scope.Use.File.At(element)
            )
        );
    }

    private static Node Add(Node node)
    {
        node.Parent?.Children.Add(node);
        return node;
    }
}
