using System.Numerics;

namespace Engine;

/// <summary>
/// Puts the active children of its box in order. Along axis 0 lengths count from the left, along axis 1 from the top.
/// </summary>
public abstract class Layout : Component, IMeasured
{
    private readonly List<Box> items = [];
    private bool gathered,
        wide,
        high;

    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 Padding
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Where the items lie when there is more room than they take.</summary>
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
            if (gathered)
                return items;
            gathered = true;
            items.Clear();
            var children = Object.Children;
            for (var i = 0; i < children.Count; i++)
            {
                if (children[i].Placing is Box box && box.Arranger == this)
                    items.Add(box);
            }
            return items;
        }
    }

    internal override void OnAdding() => Object.GetOrAdd<Box>();

    /// <summary>The least and the preferred length of the whole.</summary>
    protected abstract Vector2 Measure(int axis);

    /// <summary>Puts every item. Widths come before heights.</summary>
    protected abstract void Arrange(int axis);

    /// <summary>To be called when a setting changed that the items' places hang on.</summary>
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

    /// <summary>What an item asks for.</summary>
    protected static SizeRequest RequestOf(Box item, int axis) => item.Need(axis);

    /// <summary>The room for the items, without the padding.</summary>
    protected float InnerLength(int axis) => Box.Length(axis) - TotalPadding(axis);

    protected float TotalPadding(int axis) => axis == 0 ? Padding.X + Padding.Z : Padding.Y + Padding.W;

    /// <summary>Where items that take that length begin.</summary>
    protected float Start(int axis, float length)
    {
        var share = Align.Share();
        return axis == 0
            ? Padding.X + (InnerLength(0) - length) * share.X
            : Padding.Y + (InnerLength(1) - length) * (1 - share.Y);
    }

    protected void Put(Box item, int axis, float at, float size) => item.Put(axis, at, size);

    Vector2 IMeasured.Measure(int axis) => Measure(axis);

    internal void Settle(int axis)
    {
        ref var done = ref axis == 0 ? ref wide : ref high;
        if (done)
            return;
        done = true;
        Arrange(axis);
    }

    /// <summary>Other items, or others in order.</summary>
    internal void Regroup()
    {
        Changed();
        gathered = false;
    }

    internal void Rearrange(int axis)
    {
        Forget(axis);
        Box.ForgetNeed(axis);
    }

    /// <summary>The items' places along an axis are out of date.</summary>
    internal void Forget(int axis)
    {
        ref var done = ref axis == 0 ? ref wide : ref high;
        if (!done)
            return;
        done = false;
        foreach (var item in items)
            item.ForgetLength(axis);
        if (axis == 0)
            Forget(1);
    }
}
