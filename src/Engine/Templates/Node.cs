namespace Engine;

/// <summary>An object of a blueprint.</summary>
internal sealed class Node(Node? parent, string name, Spot at)
{
    public Node? Parent => parent;
    public Spot At => at;
    public string Name { get; set; } = name;
    public string Key => Member.Key(Name);
    public List<Node> Children { get; } = [];
    public List<Part> Parts { get; } = [];
    public List<Setting> Settings { get; } = [];
    public List<Prototype> Prototypes { get; } = [];

    /// <summary>For a prototype's root, the node in which it is declared.</summary>
    public Node? Outer { get; set; }
    public Node Top => Parent?.Top ?? this;

    /// <summary>The number in the compiled plan.</summary>
    public int Index { get; set; }

    public Part? Find(Type type) => Parts.Find(p => p.Type.IsAssignableTo(type));

    /// <summary>Gets or adds the box, which comes before all other components.</summary>
    public Part Box(Type type)
    {
        if (Find(type) is { } known)
            return known;
        var box = new Part(this, type, At, null);
        Parts.Insert(0, box);
        return box;
    }

    /// <summary>The descendants, breadth first.</summary>
    public IEnumerable<Node> Below()
    {
        var queue = new Queue<Node>(Children);
        while (queue.TryDequeue(out var next))
        {
            yield return next;
            foreach (var child in next.Children)
                queue.Enqueue(child);
        }
    }

    /// <summary>This node and its descendants, depth first as in a scene.</summary>
    public IEnumerable<Node> InOrder()
    {
        yield return this;
        foreach (var child in Children)
        {
            foreach (var node in child.InOrder())
                yield return node;
        }
    }

    public IEnumerable<Node> Upward()
    {
        for (var node = this; node != null; node = node.Parent)
            yield return node;
    }
}

/// <summary>A component of a blueprint, and the use of the file that it was written in.</summary>
internal sealed class Part(Node node, Type type, Spot at, FileUse? writtenIn)
{
    public Node Node => node;
    public Type Type => type;
    public Spot At => at;
    public FileUse? WrittenIn => writtenIn;
    public int Index { get; set; }

    /// <summary>Members whose attribute gives the path of a part.</summary>
    public (Member Member, AttributeValue Path)[] PartPaths { get; set; } = [];

    /// <summary>Members whose attribute gives a method to call.</summary>
    public (Member Member, AttributeValue Call)[] Calls { get; set; } = [];
}

/// <summary>A value for a member of a component or, when Part is null, of the object itself.</summary>
internal readonly record struct Setting(Part? Part, Member Member, Value Value, Spot At);

/// <summary>A template within a template.</summary>
internal sealed record Prototype(string Name, Template Template, Spot At)
{
    public string Key { get; } = Member.Key(Name);
}
