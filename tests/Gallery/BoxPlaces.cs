using Engine;
using Game;

namespace Gallery;

/// <summary>Where the boxes of the frontmost popup lie, each in its parent, at one shape of window.</summary>
internal sealed class BoxPlaces
{
    /// <summary>In reference pixels. Drawings and labels have about so much empty border.</summary>
    private const float Tolerance = 8;

    /// <summary>By the indexes that lead to the parent, as names repeat.</summary>
    private readonly Dictionary<string, Family> families = [];

    public BoxPlaces()
    {
        if (PopupManager.IsAnyOpen && PopupManager.Instance.GetCurrentPopup()?.Get<Box>() is { } popup)
            Add(popup, "");
    }

    /// <summary>The boxes that leave their parent or cover a sibling here, and do not in the design.</summary>
    public IEnumerable<string> Collisions(BoxPlaces design)
    {
        foreach (var (key, (parent, children)) in families)
        {
            if (design.families.GetValueOrDefault(key) is not { } meant || meant.Children.Count != children.Count)
                continue;
            foreach (var (i, (name, rect)) in children.Index())
            {
                if (Overhang(rect, parent) > Overhang(meant.Children[i].Rect, meant.Parent) + Tolerance)
                    yield return $"{name} leaves its parent by {Overhang(rect, parent):0}";
                for (var j = 0; j < i; j++)
                    if (Depth(rect, children[j].Rect) > Tolerance && Depth(meant.Children[i].Rect, meant.Children[j].Rect) <= 1)
                        yield return $"{name} covers {children[j].Name.Split('/')[^1]} by {Depth(rect, children[j].Rect):0}";
            }
        }
    }

    private static float Overhang(Rect box, Rect parent) =>
        Math.Max(0, Math.Max(box.Top - parent.Top, parent.Bottom - box.Bottom));

    private static float Depth(Rect a, Rect b) =>
        a.Overlaps(b) ? Math.Min(a.Intersect(b).Width, a.Intersect(b).Height) : 0;

    private void Add(Box parent, string key)
    {
        var boxes = parent.Object.Children.Where(child => child.Active).Select(child => child.Get<Box>()).OfType<Box>().ToList();
        if (parent.Object.Get<Clip>() == null)
            families[key] = new(parent.Rect, [.. boxes.Select(box => (box.Object.ToString(), box.In(parent)))]);
        foreach (var box in boxes)
            Add(box, $"{key}/{box.Object.Index}");
    }

    private sealed record Family(Rect Parent, List<(string Name, Rect Rect)> Children);
}
