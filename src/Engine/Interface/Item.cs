using System.Numerics;

namespace Engine;

/// <summary>What an object tells the layout that it stands in. A negative number is not set.</summary>
public sealed class Item : Component
{
    private Vector2 min = -Vector2.One, preferred = -Vector2.One, flexible = -Vector2.One;
    private bool ignored;

    public Vector2 Min
    {
        get => min;
        set => Set(ref min, value);
    }

    public Vector2 Preferred
    {
        get => preferred;
        set => Set(ref preferred, value);
    }

    /// <summary>Its shares of the room that is left over.</summary>
    public Vector2 Flexible
    {
        get => flexible;
        set => Set(ref flexible, value);
    }

    /// <summary>Stands where its own place says, as if there were no layout.</summary>
    public bool Ignored
    {
        get => ignored;
        set => Set(ref ignored, value);
    }

    internal Need Over(Need own, int axis)
    {
        var (least, wish, share) = (min[axis], preferred[axis], flexible[axis]);
        if (least < 0) least = wish < 0 ? own.Least : Math.Min(own.Least, wish);
        return new Need(least, Math.Max(least, wish < 0 ? own.Preferred : wish), share < 0 ? own.Flexible : share);
    }

    private void Set<T>(ref T field, T value) where T : IEquatable<T>
    {
        if (field.Equals(value)) return;
        field = value;
        Object?.Placing?.Equipped();
    }
}
