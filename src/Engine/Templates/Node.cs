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

    /// <summary>For the root of a template within a template: the object that it is written in.</summary>
    public Node? Outer { get; set; }
    public Node Top => Parent?.Top ?? this;

    /// <summary>Its place in the finished blueprint.</summary>
    public int Index { get; set; }

    public Part? Find(Type type) => Parts.Find(p => p.Type.IsAssignableTo(type));

    /// <summary>Its box, which comes before all other components.</summary>
    public Part Box(Type type)
    {
        if (Find(type) is { } known)
            return known;
        var box = new Part(this, type, At, null);
        Parts.Insert(0, box);
        return box;
    }

    /// <summary>Everything beneath it, nearest first.</summary>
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

    /// <summary>It and everything beneath it, parents first, as objects stand in a scene.</summary>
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

    /// <summary>Members that an attribute told which part of the tree to take.</summary>
    public List<(Member Member, Written Path)> Asked { get; } = [];

    /// <summary>Members that an attribute told which method to call.</summary>
    public List<(Member Member, Written Call)> Calls { get; } = [];
}

/// <summary>A value for a member of a component or, without one, of the object itself.</summary>
internal readonly record struct Setting(Part? Part, Member Member, Value Value, Spot At);

/// <summary>A template within a template.</summary>
internal sealed record Prototype(string Name, Template Template, Spot At)
{
    public string Key { get; } = Member.Key(Name);
}
