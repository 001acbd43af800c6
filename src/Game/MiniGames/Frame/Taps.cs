using System.Numerics;

namespace Game;

/// <summary>What a tap on the field hits.</summary>
public static class Taps
{
    /// <summary>The edges count.</summary>
    public static bool IsInSquare(this Vector2 tap, Vector2 center, float size) =>
        Math.Abs(tap.X - center.X) <= size / 2 && Math.Abs(tap.Y - center.Y) <= size / 2;

    /// <summary>The piece whose place is nearest; null if that is not within reach.</summary>
    public static T? NearestTo<T>(this IEnumerable<T> pieces, Vector2 tap, float reach, Func<T, Vector2> placeOf)
        where T : class
    {
        var nearest = pieces.MinBy(piece => Vector2.Distance(placeOf(piece), tap));
        return nearest != null && Vector2.Distance(placeOf(nearest), tap) < reach ? nearest : null;
    }
}
