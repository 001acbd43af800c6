/*
 * Works out a box's lengths, position and size requests from its anchors, margins, content and
 * parent. Reading a value computes what is missing and marks it in the valid flags; invalidating
 * clears the mark and passes the change on to children, to the parent's layout and to the object's
 * matrix. Where a parent's layout arranges the box, reading a length first lets that layout
 * settle, and it hands its result back through Put. Without one, the box takes its length from the
 * screen, its content or its anchors.
 */
using System.Numerics;

namespace Engine;

/// <content>
/// Lazy layout. Derived values are computed when read and cached until an input changes. A cached value never depends
/// on an invalid one, so invalidation stops at the first value that is already invalid. Widths never depend on heights.
/// </content>
public sealed partial class Box
{
    /// <summary>
    /// A set flag means that the matching field below may be read as it stands.
    /// </summary>
    private Cached valid;
    private Vector2 size = Vector2.Zero;
    private Vector2 local;
    private Vector2 slot = new(float.NaN); // set by a layout, from the parent's top left
    private SizeRequest requestX;
    private SizeRequest requestY;
    private Layout? layout;
    private Item? item;
    private Fit? fit;

    [Flags]
    private enum Cached
    {
        Width = 1,
        Height = 2,
        WidthRequest = 4,
        HeightRequest = 8,
        Local = 16,
        Components = 32,
    }

    internal Layout? Layout
    {
        get
        {
            FindComponents();
            return layout is { Enabled: true } ? layout : null;
        }
    }

    /// <summary>The parent's layout if that arranges this box, else null.</summary>
    internal Layout? ParentLayout
    {
        get
        {
            if (!Object.ActiveSelf || Parent?.Layout is not { } above)
                return null;
            FindComponents();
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
            if (IsValid(Cached.Local))
                return local;
            var own = Size;
            var free = Anchor + place; // reading the size runs the parent's layout
            var start = Parent is { } parent ? parent.Start(parent.Size) + new Vector2(0, parent.Size.Y) : Vector2.Zero;
            // Each axis is decided alone: NaN in the slot means that no layout placed it. Slots
            // count down from the parent's top left, while y goes up. With a parent of 200 by 100,
            // pivots at 0.5, slot (10, 20) and own size 40 by 30, start is (-100, 50) and the
            // result (-70, 15).
            local = new Vector2(
                float.IsNaN(slot.X) ? free.X : start.X + slot.X + own.X * Pivot.X,
                float.IsNaN(slot.Y) ? free.Y : start.Y - slot.Y - own.Y * (1 - Pivot.Y)
            );
            valid |= Cached.Local;
            return local;
        }
        set
        {
            // This check also reads Local, which makes it valid, so the value stored below is not
            // computed over by the next read.
            if (!IsArranged)
            {
                Place = value - Anchor;
                return;
            }
            local = value; // holds until the layout runs again
            Object.InvalidateMatrix();
        }
    }

    private Box? Parent =>
        Object.Parent is { } parent ? parent.Placing as Box ?? (parent.OwnSpace as Canvas)?.Box : null;

    // An inactive box may still be under construction, so it keeps its own position and skips the layout.
    private bool IsArranged
    {
        get
        {
            if (!Object.Active)
                return false;
            // Lets a pending layout run, as only that fills the slot checked next.
            _ = Local;
            return !float.IsNaN(slot.X) || !float.IsNaN(slot.Y);
        }
    }

    /// <summary>The origin of <see cref="Place"/>, in the parent's coordinates.</summary>
    private Vector2 Anchor
    {
        get
        {
            if (Parent is not { } parent)
                return Vector2.Zero;
            // The anchor point lies in the parent's area less the margins. With a parent 200 wide,
            // pivots at 0.5, side margins 10 and 30 and anchors 0 to 1, x is -100 + 10 + 160 * 0.5
            // = -10.
            var room = parent.Size - new Vector2(Margins(0), Margins(1));
            return parent.Start(parent.Size)
                + new Vector2(Margin.X, Margin.W)
                + room * Vector2.Lerp(AnchorMin, AnchorMax, Pivot);
        }
    }

