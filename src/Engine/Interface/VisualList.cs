using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>What a canvas draws, in tree order. Filled after a change of structure only.</summary>
internal sealed partial class VisualList
{
    private const int None = -1;

    /// <summary>How far outlines and glows may stand out of a visual's bounds.</summary>
    private const float Overhang = 8;

    private readonly List<Thing> things = [];
    private readonly List<Surrounding<Group>> groups = [];
    private readonly List<Surrounding<Clip>> clips = [];
    private readonly List<Cover> covers = [];
    private float[] alphas = [];
    private Rect[] windows = [];

    /// <summary>A visual or an inner canvas, with the innermost group and clip around it.</summary>
    private readonly record struct Thing(Component What, int Group, int Clip);

    private readonly record struct Surrounding<T>(T By, int Outer);

    public void Fill(SceneObject root)
    {
        things.Clear();
        groups.Clear();
        clips.Clear();
        covers.Clear();
        Add(root, None, None);
        if (alphas.Length < groups.Count)
            alphas = new float[groups.Count * 2];
        if (windows.Length < clips.Count)
            windows = new Rect[clips.Count * 2];
    }

    /// <summary>Draws what lies at least in part within a rectangle of the canvas.</summary>
    public void Draw(Painter painter, Rect window)
    {
        var whole = painter.Alpha;
        Prepare(whole, window);
        var places = painter.Canvas.TotalMatrix;
        var covered = new View(painter, window, false, covers);
        var (clip, layer) = (None, 0);
        foreach (ref readonly var thing in CollectionsMarshal.AsSpan(things))
        {
            painter.Alpha = thing.Group == None ? whole : alphas[thing.Group];
            if (painter.Alpha <= 0)
                continue;
            var seen = thing.Clip == None ? window : windows[thing.Clip];
            if (thing.What is Visual visual && !(visual.IsSeen && IsWithin(seen, visual)))
                continue;
            if (layer > 0 && (thing.Clip != clip || thing.What is not Visual { InCover: true }))
                layer = covered.EndCovered(layer);
            if (thing.Clip != clip)
                Enter(painter, ref clip, thing.Clip, places);
            if (thing.What is Visual shown)
            {
                if (shown.InCover && layer == 0)
                    layer = covered.BeginCovered();
                shown.DrawGuarded(painter);
            }
            else
            {
                var inner = (Canvas)thing.What;
                inner.Draw(painter, inner.ToOuter, seen);
            }
        }
        painter.Alpha = whole;
        if (layer > 0)
            covered.EndCovered(layer);
        Enter(painter, ref clip, None, places);
    }

    /// <summary>A number that changes with whatever is seen, or none where something moves by itself.</summary>
    public int? Look()
    {
        var look = new HashCode();
        foreach (ref readonly var thing in CollectionsMarshal.AsSpan(things))
        {
            if (thing.What is not Visual { Version: { } version } visual)
                return null;
            look.Add(version);
            look.Add(visual.Look);
            look.Add(visual.Object.Matrix);
            look.Add(visual.Bounds);
        }
        foreach (ref readonly var group in CollectionsMarshal.AsSpan(groups))
            look.Add(group.By.Alpha);
        foreach (ref readonly var clip in CollectionsMarshal.AsSpan(clips))
        {
            look.Add(clip.By.Object.Matrix);
            look.Add(clip.By.Box.Rect);
        }
        return look.ToHashCode() | 1;
    }

    // Loops by number leave no garbage, and in battle this is filled often.
    private void Add(SceneObject thing, int group, int clip)
    {
        var (parts, children) = (thing.Components, thing.Children);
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
                things.Add(new Thing(visual, group, clip));
            else if (parts[i] is Cover cover)
                covers.Add(cover);
        }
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
            if (child.OwnSpace == null)
                Add(child, group, clip);
            else if (child.OwnSpace is Canvas { IsLive: true, IsLayer: false } inner)
                things.Add(new Thing(inner, group, clip));
        }
    }

    private void Prepare(float whole, Rect window)
    {
        for (var i = 0; i < groups.Count; i++)
        {
            var (group, outer) = groups[i];
            alphas[i] = group.Alpha * (outer == None || group.IgnoresParents ? whole : alphas[outer]);
        }
        for (var i = 0; i < clips.Count; i++)
        {
            var (clip, outer) = clips[i];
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

    // Leaves clips that do not lie around the wanted one, then enters those that do.
    private void Enter(Painter painter, ref int from, int to, in SKMatrix places)
    {
        while (from != None && !LiesAround(from, to))
        {
            clips[from].By.End(painter.Canvas);
            from = clips[from].Outer;
        }
        Enter(painter.Canvas, from, to, places);
        from = to;
    }

    private void Enter(SKCanvas canvas, int from, int to, in SKMatrix places)
    {
        if (to == from)
            return;
        var (clip, outer) = clips[to];
        Enter(canvas, from, outer, places);
        clip.Begin(canvas, places);
    }

    private bool LiesAround(int outer, int inner)
    {
        while (inner != None && inner != outer)
            inner = clips[inner].Outer;
        return inner == outer;
    }
}
