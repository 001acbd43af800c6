using System.Numerics;

namespace Engine;

/// <summary>The length that something wants on one axis. What is flexible shares the room that is left over.</summary>
public readonly record struct SizeRequest(float Least, float Preferred, float Flexible = 0)
{
    public static SizeRequest operator +(SizeRequest a, SizeRequest b) =>
        new(a.Least + b.Least, a.Preferred + b.Preferred, a.Flexible + b.Flexible);

    /// <summary>What is big enough for both.</summary>
    public static SizeRequest Max(SizeRequest a, SizeRequest b) =>
        new(Math.Max(a.Least, b.Least), Math.Max(a.Preferred, b.Preferred), Math.Max(a.Flexible, b.Flexible));
}

/// <summary>Something with a size of its own, as texts and pictures have it: a box without a size takes it over.</summary>
public interface IMeasured
{
    /// <summary>The least and the preferred length. Heights may depend on the width that the box has by then.</summary>
    Vector2 Measure(int axis);
}
