using System.Numerics;

namespace Engine;

/// <summary>The base of <see cref="Row"/> and <see cref="Column"/>: arranges items along one axis.</summary>
public abstract class LinearLayout(int along) : Layout
{
    /// <summary>The gap between items; a negative gap overlaps them.</summary>
    public float Spacing
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Whether the items are arranged last to first. The drawing order does not change.</summary>
    public bool Reversed
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Whether items fill the cross axis.</summary>
    public bool Stretch
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Whether all items get the same length.</summary>
    public bool Even
    {
        get;
        set => Set(ref field, value);
    }

    private float Gaps => Math.Max(0, Items.Count - 1) * Spacing;

    protected override Vector2 Measure(int axis)
    {
        var all = Total(axis);
        var more = TotalPadding(axis) + (axis == along ? Gaps : 0);
        return new Vector2(all.Least + more, all.Preferred + more);
    }

    protected override void Arrange(int axis)
    {
        if (axis == along)
            ArrangeAlong(axis);
        else
            for (var i = 0; i < Items.Count; i++)
                ArrangeAcross(Items[i], axis);
    }

    private SizeRequest Total(int axis)
    {
        var sum = new SizeRequest(0, 0);
        var most = new SizeRequest(0, 0);
        for (var i = 0; i < Items.Count; i++)
        {
            var request = RequestOf(Items[i], axis);
            sum += request;
            most = Engine.SizeRequest.Max(most, request);
        }
        if (axis != along)
            return most;
        return Even ? new SizeRequest(most.Least * Items.Count, most.Preferred * Items.Count, 1) : sum;
    }

    // Missing room shrinks items toward their minimum; spare room goes to flexible items.
    private void ArrangeAlong(int axis)
    {
        var all = Total(axis);
        var room = InnerLength(axis) - Gaps;
        var squeeze =
            all.Preferred > all.Least ? Math.Clamp((room - all.Least) / (all.Preferred - all.Least), 0, 1) : 1;
        var rest = all.Flexible > 0 ? Math.Max(0, room - all.Preferred) : 0;
        var taken = Even || rest > 0 ? room : Math.Min(Math.Max(room, all.Least), all.Preferred);
        var at = Start(axis, taken + Gaps);
        for (var i = 0; i < Items.Count; i++)
        {
            var item = Items[Reversed ? Items.Count - 1 - i : i];
            var request = RequestOf(item, axis);
            var length = Even
                ? room / Items.Count
                : request.Least
                    + (request.Preferred - request.Least) * squeeze
                    + (rest > 0 ? rest * request.Flexible / all.Flexible : 0);
            Put(item, axis, at, length);
            at += length + Spacing;
        }
    }

    private void ArrangeAcross(Box item, int axis)
    {
        var request = RequestOf(item, axis);
        var length =
            Stretch || request.Flexible > 0
                ? Math.Max(request.Least, InnerLength(axis))
                : Math.Clamp(InnerLength(axis), request.Least, request.Preferred);
        Put(item, axis, Start(axis, length), length);
    }
}
