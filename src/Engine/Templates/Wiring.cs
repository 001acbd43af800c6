/*
 * Works out which nodes, components and templates the wired members of a tree refer to. Run takes
 * each part's written paths first and then its remaining wired members. Add searches at and below
 * the part's own node, and for a required member falls back to the rest of the tree. The results
 * are returned as wires and no member is set here; problems go into the fault list. Run is meant
 * for one call per instance, since a second would add the same wires again.
 */
namespace Engine;

/// <summary>A member and the parts of the tree that it refers to.</summary>
internal readonly record struct Wire(Part Of, Member Member, IReadOnlyList<object> Targets);

/// <summary>Finds the objects, components and prototypes that the wired members of a tree ask for.</summary>
internal sealed class Wiring(ComponentTypes types, Node root, List<Fault> faults)
{
    private readonly List<Wire> found = [];

    /// <summary>
    /// Collected at the first use and then kept, so nodes added to the tree later are not seen.
    /// </summary>
    private List<Node> All => field ??= [root, .. root.Below()];

    public List<Wire> Run()
    {
        foreach (var part in All.SelectMany(n => n.Parts))
        {
            // A path written in the template must lead somewhere, even when the member itself is
            // optional.
            foreach (var (member, path) in part.PartPaths)
                Add(part, member, path.Text, path.At, isOptional: false);
            foreach (var member in types.Members(part.Type).All)
            {
                // Skips members that a path has just handled or an attribute sets.
                if (
                    !member.IsWired
                    || Array.Exists(part.PartPaths, a => a.Member == member)
                    || part.Node.Settings.Exists(s => s.Part == part && s.Member == member)
                )
                    continue;
                if (member.IsPartList)
                    faults.Add(
                        new(
                            part.At,
                            $"{part.Type.Name} wants an array, not a {member.Type.Name}, for \"{member.Name}\""
                        )
                    );
                else if (member.IsPart)
                    Add(part, member, member.Path ?? member.Name, part.At, member.IsOptional);
                else if (!member.IsOptional && Value.IsContent(member.Type))
                    faults.Add(new(part.At, $"{part.Type.Name} needs the attribute \"{member.Name}\""));
            }
        }
        return found;
    }

    private void Add(Part part, Member member, string path, Spot at, bool isOptional)
    {
        // The count shows whether the search has already reported a more exact fault, such as a
        // node of the wrong kind. The general message is then left out.
        var before = faults.Count;
        var targets =
            member.Type.IsArray ? FindMany(part, member, path, at)
            : FindOne(part.Node, member, path, at) is { } one ? [one]
            : [];
        if (targets.Count == 0 && !isOptional)
        {
            targets = FindOutside(part, member, path, at);
            if (targets.Count == 0 && faults.Count == before)
                faults.Add(new(at, $"{part.Type.Name} finds no {member.Item.Name} \"{path}\"", Missing.Part));
        }
        // An array without targets still gets a wire, with an empty list. A single member without
        // a target gets none.
        if (targets.Count > 0 || member.Type.IsArray)
            found.Add(new(part, member, targets));
    }

    /// <summary>Finds the nearest descendant with a name, or the one at a path.</summary>
    private object? FindOne(Node from, Member member, string path, Spot at)
    {
        if (path == ".")
            return Of(from, member, at);
        var steps = path.Split('/');
        // Each step before the last must be a direct child: "a/b/c" goes to child a, then to its
        // child b.
        for (var i = 0; i < steps.Length - 1; i++)
        {
            if (from.Children.Find(c => c.Key == Member.Key(steps[i])) is not { } next)
                return null;
            from = next;
        }
        var key = Member.Key(steps[^1]);
        // The node's own prototypes come first, ahead of those further down.
        if (member.Item == typeof(Template))
            return from.Below().Prepend(from).SelectMany(n => n.Prototypes).FirstOrDefault(p => p.Key == key)?.Template;
        // A single name may lie at any depth, but the last step of a longer path must be a direct
        // child.
        var named =
            steps.Length > 1 ? from.Children.Find(c => c.Key == key) : from.Below().FirstOrDefault(n => n.Key == key);
        return named == null ? null : Of(CheckUnique(named), member, at);
    }

