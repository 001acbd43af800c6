using System.Numerics;

namespace Engine;

public static class Directions
{
    /// <summary>In degrees: 0 to the right, 90 up.</summary>
    public static float Angle(this Vector2 direction) => float.RadiansToDegrees(MathF.Atan2(direction.Y, direction.X));
}
