namespace Engine;

/// <summary>A compiled template with all wiring resolved. Creating a copy looks up nothing but named content.</summary>
internal sealed class Plan
{
    /// <summary>How many objects are created per frame while a scene loads.</summary>
    private const int ObjectsPerFrame = 500;

    private readonly Node[] nodes;
    private readonly Part[] parts;
    private readonly List<Wire> wires;
    private readonly List<CallWire> calls;

    public Plan(Node root, ComponentTypes types, List<Fault> faults)
    {
        if (types.Box is { } box)
            ImplicitBoxes.Complete(root, box);
        wires = new Wiring(types, root, faults).Run();
        calls = CallResolver.Run(root, faults);
        nodes = [.. root.InOrder()];
        parts = [.. nodes.SelectMany(n => n.Parts)];
        for (var i = 0; i < nodes.Length; i++)
        {
            nodes[i].Index = i;
            nodes[i].TrimExcess();
        }
        for (var i = 0; i < parts.Length; i++)
            parts[i].Index = i;
        Faults = faults;
    }

    public IReadOnlyList<Fault> Faults { get; }
    public IReadOnlyList<Node> Nodes => nodes;

    /// <summary>
    /// Builds the tree under an inactive root, yielding progress so that callers can spread it over frames.
    /// </summary>
    public IEnumerable<float> Fill(SceneObject root)
    {
        App.Current.Shared<TemplateCache>().LogFaults(this);
        var objects = new SceneObject[nodes.Length];
        var components = new Component[parts.Length];
        foreach (var node in nodes)
        {
            var made = objects[node.Index] =
                node.Parent == null ? root : new SceneObject(node.Name, objects[node.Parent.Index]);
            foreach (var part in node.Parts)
                components[part.Index] = made.Add((Component)Activator.CreateInstance(part.Type, nonPublic: true)!);
            if ((node.Index + 1) % ObjectsPerFrame == 0)
                yield return (node.Index + 1f) / nodes.Length;
        }
        foreach (var node in nodes)
        {
            foreach (var (part, member, value, _) in node.Settings)
                Set(member, part == null ? objects[node.Index] : components[part.Index], value.Get());
        }
        foreach (var (of, member, targets) in wires)
            Set(member, components[of.Index], Wired(member, targets, objects, components));
        foreach (var (of, member, call, target, method) in calls)
        {
            var caller = objects[of.Node.Index];
            Action run =
                target == null
                    ? () => call.RunAbove(root, caller)
                    : () => call.Run(components[target.Index], method!, caller);
            Set(member, components[of.Index], run);
        }
    }

    private static object? Wired(
        Member member,
        IReadOnlyList<object> targets,
        SceneObject[] objects,
        Component[] components
    )
    {
        if (!member.Type.IsArray)
            return Made(targets[0]);
        var array = Array.CreateInstance(member.Item, targets.Count);
        for (var i = 0; i < targets.Count; i++)
            array.SetValue(Made(targets[i]), i);
        return array;

        object Made(object target) =>
            target switch
            {
                Node node => objects[node.Index],
                Part part => components[part.Index],
                _ => target,
            };
    }

    // A setter that throws is logged, and the rest of the copy is still built.
    private static void Set(Member member, object on, object? value)
    {
        try
        {
            member.Set(on, value);
        }
        catch (System.Reflection.TargetInvocationException refused)
        {
            Log.Failure(refused.InnerException!, on);
        }
    }
}
