namespace Engine;

/// <summary>
/// Adds missing boxes. If one object of a region has a box, all get one; a region ends at a world or canvas. Labels do
/// not count, because they may also stand alone in a world.
/// </summary>
internal static class ImplicitBoxes
{
    public static void Complete(Node root, Type box)
    {
        foreach (var region in Regions(root))
        {
            if (
                !region.Exists(n =>
                    (n.Find(box) != null && n.Find(typeof(Label)) == null)
                    || n.Parent?.Find(typeof(ISpace)) is { } space && !space.Type.IsAssignableTo(typeof(IWorldSpace))
                )
            )
                continue;
            foreach (var node in region)
                node.Box(box);
        }
    }

    /// <summary>Splits the tree into regions at worlds and canvases, which belong to none.</summary>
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