    private Vector2 Span => new(SpanAlong(0), SpanAlong(1));

    internal float Length(int axis)
    {
        var flag = axis == 0 ? Cached.Width : Cached.Height;
        if (IsValid(flag))
            return size[axis];
        // The layout may set this length through Put while it settles, so the flag is checked a
        // second time.
        ParentLayout?.Settle(axis);
        if (IsValid(flag))
            return size[axis];
        // Requests include margins, lengths do not: content of 80 with margins of 5 on both sides
        // requests 90 and gets a length of 80.
        size[axis] =
            Object.OwnSpace is Canvas { Outer: null } canvas ? canvas.ScreenSize[axis]
            : Fits(axis) ? Request(axis).Preferred - Margins(axis)
            : SpanAlong(axis) + (float.IsNaN(grow[axis]) ? 0 : grow[axis]);
        valid |= flag;
        return size[axis];
    }

    /// <summary>The size that it requests from a layout.</summary>
    internal SizeRequest Request(int axis)
    {
        var flag = axis == 0 ? Cached.WidthRequest : Cached.HeightRequest;
        if (!IsValid(flag))
        {
            var request = ComputeRequest(axis);
            if (axis == 0)
                requestX = request;
            else
                requestY = request;
            valid |= flag;
        }
        return axis == 0 ? requestX : requestY;
    }

    /// <summary>Called by a layout to set offset and length on one axis, from the parent's left or top.</summary>
    internal void Put(int axis, float at, float length)
    {
        var flag = axis == 0 ? Cached.Width : Cached.Height;
        // The layout's length covers the margins too: 100 with margins 5 and 15 leaves 80, placed
        // 5 further in.
        length = Math.Max(0, length - Margins(axis));
        // Must come before the writes below, since it clears both the slot and the flag of this
        // axis.
        if (IsValid(flag) && size[axis] != length)
            InvalidateLength(axis);
        slot[axis] = at + (axis == 0 ? Margin.X : Margin.Y);
        size[axis] = length;
        valid |= flag;
        InvalidatePosition();
    }

    /// <summary>Called when the content's preferred size has changed.</summary>
    internal void InvalidateRequest()
    {
        InvalidateRequest(0);
        InvalidateRequest(1);
    }

    internal void InvalidateRequest(int axis)
    {
        if (!Invalidate(axis == 0 ? Cached.WidthRequest : Cached.HeightRequest))
            return;
        // A layout above decides what a new request means for its boxes; without one, only a box
        // that fits its content changes its length.
        if (ParentLayout is { } above)
            above.Rearrange(axis);
        else if (Fits(axis))
            InvalidateLength(axis);
    }

