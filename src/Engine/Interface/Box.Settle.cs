using System.Numerics;

namespace Engine;

/// <content>
/// What follows from places, sizes and layouts is worked out when it is read, and kept until something changes that it
/// hangs on. Nothing is known that hangs on something unknown: so forgetting stops where it was done before.
/// Widths never hang on heights.
/// </content>
public sealed partial class Box
{
    private Known known;
    private Vector2 size = Vector2.Zero,
        local;
    private Vector2 slot = new(float.NaN); // from the parent's left and top, where a layout put it
    private SizeRequest needX,
        needY;
    private Layout? layout;
    private Item? item;
    private Fit? fit;

    [Flags]
    private enum Known
    {
        Width = 1,
        Height = 2,
        WideNeed = 4,
        HighNeed = 8,
        Local = 16,
        Parts = 32,
    }

    internal Layout? Layout
    {
        get
        {
            FindParts();
            return layout is { Enabled: true } ? layout : null;
        }
    }

    /// <summary>The layout that it is an item of.</summary>
    internal Layout? Arranger
    {
        get
        {
            if (!Object.ActiveSelf || Parent?.Layout is not { } above)
                return null;
            FindParts();
            return item is { Enabled: true, Ignored: true } ? null : above;
        }
    }

    Vector2 IPlacing.Local
    {
        get => Local;
        set => Local = value;
    }

    private Vector2 Local
    {
        get
        {
            if (Knows(Known.Local))
                return local;
            var (own, free) = (Size, Anchor + place); // the sizes first: they ask the layout above
            var start = Parent is { } parent ? parent.Start(parent.Size) + new Vector2(0, parent.Size.Y) : Vector2.Zero;
            local = new Vector2(
                float.IsNaN(slot.X) ? free.X : start.X + slot.X + own.X * Pivot.X,
                float.IsNaN(slot.Y) ? free.Y : start.Y - slot.Y - own.Y * (1 - Pivot.Y)
            );
            known |= Known.Local;
            return local;
        }
        set
        {
            if (!IsArranged)
            {
                Place = value - Anchor;
                return;
            }
            local = value; // until the layout puts it elsewhere
            Object.Moved();
        }
    }

    private Box? Parent =>
        Object.Parent is { } parent ? parent.Placing as Box ?? (parent.OwnSpace as Canvas)?.Box : null;

    // What is still being built keeps its own place, and need not ask the layout yet.
    private bool IsArranged
    {
        get
        {
            if (!Object.Active)
                return false;
            _ = Local;
            return !float.IsNaN(slot.X) || !float.IsNaN(slot.Y);
        }
    }

    /// <summary>The point that its place counts from, in the parent's space.</summary>
    private Vector2 Anchor
    {
        get
        {
            if (Parent is not { } parent)
                return Vector2.Zero;
            var room = parent.Size - new Vector2(Margins(0), Margins(1));
            return parent.Start(parent.Size)
                + new Vector2(Margin.X, Margin.W)
                + room * Vector2.Lerp(AnchorMin, AnchorMax, Pivot);
        }
    }

    private Vector2 Span => new(SpanAlong(0), SpanAlong(1));

    internal float Length(int axis)
    {
        var flag = axis == 0 ? Known.Width : Known.Height;
        if (Knows(flag))
            return size[axis];
        Arranger?.Settle(axis);
        if (Knows(flag))
            return size[axis];
        size[axis] =
            Object.OwnSpace is Canvas { Outer: null } canvas ? canvas.ScreenSize[axis]
            : Fits(axis) ? Need(axis).Preferred - Margins(axis)
            : SpanAlong(axis) + (float.IsNaN(grow[axis]) ? 0 : grow[axis]);
        known |= flag;
        return size[axis];
    }

    /// <summary>What it asks of a layout.</summary>
    internal SizeRequest Need(int axis)
    {
        var flag = axis == 0 ? Known.WideNeed : Known.HighNeed;
        if (!Knows(flag))
        {
            var need = FindNeed(axis);
            if (axis == 0)
                needX = need;
            else
                needY = need;
            known |= flag;
        }
        return axis == 0 ? needX : needY;
    }

