using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>The stretch of road before the castle that melee companions never leave.</summary>
public static class MeleeArea
{
    public static bool Contains(Vector2 point) => Clamp(point) == point;

    /// <summary>The left edge leans like the front of the monsters, and moves out with the castle's level.</summary>
    public static Vector2 Clamp(Vector2 point)
    {
        var table = Assets.Get<ZirerAttackDataSO>();
        var castle = Battlefield.Instance.castle.Object.Position;
        var (min, max) = (castle + table.MeleeAreaMin, castle + table.MeleeAreaMax);
        var y = Math.Clamp(point.Y, min.Y, max.Y);
        var left = Battlefield.Instance.RoadStart(y, table.MeleeAreaMin.X);
        return new Vector2(Math.Max(Math.Min(point.X, max.X), left), y);
    }
}
