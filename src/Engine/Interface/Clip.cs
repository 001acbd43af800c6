using System.Numerics;

namespace Engine;

/// <summary>Cuts what stands beneath it to the object's box.</summary>
public sealed class Clip : Component
{
    /// <summary>Of its corners, clockwise from the top left.</summary>
    public Vector4 Radii { get; set; }

    internal Box Box => (Box)Object.Placing!;

    internal override void OnAdding() => Object.GetOrAdd<Box>();
}