    /// <summary>A layout puts it there, from the parent's left or top.</summary>
    internal void Put(int axis, float at, float length)
    {
        var flag = axis == 0 ? Known.Width : Known.Height;
        length = Math.Max(0, length - Margins(axis));
        if (Knows(flag) && size[axis] != length)
            ForgetLength(axis);
        (slot[axis], size[axis]) = (at + (axis == 0 ? Margin.X : Margin.Y), length);
        known |= flag;
        Displace();
    }

    /// <summary>Its content asks for another size.</summary>
    internal void ForgetNeed()
    {
        ForgetNeed(0);
        ForgetNeed(1);
    }

    internal void ForgetNeed(int axis)
    {
        if (!Forget(axis == 0 ? Known.WideNeed : Known.HighNeed))
            return;
        if (Arranger is { } above)
            above.Rearrange(axis);
        else if (Fits(axis))
            ForgetLength(axis);
    }

    internal void ForgetLength(int axis)
    {
        if (!Forget(axis == 0 ? Known.Width : Known.Height))
            return;
        slot[axis] = float.NaN;
        Displace();
        if (axis == 0)
            ForgetNeed(1);
        layout?.Forget(axis);
        var children = Object.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].Placing is not Box child)
                continue;
            child.Displace();
            if (child.AnchorMin[axis] != child.AnchorMax[axis] && float.IsNaN(child.slot[axis]))
                child.ForgetLength(axis);
        }
    }

    void IPlacing.Displaced() => Reset();

    void IPlacing.Regrouped() => Layout?.Regroup();

    void IPlacing.Equipped()
    {
        known &= ~Known.Parts;
        Reset();
        Parent?.Layout?.Regroup();
        var children = Object.Children;
        for (var i = 0; i < children.Count; i++)
            (children[i].Placing as Box)?.Reset();
        Layout?.Regroup();
    }

    internal void Reset()
    {
        ForgetNeed();
        ForgetLength(0);
        ForgetLength(1);
        Displace();
    }

    private void Reshape()
    {
        if (Object == null)
            return;
        Reset();
        if (Arranger is not { } above)
            return;
        above.Rearrange(0);
        above.Rearrange(1);
    }

    private void Displace()
    {
        if (Forget(Known.Local))
            Object.Moved();
    }

    private Vector2 Start(Vector2 size) => Object.OwnSpace is Canvas ? Vector2.Zero : -Pivot * size;

    private float SpanAlong(int axis)
    {
        var share = AnchorMax[axis] - AnchorMin[axis];
        return share == 0 || Parent is not { } parent ? 0 : share * (parent.Length(axis) - Margins(axis));
    }

    private float Margins(int axis) => axis == 0 ? Margin.X + Margin.Z : Margin.Y + Margin.W;

    private bool Fits(int axis)
    {
        FindParts();
        return (fit is { Enabled: true } && (axis == 0 ? fit.Width : fit.Height))
            || (float.IsNaN(grow[axis]) && AnchorMin[axis] == AnchorMax[axis]);
    }

    private SizeRequest FindNeed(int axis)
    {
        var fills = AnchorMin[axis] != AnchorMax[axis];
        var own =
            fills || Fits(axis)
                ? Content(axis) with
                {
                    Flexible = fills ? 1 : 0,
                }
                : new SizeRequest(grow[axis], grow[axis]);
        if (item is { Enabled: true })
            own = item.Over(own, axis);
        return own with { Least = own.Least + Margins(axis), Preferred = own.Preferred + Margins(axis) };
    }

    private SizeRequest Content(int axis)
    {
        var wish = Vector2.Zero;
        var components = Object.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is IMeasured measured && components[i].Enabled)
                wish = Vector2.Max(wish, measured.Measure(axis));
        }
        return new SizeRequest(wish.X, wish.Y);
    }

    private void FindParts()
    {
        if (Knows(Known.Parts))
            return;
        known |= Known.Parts;
        (layout, item, fit) = (Object.Get<Layout>(), Object.Get<Item>(), Object.Get<Fit>());
    }

    private bool Knows(Known flag) => (known & flag) != 0;

    private bool Forget(Known flag)
    {
        if (!Knows(flag))
            return false;
        known &= ~flag;
        return true;
    }
}
