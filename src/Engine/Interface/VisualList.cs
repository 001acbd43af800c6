/*
 * Flattens the scene tree of a canvas into lists, so that drawing and hit testing need not walk
 * the tree. Fill builds them and must run again when the structure changes. Entries name their
 * innermost group and clip by index, and each of those names its outer one, until None. Draw has
 * Prepare work out an alpha per group and a window per clip, then goes through the entries,
 * opening and closing clips on the way. ContentHash condenses the same lists into one number.
 */
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>The visuals of a canvas in tree order. Rebuilt only after the structure changes.</summary>
internal sealed partial class VisualList
{
    private const int None = -1;

    /// <summary>How far outlines and glows may extend beyond a visual's bounds.</summary>
    private const float Overhang = 8;

    private readonly List<DrawEntry> entries = [];
    private readonly List<Ancestor<Group>> groups = [];
    private readonly List<Ancestor<Clip>> clips = [];
    private readonly List<Cover> covers = [];
    /// <summary>
    /// Indexed like the groups, as windows is like the clips. Both are filled by Prepare and may be
    /// longer than their lists, so the slots beyond the count mean nothing.
    /// </summary>
    private float[] alphas = [];
    private Rect[] windows = [];

    /// <summary>A visual or nested canvas, with the indices of its innermost group and clip.</summary>
    private readonly record struct DrawEntry(Component Component, int Group, int Clip);

    /// <summary>
    /// Outer is smaller than the entry's own index, because Add appends ancestors first. Prepare
    /// relies on this.
    /// </summary>
    private readonly record struct Ancestor<T>(T Component, int Outer);

    public void Fill(SceneObject root)
    {
        entries.Clear();
        groups.Clear();
        clips.Clear();
        covers.Clear();
        Add(root, None, None);
        // Doubling leaves room to grow: 5 groups get 10 slots, and the next allocation comes with
        // the 11th.
        if (alphas.Length < groups.Count)
            alphas = new float[groups.Count * 2];
        if (windows.Length < clips.Count)
            windows = new Rect[clips.Count * 2];
    }

    /// <summary>Draws the visuals that overlap a rectangle of the canvas.</summary>
    public void Draw(Painter painter, Rect window)
    {
        var whole = painter.Alpha;
        Prepare(whole, window);
        // Taken before any clip begins, so that each one starts from the same matrix.
        var matrix = painter.Canvas.TotalMatrix;
        var covered = new DrawContext(painter, window, false, covers);
        var clip = None;
        var layer = 0;
        foreach (ref readonly var entry in CollectionsMarshal.AsSpan(entries))
        {
            painter.Alpha = entry.Group == None ? whole : alphas[entry.Group];
            // Skipped entries touch neither the clips nor the open layer.
            if (painter.Alpha <= 0)
                continue;
            var seen = entry.Clip == None ? window : windows[entry.Clip];
            if (seen.Width <= 0 || seen.Height <= 0)
                continue; // a card with a clip of its own, scrolled out of view
            if (entry.Component is Visual visual && !(visual.IsSeen && IsWithin(seen, visual)))
                continue;
            // Neighbours under the same clip share one covered layer. It was opened inside the
            // current clip, so it has to end before Enter changes the clips.
            if (layer > 0 && (entry.Clip != clip || entry.Component is not Visual { InCover: true }))
                layer = covered.EndCovered(layer);
            if (entry.Clip != clip)
                Enter(painter, ref clip, entry.Clip, matrix);
            if (entry.Component is Visual shown)
            {
                if (shown.InCover && layer == 0)
                    layer = covered.BeginCovered();
                shown.DrawGuarded(painter);
            }
            else
            {
                var inner = (Canvas)entry.Component;
                // The nested canvas inherits the alpha set above and draws only within the part
                // its clips leave visible.
                inner.Draw(painter, inner.ToOuter, seen);
            }
        }
        painter.Alpha = whole;
        // The layer ends before the clips around it are popped, the reverse of the order in which
        // they were opened.
        if (layer > 0)
            covered.EndCovered(layer);
        Enter(painter, ref clip, None, matrix);
    }

