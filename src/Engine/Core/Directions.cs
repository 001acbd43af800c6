using System.Numerics;

namespace Engine;

public static class Directions
{
    /// <summary>In degrees: 0 to the right, 90 up.</summary>
    public static float Angle(this Vector2 direction) => float.RadiansToDegrees(MathF.Atan2(direction.Y, direction.X));

    /// <summary>The place after one step toward another, which a long step does not pass.</summary>
    public static Vector2 Toward(this Vector2 from, Vector2 to, float step) =>
        Vector2.Distance(from, to) <= step ? to : from + Vector2.Normalize(to - from) * step;
}
