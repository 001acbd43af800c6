namespace Engine;

/// <summary>
/// Sees to it that interface objects have boxes: where one has, all have that hang together with it, up to the next world
/// or canvas. Only labels also stand in worlds, with a box of their own among objects without one.
/// </summary>
internal static class Boxes
{
    public static void Complete(Node root, Type box)
    {
        foreach (var region in Regions(root))
        {
            if (
                !region.Exists(n =>
                    (n.Find(box) != null && n.Find(typeof(Label)) == null)
                    || n.Parent?.Find(typeof(ISpace)) is { } space && !space.Type.IsAssignableTo(typeof(IField))
                )
            )
                continue;
            foreach (var node in region)
                node.Box(box);
        }
    }

    /// <summary>Spaces stand alone; what is between them hangs together.</summary>
    private static IEnumerable<List<Node>> Regions(Node root)
    {
        var starts = new Queue<Node>([root]);
        while (starts.TryDequeue(out var start))
        {
            var region = new List<Node>();
            Collect(start, region, starts);
            if (region.Count > 0)
                yield return region;
        }
    }

    private static void Collect(Node node, List<Node> region, Queue<Node> starts)
    {
        if (node.Find(typeof(ISpace)) != null)
        {
            foreach (var child in node.Children)
                starts.Enqueue(child);
            return;
        }
        region.Add(node);
        foreach (var child in node.Children)
            Collect(child, region, starts);
    }
}
