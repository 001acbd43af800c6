/*
 * Draws floats from a range and unit vectors at an even angle from the given random source.
 */
using System.Numerics;

namespace Game;

public static class RandomExtensions
{
    public static float Between(this Random random, float min, float max) => min + (max - min) * random.NextSingle();

    /// <summary>A vector of length 1.</summary>
    public static Vector2 Direction(this Random random)
    {
        var (sin, cos) = MathF.SinCos(random.Between(0, MathF.Tau));
        return new Vector2(cos, sin);
    }
}
