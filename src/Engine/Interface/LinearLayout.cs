using System.Numerics;

namespace Engine;

/// <summary>Items one after the other.</summary>
public abstract class LinearLayout(int along) : Layout
{
    /// <summary>Between two items; a negative one lets them overlap.</summary>
    public float Spacing
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>The first item comes last; it still lies beneath the others.</summary>
    public bool Reversed
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Items take the whole room across.</summary>
    public bool Stretch
    {
        get;
        set => Set(ref field, value);
    }

    /// <summary>Items share the room along it in equal parts.</summary>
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
            Line(axis);
        else
            for (var i = 0; i < Items.Count; i++)
                Across(Items[i], axis);
    }

    private SizeRequest Total(int axis)
    {
        var (sum, most) = (new SizeRequest(0, 0), new SizeRequest(0, 0));
        for (var i = 0; i < Items.Count; i++)
        {
            var need = RequestOf(Items[i], axis);
            sum += need;
            most = Engine.SizeRequest.Max(most, need);
        }
        if (axis != along)
            return most;
        return Even ? new SizeRequest(most.Least * Items.Count, most.Preferred * Items.Count, 1) : sum;
    }

    // Too little room takes from what may shrink, too much goes to what is flexible.
    private void Line(int axis)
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
            var need = RequestOf(item, axis);
            var length = Even
                ? room / Items.Count
                : need.Least
                    + (need.Preferred - need.Least) * squeeze
                    + (rest > 0 ? rest * need.Flexible / all.Flexible : 0);
            Put(item, axis, at, length);
            at += length + Spacing;
        }
    }

    private void Across(Box item, int axis)
    {
        var need = RequestOf(item, axis);
        var length =
            Stretch || need.Flexible > 0
                ? Math.Max(need.Least, InnerLength(axis))
                : Math.Clamp(InnerLength(axis), need.Least, need.Preferred);
        Put(item, axis, Start(axis, length), length);
    }
}
