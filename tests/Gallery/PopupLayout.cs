using System.Numerics;
using Engine;
using Game;

namespace Gallery;

/// <summary>Where the texts and buttons of the frontmost popup lie, at one shape of window.</summary>
internal sealed class PopupLayout
{
    /// <summary>In reference pixels. Labels and drawings have about so much empty border.</summary>
    private const float Tolerance = 8;

    /// <summary>Keyed by the path of child indexes, because names repeat.</summary>
    private readonly Dictionary<string, Place> places = [];

    public PopupLayout()
    {
        if (PopupManager.IsAnyOpen && PopupManager.Instance.GetCurrentPopup()?.Get<Box>() is { } popup)
            AddChildren(popup, "");
    }

    /// <summary>The boxes that leave their parent or cover a sibling here, but not in the designed layout.</summary>
    public IEnumerable<string> Collisions(PopupLayout designed)
    {
        var pairs = places
            .Where(place => designed.places.ContainsKey(place.Key))
            .Select(place => (Now: place.Value, Designed: designed.places[place.Key]));
        foreach (var siblings in pairs.GroupBy(pair => pair.Now.Object.Parent))
        foreach (var (i, box) in siblings.Index())
        {
            if (box.Now.Overhang > box.Designed.Overhang + Tolerance)
                yield return $"{box.Now.Object} leaves its parent by {box.Now.Overhang:0} pixels";
            foreach (var other in siblings.Take(i))
                if (box.Now.Overlap(other.Now) > Tolerance && box.Designed.Overlap(other.Designed) <= 1)
                    yield return $"{box.Now.Object} covers {other.Now.Object.Name}";
        }
    }

    private void AddChildren(Box parent, string path)
    {
        // What is clipped or scaled as a whole is meant to be larger than its parent.
        var holdsChildren = parent.Object.Get<Clip>() == null && parent.Object.LocalScale == Vector2.One;
        foreach (var child in parent.Object.Children.Where(child => child.Active && HasTextOrButton(child)))
        {
            if (child.Get<Box>() is not { } box)
                continue;
            var key = $"{path}/{child.Index}";
            if (holdsChildren)
                places[key] = new Place(child, box.In(parent), parent.Rect);
            AddChildren(box, key);
        }
    }

    private static bool HasTextOrButton(SceneObject at) =>
        at.InChildren<Label>() != null || at.InChildren<Button>() != null;

    private sealed record Place(SceneObject Object, Rect Rect, Rect Parent)
    {
        public float Overhang => Math.Max(0, Math.Max(Rect.Top - Parent.Top, Parent.Bottom - Rect.Bottom));

        public float Overlap(Place other) =>
            Rect.Overlaps(other.Rect) && Rect.Intersect(other.Rect) is var both ? Math.Min(both.Width, both.Height) : 0;
    }
}
