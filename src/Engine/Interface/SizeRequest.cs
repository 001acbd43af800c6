using System.Numerics;

namespace Engine;

/// <summary>The length requested on one axis. Flexible is the weight for sharing spare room.</summary>
public readonly record struct SizeRequest(float Least, float Preferred, float Flexible = 0)
{
    public static SizeRequest operator +(SizeRequest a, SizeRequest b) =>
        new(a.Least + b.Least, a.Preferred + b.Preferred, a.Flexible + b.Flexible);

    /// <summary>The smallest request that satisfies both.</summary>
    public static SizeRequest Max(SizeRequest a, SizeRequest b) =>
        new(Math.Max(a.Least, b.Least), Math.Max(a.Preferred, b.Preferred), Math.Max(a.Flexible, b.Flexible));
}

/// <summary>A component with a natural size, such as text or an image. A box without a size adopts it.</summary>
public interface IMeasured
{
    /// <summary>Returns the minimum (X) and preferred (Y) length. A height may depend on the box's width.</summary>
    Vector2 Measure(int axis);
}
