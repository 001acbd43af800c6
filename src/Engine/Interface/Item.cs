using System.Numerics;

namespace Engine;

/// <summary>What an object tells the layout that it stands in. A negative number is not set.</summary>
public sealed class Item : Component
{
    public Vector2 Min
    {
        get;
        set => Set(ref field, value);
    } = -Vector2.One;
    public Vector2 Preferred
    {
        get;
        set => Set(ref field, value);
    } = -Vector2.One;

    /// <summary>Its shares of the room that is left over.</summary>
    public Vector2 Flexible
    {
        get;
        set => Set(ref field, value);
    } = -Vector2.One;

    /// <summary>Stands where its own place says, as if there were no layout.</summary>
    public bool Ignored
    {
        get;
        set => Set(ref field, value);
    }

    internal SizeRequest Over(SizeRequest own, int axis)
    {
        var (least, wish, share) = (Min[axis], Preferred[axis], Flexible[axis]);
        if (least < 0)
            least = wish < 0 ? own.Least : Math.Min(own.Least, wish);
        return new SizeRequest(
            least,
            Math.Max(least, wish < 0 ? own.Preferred : wish),
            share < 0 ? own.Flexible : share
        );
    }

    private void Set<T>(ref T field, T value)
        where T : IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        Object?.Placing?.Equipped();
    }
}