    /// <summary>A hash of everything visible, or null when something animates by itself.</summary>
    public int? ContentHash()
    {
        var hash = new HashCode();
        foreach (ref readonly var entry in CollectionsMarshal.AsSpan(entries))
        {
            // A nested canvas has no Version here, so it makes the result null just as a visual
            // without one does.
            if (entry.Component is not Visual { Version: { } version } visual)
                return null;
            hash.Add(version);
            hash.Add(visual.Look);
            hash.Add(visual.Object.Matrix);
            hash.Add(visual.Bounds);
        }
        foreach (ref readonly var group in CollectionsMarshal.AsSpan(groups))
            hash.Add(group.Component.Alpha);
        foreach (ref readonly var clip in CollectionsMarshal.AsSpan(clips))
        {
            hash.Add(clip.Component.Object.Matrix);
            hash.Add(clip.Component.Box.Rect);
        }
        return hash.ToHashCode();
    }

    // Indexed loops avoid allocating enumerators; in battle this list is rebuilt often.
    private void Add(SceneObject entry, int group, int clip)
    {
        var parts = entry.Components;
        var children = entry.Children;
        // Groups come first, so that a group also fades the visuals on its own object. A second
        // one on the same object nests in the first.
        for (var i = 0; i < parts.Count; i++)
        {
            if (parts[i] is not Group { IsLive: true } fade)
                continue;
            groups.Add(new(fade, group));
            group = groups.Count - 1;
        }
        for (var i = 0; i < parts.Count; i++)
        {
            if (parts[i] is Visual { IsSeen: true } visual)
                entries.Add(new DrawEntry(visual, group, clip));
            else if (parts[i] is Cover cover)
                covers.Add(cover);
        }
        // Clips come after the visuals, so a clip cuts the children but not the visuals on its own
        // object.
        for (var i = 0; i < parts.Count; i++)
        {
            if (parts[i] is not Clip { IsLive: true } cut)
                continue;
            clips.Add(new(cut, clip));
            clip = clips.Count - 1;
        }
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[i];
            if (!child.Active)
                continue;
            // A child with a space of its own is not walked into. A live canvas that is no layer
            // becomes a single entry, and other spaces are left out.
            if (child.OwnSpace == null)
                Add(child, group, clip);
            else if (child.OwnSpace is Canvas { IsLive: true, IsLayer: false } inner)
                entries.Add(new DrawEntry(inner, group, clip));
        }
    }

    private void Prepare(float whole, Rect window)
    {
        for (var i = 0; i < groups.Count; i++)
        {
            var (group, outer) = groups[i];
            // Outer alphas are ready by now, as they have lower indices. A group of 0.5 inside one
            // of 0.5 gives 0.25 when whole is 1, or 0.5 if it ignores its parents.
            alphas[i] = group.Alpha * (outer == None || group.IgnoresParents ? whole : alphas[outer]);
        }
        for (var i = 0; i < clips.Count; i++)
        {
            var (clip, outer) = clips[i];
            // A clip spanning 0 to 100 inside a window of 60 to 200 leaves 60 to 100. An empty
            // result makes Draw skip the entries under it.
            windows[i] = clip.Box.Rect.Transform(clip.Object.Matrix).Intersect(outer == None ? window : windows[outer]);
        }
    }

    private static bool IsWithin(Rect window, Visual visual) =>
        visual.IsIn(
            new Rect(
                window.X - Overhang,
                window.Y - Overhang,
                window.Width + 2 * Overhang,
                window.Height + 2 * Overhang
            )
        );

    // Pops the clips that do not enclose the target clip, then pushes those that do.
    private void Enter(Painter painter, ref int from, int to, in SKMatrix matrix)
    {
        // Going from clip C to clip B, both inside A, ends C, stops at A because it encloses B,
        // and then begins B. A target of None ends them all.
        while (from != None && !Encloses(from, to))
        {
            clips[from].Component.End(painter.Canvas);
            from = clips[from].Outer;
        }
        Enter(painter.Canvas, from, to, matrix);
        from = to;
    }

    private void Enter(SKCanvas canvas, int from, int to, in SKMatrix matrix)
    {
        if (to == from)
            return;
        var (clip, outer) = clips[to];
        // Recurses outwards first, so that outer clips begin before inner ones. It stops at from,
        // which the loop above has left as None or a clip enclosing the target.
        Enter(canvas, from, outer, matrix);
        clip.Begin(canvas, matrix);
    }

    /// <summary>
    /// A clip counts as enclosing itself, so staying in the same clip pops nothing.
    /// </summary>
    private bool Encloses(int outer, int inner)
    {
        while (inner != None && inner != outer)
            inner = clips[inner].Outer;
        return inner == outer;
    }
}
