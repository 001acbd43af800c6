using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// The visuals of a world or sort group. Rebuilt after the structure changes, and sorted before each draw.
/// </summary>
internal sealed class DrawList
{
    private readonly List<Item> items = [];

    private struct Item(Component component, int index)
    {
        public readonly Component Component = component;
        public readonly long CreationOrder = (long)component.Object.Id << 32 | (uint)index;
        public int Order;
        public float Height;
    }

    /// <summary>
    /// Collects the visuals beneath an object. Nested groups get their own list; nested spaces are skipped.
    /// </summary>
    public void Fill(SceneObject root)
    {
        items.Clear();
        Add(root, isRoot: true);
    }

    /// <param name="backdropCache">Draws the backdrops that lie behind everything else.</param>
    public void Draw(in DrawContext view, BackdropCache? backdropCache = null)
    {
        Sort(view.ByHeight);
        var layer = 0;
        foreach (ref readonly var item in CollectionsMarshal.AsSpan(items)[DrawBackdrops(view, backdropCache)..])
        {
            var visual = item.Component as Visual;
            if (layer > 0 && visual is not { InCover: true })
                layer = view.EndCovered(layer);
            if (visual == null)
            {
                ((SortGroup)item.Component).DrawList.Draw(view);
            }
            else if (visual.IsSeen && visual.IsIn(view.Area))
            {
                if (visual.InCover && layer == 0)
                    layer = view.BeginCovered();
                visual.DrawGuarded(view.Painter);
            }
        }
        if (layer > 0)
            view.EndCovered(layer);
    }

    /// <returns>How many items it has drawn or skipped.</returns>
    private int DrawBackdrops(in DrawContext view, BackdropCache? cache)
    {
        if (cache == null)
            return 0;
        cache.Backdrops.Clear();
        var next = 0;
        for (; next < items.Count && items[next].Component is Backdrop { InCover: false } backdrop; next++)
        {
            if (backdrop.IsSeen && backdrop.IsIn(view.Area))
                cache.Backdrops.Add(backdrop);
        }
        if (cache.Backdrops.Count > 0)
            cache.Draw(view.Painter);
        return next;
    }

    private void Add(SceneObject at, bool isRoot)
    {
        if (!at.Active || (!isRoot && at.OwnSpace != null))
            return;
        if (!isRoot && at.Get<SortGroup>() is { IsLive: true } group)
        {
            items.Add(new Item(group, 0));
            group.DrawList.Fill(at);
            return;
        }
        // Indexed loops avoid allocating enumerators.
        for (var i = 0; i < at.Components.Count; i++)
        {
            if (at.Components[i] is Visual { IsSeen: true } visual)
                items.Add(new Item(visual, items.Count));
        }
        for (var i = 0; i < at.Children.Count; i++)
            Add(at.Children[i], isRoot: false);
    }

    private void Sort(bool byHeight)
    {
        var all = CollectionsMarshal.AsSpan(items);
        var isSorted = true;
        for (var i = 0; i < all.Length; i++)
        {
            ref var item = ref all[i];
            item.Order = item.Component is Visual visual ? visual.Order : ((SortGroup)item.Component).Order;
            item.Height = byHeight ? item.Component.Object.Position.Y : 0;
            isSorted &= i == 0 || Compare(all[i - 1], item) <= 0;
        }
        if (!isSorted)
            all.Sort(Compare);
    }

    // Within one order, lower objects are in front; at equal height, older ones are behind.
    private static int Compare(Item a, Item b)
    {
        if (a.Order != b.Order)
            return a.Order.CompareTo(b.Order);
        return a.Height != b.Height ? b.Height.CompareTo(a.Height) : a.CreationOrder.CompareTo(b.CreationOrder);
    }
}
