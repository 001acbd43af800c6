using System.Numerics;

namespace Engine;

/// <summary>Arranges the active children of its box. Axis 0 runs from the left, axis 1 from the top.</summary>
public abstract class Layout : Component, IMeasured
{
    private readonly List<Box> items = [];
    private bool hasItems;
    private bool isWidthArranged;
    private bool isHeightArranged;

    /// <summary>The padding: left, top, right, bottom.</summary>
    public Vector4 Padding
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The alignment of the items when there is spare room.</summary>
    public Align Align
    {
        get;
        set => Set(ref field, value);
    }

    protected Box Box => (Box)Object.Placing!;

    protected IReadOnlyList<Box> Items
    {
        get
        {
            if (hasItems)
                return items;
            hasItems = true;
            items.Clear();
            var children = Object.Children;
            for (var i = 0; i < children.Count; i++)
            {
                if (children[i].Placing is Box box && box.ParentLayout == this)
                    items.Add(box);
            }
            return items;
        }
    }

    internal override void OnAdding() => Object.GetOrAdd<Box>();

    /// <summary>Returns the minimum (X) and preferred (Y) length on an axis.</summary>
    protected abstract Vector2 Measure(int axis);

    /// <summary>Positions every item on an axis. Widths are arranged before heights.</summary>
    protected abstract void Arrange(int axis);

    /// <summary>Call this when a setting that affects the arrangement has changed.</summary>
    protected void Changed()
    {
        Rearrange(0);
        Rearrange(1);
    }

    protected void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        if (Object != null)
            Changed();
    }

    /// <summary>The size that an item requests.</summary>
    protected static SizeRequest RequestOf(Box item, int axis) => item.Request(axis);

    /// <summary>The length available to the items, without padding.</summary>
    protected float InnerLength(int axis) => Box.Length(axis) - TotalPadding(axis);

    protected float TotalPadding(int axis) => axis == 0 ? Padding.X + Padding.Z : Padding.Y + Padding.W;

    /// <summary>The aligned start offset for items of this total length.</summary>
    protected float Start(int axis, float length)
    {
        var share = Align.ToFractions();
        return axis == 0
            ? Padding.X + (InnerLength(0) - length) * share.X
            : Padding.Y + (InnerLength(1) - length) * (1 - share.Y);
    }

    protected void Put(Box item, int axis, float at, float size) => item.Put(axis, at, size);

    Vector2 IMeasured.Measure(int axis) => Measure(axis);

    internal void Settle(int axis)
    {
        ref var done = ref axis == 0 ? ref isWidthArranged : ref isHeightArranged;
        if (done)
            return;
        done = true;
        Arrange(axis);
    }

    /// <summary>Called when items were added, removed or reordered.</summary>
    internal void InvalidateItems()
    {
        Changed();
        hasItems = false;
    }

    internal void Rearrange(int axis)
    {
        Invalidate(axis);
        Box.InvalidateRequest(axis);
    }

    /// <summary>Invalidates the arrangement on an axis.</summary>
    internal void Invalidate(int axis)
    {
        ref var done = ref axis == 0 ? ref isWidthArranged : ref isHeightArranged;
        if (!done)
            return;
        done = false;
        foreach (var item in items)
            item.InvalidateLength(axis);
        if (axis == 0)
            Invalidate(1);
    }
}
