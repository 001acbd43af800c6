namespace Engine;

/// <summary>The shape from which particles are emitted, within the emitter's area.</summary>
public enum Outlet
{
    Point,

    /// <summary>Anywhere in the ellipse.</summary>
    Circle,

    /// <summary>On the rim of the ellipse.</summary>
    Ring,
    Box,
}
