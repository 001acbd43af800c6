using System.Numerics;

namespace Engine;

/// <summary>Alignment within an available area.</summary>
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

internal static class AlignExtensions
{
    /// <summary>The alignment as fractions, from 0, 0 at the lower left to 1, 1.</summary>
    public static Vector2 ToFractions(this Align align) => new((int)align % 3 / 2f, 1 - (int)align / 3 / 2f);
}
