using System.Numerics;

namespace Engine;

/// <summary>Overrides the size that an object requests from its layout. Negative values mean not set.</summary>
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

    /// <summary>Its weight when spare room is shared out.</summary>
    public Vector2 Flexible
    {
        get;
        set => Set(ref field, value);
    } = -Vector2.One;

    /// <summary>Whether the layout skips this object.</summary>
    public bool Ignored
    {
        get;
        set => Set(ref field, value);
    }

    internal SizeRequest Override(SizeRequest own, int axis)
    {
        var least = Min[axis];
        var preferred = Preferred[axis];
        var share = Flexible[axis];
        if (least < 0)
            least = preferred < 0 ? own.Least : Math.Min(own.Least, preferred);
        return new SizeRequest(
            least,
            Math.Max(least, preferred < 0 ? own.Preferred : preferred),
            share < 0 ? own.Flexible : share
        );
    }

    private void Set<T>(ref T field, T value)
        where T : IEquatable<T>
    {
        if (field.Equals(value))
            return;
        field = value;
        Object?.Placing?.OnComponentsChanged();
    }
}
