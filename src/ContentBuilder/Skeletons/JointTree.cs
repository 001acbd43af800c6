using System.Numerics;

namespace ContentBuilder;

/// <summary>
/// A figure put together: its parts from the root outward, in places that go up from the ground below its middle.
/// </summary>
internal sealed class JointTree
{
    private readonly Figure figure;
    private readonly List<Joint> joints = [];

    /// <param name="Names">What its clips may call it.</param>
    /// <param name="Min">The lower left corner of its drawings, seen from the hinge, and their upper right one.</param>
    /// <param name="Outline">The outermost points of its drawings, seen from the hinge.</param>
    internal sealed record Joint(
        string Name,
        string[] Names,
        int Parent,
        Vector2 Hinge,
        Vector2 Min,
        Vector2 Max,
        Vector2[] Outline,
        bool IsHidden,
        SecondaryMotion? SecondaryMotion
    )
    {
        public Vector2 Middle => (Min + Max) / 2;
    }

    public JointTree(Figure figure)
    {
        this.figure = figure;
        joints.Add(new Joint("all", ["all"], -1, Vector2.Zero, default, default, [], false, null));
        var order = new List<int>();
        for (var i = 0; i < figure.Parts.Count; i++)
            Add(i, order, 0);
        JointOf = new int[figure.Parts.Count];
        for (var i = 0; i < order.Count; i++)
            JointOf[order[i]] = i + 1;
    }

    /// <summary>Each joint comes after the one it hangs on.</summary>
    public IReadOnlyList<Joint> Joints => joints;

    /// <summary>The joint of each part of the figure.</summary>
    public int[] JointOf { get; }

    public int Find(string name) => joints.FindIndex(j => j.Name == name);

    /// <summary>Turns a place of the canvas, whose y goes down, into one of the tree.</summary>
    public Vector2 FromCanvas(Vector2 place) => new(place.X - figure.Canvas / 2, figure.Ground - place.Y);

    private void Add(int index, List<int> order, int depth)
    {
        if (order.Contains(index) || depth > figure.Parts.Count)
            return;
        var part = figure.Parts[index];
        var on = figure.Parts.FindIndex(p => p.Name == part.Parent);
        if (on >= 0)
            Add(on, order, depth + 1);
        order.Add(index);

        var sprites = figure
            .Skins.Select(s => s.Sprites.GetValueOrDefault(part.Name, ""))
            .Append(part.Sprite)
            .Where(s => s != "")
            .Distinct();
        var frames = sprites.Select(s => figure.FrameOf(s)).OfType<Drawings.Frame>().DefaultIfEmpty().ToList();
        var hinge = frames[0].Hinge;
        var (min, max) = (
            frames.Select(f => f.Min - f.Hinge).Aggregate(Vector2.Min),
            frames.Select(f => f.Min + f.Size - f.Hinge).Aggregate(Vector2.Max)
        );
        Vector2[] outline =
        [
            .. frames.SelectMany(f => (f.Outline ?? []).Select(p => new Vector2(p.X - f.Hinge.X, f.Hinge.Y - p.Y))),
        ];
        string[] names =
            part.Name == figure.Hand ? [part.Name, "hand"]
            : part.Name.StartsWith("arm", StringComparison.Ordinal) ? [part.Name, "free"]
            : [part.Name];
        joints.Add(
            new Joint(
                part.Name,
                names,
                Math.Max(0, Find(part.Parent)),
                FromCanvas(part.At ?? hinge),
                new Vector2(min.X, -max.Y),
                new Vector2(max.X, -min.Y),
                outline,
                figure.Rig.Hidden.Contains(part.Name),
                figure.Rig.Follows.TryGetValue(part.Name, out var follow) ? follow : null
            )
        );
    }
}
