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

    public void Draw(Painter painter, Rect view, bool byHeight)
    {
        Sort(byHeight);
        foreach (ref readonly var item in CollectionsMarshal.AsSpan(items))
        {
            if (item.Thing is SortGroup group) group.Things.Draw(painter, view, byHeight);
            else if (item.Thing is Visual visual && visual.IsSeen && visual.Bounds.Within(visual.Object.Matrix).Overlaps(view)) visual.DrawGuarded(painter);
        }
    }

    private void Add(SceneObject thing, bool isRoot)
    {
        if (!thing.Active || (!isRoot && thing.OwnSpace != null)) return;
        if (!isRoot && thing.Get<SortGroup>() is { IsLive: true } group)
        {
            items.Add(new Item(group, 0));
            group.Things.Fill(thing);
            return;
        }
        foreach (var component in thing.Components)
        {
            if (component is Visual { IsSeen: true } visual) items.Add(new Item(visual, items.Count));
        }
        foreach (var child in thing.Children) Add(child, isRoot: false);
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
        if (!isSorted) all.Sort(Compare);
    }

    // Lower things stand in front, older ones beneath.
    private static int Compare(Item a, Item b)
    {
        if (a.Order != b.Order) return a.Order.CompareTo(b.Order);
        return a.Height != b.Height ? b.Height.CompareTo(a.Height) : a.Age.CompareTo(b.Age);
    }
}