    internal void InvalidateLength(int axis)
    {
        if (!Invalidate(axis == 0 ? Cached.Width : Cached.Height))
            return;
        // Slot and length came from the same Put, so they are dropped together.
        slot[axis] = float.NaN;
        InvalidatePosition();
        // Height may depend on width, as with wrapped content, so a new width makes the height
        // request stale.
        if (axis == 0)
            InvalidateRequest(1);
        layout?.Invalidate(axis);
        var children = Object.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].Placing is not Box child)
                continue;
            child.InvalidatePosition();
            // Only stretched children take their length from this box, and those in a slot wait
            // for the layout instead.
            if (child.AnchorMin[axis] != child.AnchorMax[axis] && float.IsNaN(child.slot[axis]))
                child.InvalidateLength(axis);
        }
    }

    void IPlacing.OnHierarchyChanged() => Reset();

    void IPlacing.OnChildrenChanged() => Layout?.InvalidateItems();

    void IPlacing.OnComponentsChanged()
    {
        // Must come first, so that the lookups below find the new components.
        valid &= ~Cached.Components;
        Reset();
        Parent?.Layout?.InvalidateItems();
        var children = Object.Children;
        // The children's slots may stem from a layout that has just gone or been switched.
        for (var i = 0; i < children.Count; i++)
            (children[i].Placing as Box)?.Reset();
        Layout?.InvalidateItems();
    }

    internal void Reset()
    {
        InvalidateRequest();
        InvalidateLength(0);
        InvalidateLength(1);
        InvalidatePosition();
    }

    private void OnShapeChanged()
    {
        if (Object == null)
            return;
        Reset();
        if (ParentLayout is not { } above)
            return;
        // Reset does not reach the layout when the request was already invalid, so it is told here
        // in any case.
        above.Rearrange(0);
        above.Rearrange(1);
    }

    private void InvalidatePosition()
    {
        if (Invalidate(Cached.Local))
            Object.InvalidateMatrix();
    }

    /// <summary>
    /// The lower left corner in the box's own coordinates: a canvas has its origin there, other
    /// boxes at their pivot.
    /// </summary>
    private Vector2 Start(Vector2 size) => Object.OwnSpace is Canvas ? Vector2.Zero : -Pivot * size;

    private float SpanAlong(int axis)
    {
        var share = AnchorMax[axis] - AnchorMin[axis];
        // Anchors 0.25 and 0.75 in a parent of 200 with margins of 20 in all give 90. Anchors that
        // meet return before the parent's length is read.
        return share == 0 || Parent is not { } parent ? 0 : share * (parent.Length(axis) - Margins(axis));
    }

    /// <summary>
    /// Margin holds left, top, right and bottom in X, Y, Z and W.
    /// </summary>
    private float Margins(int axis) => axis == 0 ? Margin.X + Margin.Z : Margin.Y + Margin.W;

    /// <summary>
    /// True if an enabled Fit asks for it, or if the anchors meet and grow is NaN, which stands for
    /// no length given.
    /// </summary>
    private bool Fits(int axis)
    {
        FindComponents();
        return (fit is { Enabled: true } && (axis == 0 ? fit.Width : fit.Height))
            || (float.IsNaN(grow[axis]) && AnchorMin[axis] == AnchorMax[axis]);
    }

    private SizeRequest ComputeRequest(int axis)
    {
        var fills = AnchorMin[axis] != AnchorMax[axis];
        var own =
            fills || Fits(axis)
                ? Content(axis) with
                {
                    Flexible = fills ? 1 : 0,
                }
                : new SizeRequest(grow[axis], grow[axis]);
        // The override comes before the margins are added, so its values leave them out.
        if (item is { Enabled: true })
            own = item.Override(own, axis);
        return own with { Least = own.Least + Margins(axis), Preferred = own.Preferred + Margins(axis) };
    }

    private SizeRequest Content(int axis)
    {
        var measuredSize = Vector2.Zero;
        var components = Object.Components;
        for (var i = 0; i < components.Count; i++)
        {
            // X is the least and Y the preferred length, and each takes its own maximum: (10, 50)
            // and (30, 40) give (30, 50).
            if (components[i] is IMeasured measured && components[i].Enabled)
                measuredSize = Vector2.Max(measuredSize, measured.Measure(axis));
        }
        return new SizeRequest(measuredSize.X, measuredSize.Y);
    }

    private void FindComponents()
    {
        if (IsValid(Cached.Components))
            return;
        // A component that was not found is cached as null, until OnComponentsChanged clears the
        // flag.
        valid |= Cached.Components;
        layout = Object.Get<Layout>();
        item = Object.Get<Item>();
        fit = Object.Get<Fit>();
    }

    private bool IsValid(Cached flag) => (valid & flag) != 0;

    /// <summary>
    /// Tells whether the value was valid, so that callers pass a change on only once.
    /// </summary>
    private bool Invalidate(Cached flag)
    {
        if (!IsValid(flag))
            return false;
        valid &= ~flag;
        return true;
    }
}
