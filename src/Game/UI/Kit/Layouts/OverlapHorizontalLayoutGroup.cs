using System.Numerics;
using Engine;

namespace Game;

/// <summary>A row whose items move closer and overlap from a certain count on, like a hand of cards.</summary>
public sealed class OverlapHorizontalLayoutGroup : Layout
{
    private float spacing;
    private float minSpacing = -30;
    private float shrinkPerItem;
    private int overlapStartCount = 4;
    private bool reverseArrangement;
    private bool childForceExpandWidth;
    private Vector2 fixedChildSize;

    /// <summary>The default gap, which is also the largest.</summary>
    public float Spacing
    {
        get => spacing;
        set => Set(ref spacing, value);
    }

    /// <summary>The smallest gap: the deepest overlap.</summary>
    public float MinSpacing
    {
        get => minSpacing;
        set => Set(ref minSpacing, value);
    }

    /// <summary>The item count at which overlapping begins.</summary>
    public int OverlapStartCount
    {
        get => overlapStartCount;
        set => Set(ref overlapStartCount, Math.Max(2, value));
    }

    /// <summary>How much the gap shrinks per item from then on. With 0 the items exactly fill the row.</summary>
    public float ShrinkPerItem
    {
        get => shrinkPerItem;
        set => Set(ref shrinkPerItem, value);
    }

    /// <summary>Whether items below that count spread over the whole row.</summary>
    public bool ChildForceExpandWidth
    {
        get => childForceExpandWidth;
        set => Set(ref childForceExpandWidth, value);
    }

    /// <summary>Overrides the items' size on each axis where it is positive.</summary>
    public Vector2 FixedChildSize
    {
        get => fixedChildSize;
        set => Set(ref fixedChildSize, value);
    }

    public bool ReverseArrangement
    {
        get => reverseArrangement;
        set => Set(ref reverseArrangement, value);
    }

    protected override Vector2 Measure(int axis)
    {
        if (axis == 1)
            return new Vector2(Items.Count == 0 ? 0 : Items.Max(i => Length(i, 1))) + new Vector2(TotalPadding(1));
        var gaps = Math.Max(0, Items.Count - 1);
        var all = Items.Sum(i => Length(i, 0)) + TotalPadding(0);
        return Vector2.Max(Vector2.Zero, new Vector2(all + Math.Min(minSpacing, spacing) * gaps, all + spacing * gaps));
    }

    protected override void Arrange(int axis)
    {
        if (axis == 1)
        {
            foreach (var item in Items)
                Put(item, 1, Start(1, Length(item, 1)), Length(item, 1));
            return;
        }
        var all = Items.Sum(i => Length(i, 0));
        var gap = Gap(Items.Count, InnerLength(0), all);
        var at = Start(0, all + gap * (Items.Count - 1));
        for (var i = 0; i < Items.Count; i++)
        {
            var item = Items[reverseArrangement ? Items.Count - 1 - i : i];
            Put(item, 0, at, Length(item, 0));
            at += Length(item, 0) + gap;
        }
    }

    private float Length(Box item, int axis) =>
        fixedChildSize[axis] > 0 ? fixedChildSize[axis] : RequestOf(item, axis).Preferred;

    private float Gap(int count, float room, float all)
    {
        if (count < 2)
            return spacing;
        var filling = (room - all) / (count - 1);
        if (count < overlapStartCount)
            return childForceExpandWidth ? Math.Max(spacing, filling) : spacing;
        var wanted = shrinkPerItem > 0 ? spacing - shrinkPerItem * (count - overlapStartCount + 1) : filling;
        return wanted < minSpacing ? minSpacing : Math.Min(wanted, spacing);
    }
}
