using System.Runtime.InteropServices;

namespace Engine;

/// <summary>What a world or a sort group draws. Filled after a change of structure, sorted before each picture.</summary>
internal sealed class DrawList
{
    private readonly List<Item> items = [];

    private struct Item(Component thing, int index)
    {
        public readonly Component Thing = thing;
        public readonly long Age = (long)thing.Object.Id << 32 | (uint)index;
        public int Order;
        public float Height;
    }

    /// <summary>Takes all visuals beneath an object that belong to its space and to no group further down.</summary>
    public void Fill(SceneObject root)
    {
        items.Clear();
        Add(root, isRoot: true);
    }

    public void Draw(in View view)
    {
        Sort(view.ByHeight);
        var layer = 0;
        foreach (ref readonly var item in CollectionsMarshal.AsSpan(items))
        {
            var visual = item.Thing as Visual;
            if (layer > 0 && visual is not { InCover: true })
                layer = view.EndCovered(layer);
            if (visual == null)
            {
                ((SortGroup)item.Thing).Things.Draw(view);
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

    private void Add(SceneObject thing, bool isRoot)
    {
        if (!thing.Active || (!isRoot && thing.OwnSpace != null))
            return;
        if (!isRoot && thing.Get<SortGroup>() is { IsLive: true } group)
        {
            items.Add(new Item(group, 0));
            group.Things.Fill(thing);
            return;
        }
        // Counted, since an enumerator of these lists would be garbage.
        for (var i = 0; i < thing.Components.Count; i++)
        {
            if (thing.Components[i] is Visual { IsSeen: true } visual)
                items.Add(new Item(visual, items.Count));
        }
        for (var i = 0; i < thing.Children.Count; i++)
            Add(thing.Children[i], isRoot: false);
    }

    private void Sort(bool byHeight)
    {
        var all = CollectionsMarshal.AsSpan(items);
        var isSorted = true;
        for (var i = 0; i < all.Length; i++)
        {
            ref var item = ref all[i];
            item.Order = item.Thing is Visual visual ? visual.Order : ((SortGroup)item.Thing).Order;
            item.Height = byHeight ? item.Thing.Object.Position.Y : 0;
            isSorted &= i == 0 || Compare(all[i - 1], item) <= 0;
        }
        if (!isSorted)
            all.Sort(Compare);
    }

    // Lower things stand in front, older ones beneath.
    private static int Compare(Item a, Item b)
    {
        if (a.Order != b.Order)
            return a.Order.CompareTo(b.Order);
        return a.Height != b.Height ? b.Height.CompareTo(a.Height) : a.Age.CompareTo(b.Age);
    }
}