    /// <summary>Finds "star0", "star1" and so on, or else the children of "star".</summary>
    private IReadOnlyList<object> FindMany(Part part, Member member, string path, Spot at)
    {
        var items = new List<object>();
        // Stops at the first number that yields nothing.
        while (FindOne(part.Node, member, path + items.Count, at) is { } item)
            items.Add(item);
        var key = Member.Key(path);
        var keys = Keys(part.Node, member).ToHashSet();
        // The highest number in use, or -1. With "star0" and "star2" it is 2 while one item was
        // found, so the gap at "star1" is reported. If "star1" exists but is of the wrong kind,
        // FindOne has already reported it, and the test on the keys avoids a second fault.
        var last = keys.Select(k =>
                k.StartsWith(key, StringComparison.Ordinal) && int.TryParse(k.AsSpan(key.Length), out var n) ? n : -1
            )
            .DefaultIfEmpty(-1)
            .Max();
        if (last > items.Count && !keys.Contains(key + items.Count))
            faults.Add(new(at, $"{part.Type.Name} finds \"{path}{last}\" but no \"{path}{items.Count}\""));
        // Once any numbered name exists, the children of "star" are not used instead.
        if (items.Count > 0 || last >= 0)
            return items;
        if (member.Item == typeof(Template))
            return [.. part.Node.Below().FirstOrDefault(n => n.Key == key)?.Prototypes.Select(p => p.Template) ?? []];
        // Children that lack the wanted component are left out without a fault.
        return
        [
            .. part.Node.Below().FirstOrDefault(n => n.Key == key)?.Children.Select(c => Of(c, member)).OfType<object>()
                ?? [],
        ];
    }

    /// <summary>The fallback for a part that is not a descendant: the only one of its name in the whole tree.</summary>
    private IReadOnlyList<object> FindOutside(Part part, Member member, string path, Spot at)
    {
        if (path.Contains('/') || path == ".")
            return [];
        // The search is repeated from the root through a temporary part, which keeps the type and
        // spot for messages. A part on the root has already searched the whole tree.
        if (member.Type.IsArray)
            return part.Node == root ? [] : FindMany(new Part(root, part.Type, at, null), member, path, at);
        var key = Member.Key(path);
        if (member.Item == typeof(Template))
            return Only(All.SelectMany(n => n.Prototypes).Where(p => p.Key == key).Select(p => (object)p.Template));
        var named = All.FindAll(n => n.Key == key);
        // Nodes of the right kind are preferred: of two called "title", the one with the wanted
        // component wins. If none fits, all go through the reporting Of, which names the wrong
        // kind.
        var right = named.FindAll(n => Of(n, member) != null);
        return Only((right.Count > 0 ? right : named).Select(n => Of(n, member, at)).OfType<object>());

        IReadOnlyList<object> Only(IEnumerable<object> found)
        {
            var several = found.ToList();
            if (several.Count > 1)
                faults.Add(
                    new(at, $"{part.Type.Name} finds {several.Count} times \"{path}\" outside of its own object")
                );
            // Several matches are reported and none is picked.
            return several.Count == 1 ? several : [];
        }
    }

    private Node CheckUnique(Node named)
    {
        // Compares siblings only, so the same name elsewhere in the tree is allowed. The node is
        // returned even with a twin.
        if (named.Parent?.Children.Find(c => c != named && c.Key == named.Key) is { } twin)
            faults.Add(new(twin.At, $"there is already a \"{named.Name}\" beside it, and a script asks for that name"));
        return named;
    }

    private object? Of(Node node, Member member, Spot at)
    {
        var part = Of(node, member);
        if (part == null)
            faults.Add(new(at, $"\"{node.Name}\" is no {member.Item.Name}"));
        return part;
    }

    private static object? Of(Node node, Member member) =>
        member.Item == typeof(SceneObject) ? node : node.Find(member.Item);

    /// <summary>
    /// Covers the same range as FindOne with a single name, so that the check for gaps sees what
    /// the search could find.
    /// </summary>
    private static IEnumerable<string> Keys(Node node, Member member) =>
        member.Item == typeof(Template)
            ? node.Below().Prepend(node).SelectMany(n => n.Prototypes).Select(p => p.Key)
            : node.Below().Select(n => n.Key);
}
