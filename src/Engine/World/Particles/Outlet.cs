namespace Engine;

/// <summary>Where particles come out, within the area of their emitter.</summary>
public enum Outlet
{
    Point,

    /// <summary>Anywhere in the ellipse.</summary>
    Circle,

    /// <summary>On its rim.</summary>
    Ring,
    Box,
}
