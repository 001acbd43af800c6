using System.Numerics;

namespace Game.Battle.Parade;

/// <summary>The road rises to the right. Lanes run along it, higher ones further back.</summary>
static class Road
{
    public const float Slope = 0.0524f;
    private const float Level = 1.42f;

    public static Vector2 At(float x, float lane) => new(x, Level + lane + Slope * x);

    public static float LaneOf(Vector2 place) => place.Y - Level - Slope * place.X;
}
