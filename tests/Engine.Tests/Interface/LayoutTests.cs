/*
 * Tests the layout with random trees instead of fixed examples. A tree of Node objects is the
 * plan, and Build makes scene objects from it. Each round changes the plan step by step, carries
 * every change over to the live objects with Apply or Move, and reads some sizes and positions on
 * the way. At the end the same plan is built afresh under a second canvas, and both trees must
 * give the same rectangles. Plan and scene must therefore stay in step: a setting changed in only
 * one of them makes the comparison meaningless.
 */
using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class LayoutTests : IDisposable
{
    private readonly TestGame game = new();
    /// <summary>
    /// The fixed seed repeats the same trees and changes on each run. Adding or reordering a call
    /// to Next changes everything that follows.
    /// </summary>
    private readonly Random random = new(7);

    public void Dispose() => game.Dispose();

    /// <summary>A tree that was changed must lay out like a fresh one, whatever was read in between.</summary>
    [Fact]
    public void Changes_leave_nothing_out_of_date()
    {
        for (var round = 0; round < 60; round++)
        {
            var plan = Plan(0);
            var root = new SceneObject("canvas").Add<Canvas>().Object;
            var live = Build(plan, root);
            for (var change = 0; change < 40; change++)
            {
                // The list is made before the move below alters the children, and it still holds
                // the same nodes afterwards.
                var all = plan.All().ToList();
                var node = all[random.Next(all.Count)];
                Change(node);
                Apply(node);
                if (change % 5 == 0)
                    Move(plan, node, all[random.Next(all.Count)]);
                // Reads about a quarter of the nodes, so that results worked out between changes
                // can go stale if a later change fails to reset them.
                foreach (var read in all.Where(_ => random.Next(4) == 0))
                    _ = random.Next(2) == 0 ? read.Made!.Get<Box>()!.Size : read.Made!.Position;
            }
            // The live tree is read before the fresh one is built, since Build points each node's
            // Made at the new objects.
            var seen = Rects(live, root);
            var fresh = new SceneObject("fresh").Add<Canvas>().Object;
            Assert.Equal(Rects(Build(plan, fresh), fresh), seen);
            root.Destroy();
            fresh.Destroy();
        }
    }

    private sealed class Node
    {
        public Vector2 Size = new(50);
        public Vector2 Share;
        public int Layout;
        public int Flexible = -1;
        public int Text = 10;
        public int At = 4;
        public bool Active = true;
        public bool Wrap;
        public bool Fits;
        public bool HasLabel;
        public float Spacing;
        public List<Node> Children = [];
        public SceneObject? Made;

        /// <summary>
        /// The node itself comes first, then its descendants; Move relies on this to find the root
        /// as a parent and to refuse a node as its own target.
        /// </summary>
        public IEnumerable<Node> All() => Children.SelectMany(c => c.All()).Prepend(this);
    }

    /// <summary>
    /// Depth runs from 0 to 3 with one to three children above the last level, so a tree has 4 to
    /// 40 nodes. HasLabel is set only here: a leaf keeps its label even when Move later gives it
    /// children.
    /// </summary>
    private Node Plan(int depth)
    {
        var node = new Node();
        for (var i = 0; i < 6; i++)
            Change(node);
        for (var i = depth == 3 ? 0 : random.Next(1, 4); i > 0; i--)
            node.Children.Add(Plan(depth + 1));
        node.HasLabel = node.Children.Count == 0;
        return node;
    }

    /// <summary>
    /// The root stays, and a node cannot go into its own subtree, which would make a loop. The new
    /// index is drawn after the removal, so it is also valid when the parent stays the same: of
    /// three children two are left, and 0 to 2 are possible. A place is kept only for an active
    /// node under a layout; elsewhere it would be one that the plan does not record and a fresh
    /// tree could not match.
    /// </summary>
    private void Move(Node plan, Node node, Node to)
    {
        if (node == plan || node.All().Contains(to))
            return;
        plan.All().First(n => n.Children.Contains(node)).Children.Remove(node);
        var at = random.Next(to.Children.Count + 1);
        to.Children.Insert(at, node);
        // Where the layout has the last word.
        node.Made!.SetParent(to.Made, keepPlace: to.Layout > 0 && node.Made.Active);
        if (node.Made.Index != at)
            node.Made.Index = at;
    }

    /// <summary>
    /// Changes one setting of the plan only; Apply must follow once the object exists. Upper bounds
    /// are exclusive, so Flexible runs from -1 to 2, and Spacing can be negative.
    /// </summary>
    private void Change(Node node)
    {
        switch (random.Next(10))
        {
            case 0:
                node.Size = new(random.Next(10, 300), random.Next(10, 200));
                break;
            case 1:
                node.Share = new(random.Next(2), random.Next(2));
                break;
            case 2:
                node.Layout = random.Next(4);
                break;
            case 3:
                node.Flexible = random.Next(-1, 3);
                break;
            case 4:
                node.Text = random.Next(1, 60);
                break;
            case 5:
                node.Active = random.Next(4) > 0;
                break;
            case 6:
                node.Wrap = !node.Wrap;
                break;
            case 7:
                node.Fits = !node.Fits;
                break;
            case 8:
                node.Spacing = random.Next(-5, 20);
                break;
            default:
                node.At = random.Next(9);
                break;
        }
    }

    private static SceneObject Build(Node node, SceneObject parent)
    {
        node.Made = new SceneObject("node", parent);
        node.Made.Add<Box>();
        Apply(node);
        foreach (var child in node.Children)
            Build(child, node.Made);
        return node.Made;
    }

    /// <summary>
    /// Writes the whole node each time and may run again on the same object. On an axis with a
    /// share of 1 the anchors are 0 and 1 and Grow is -10; with a share of 0 both anchors are 0.5
    /// and Grow is the size itself.
    /// </summary>
    private static void Apply(Node node)
    {
        var thing = node.Made!;
        var box = thing.Get<Box>()!;
        box.AnchorMin = new Vector2(0.5f) - node.Share / 2;
        box.AnchorMax = new Vector2(0.5f) + node.Share / 2;
        box.AlignTo((Align)node.At);
        box.Grow = new Vector2(node.Share.X > 0 ? -10 : node.Size.X, node.Share.Y > 0 ? -10 : node.Size.Y);
        if (node.Fits)
            box.FitContent();
        // The old layout goes even if its kind is unchanged, so that an object does not collect
        // several.
        thing.Get<Layout>()?.Destroy();
        Layout? layout = node.Layout switch
        {
            1 => thing.Add<Row>(),
            2 => thing.Add<Column>(),
            3 => thing.Add<Grid>(),
            _ => null,
        };
        if (layout is LinearLayout line)
            line.Spacing = node.Spacing;
        if (layout is Grid grid)
            grid.Cell = new(40, 30);
        thing.GetOrAdd<Item>().Flexible = new(node.Flexible);
        if (node.HasLabel)
        {
            var label = thing.GetOrAdd<Label>();
            label.Wrap = node.Wrap;
            label.Text = string.Concat(Enumerable.Repeat("ab ", node.Text));
        }
        thing.SetActive(node.Active);
    }

    /// <summary>
    /// Rectangles are taken relative to the given canvas, so that two trees can be compared, and
    /// rounded to whole units, so that small float differences do not count.
    /// </summary>
    private static List<Rect> Rects(SceneObject at, SceneObject canvas)
    {
        var boxes = new List<Box>();
        var own = canvas.Get<Box>()!;
        at.InChildren(boxes);
        return
        [
            .. boxes
                .Select(b => b.In(own))
                .Select(r => new Rect(MathF.Round(r.X), MathF.Round(r.Y), MathF.Round(r.Width), MathF.Round(r.Height))),
        ];
    }
}
