using System.Numerics;

namespace Engine;

/// <summary>Where something lies in the room it has.</summary>
public enum Align
{
    TopLeft,
    Top,
    TopRight,
    Left,
    Center,
    Right,
    BottomLeft,
    Bottom,
    BottomRight,
}

internal static class Aligning
{
    /// <summary>From 0, 0 at the lower left to 1, 1.</summary>
    public static Vector2 Share(this Align align) => new((int)align % 3 / 2f, 1 - (int)align / 3 / 2f);
}
