using System.Numerics;
using Engine;

namespace Game.Battle;

/// <summary>What all fighters share.</summary>
public sealed class Battlefield : Singleton<Battlefield>
{
    /// <summary>How far lines across the road lean, in degrees.</summary>
    public const float slide_angle = 30;

    /// <summary>How far such a line moves to the right for each unit upward.</summary>
    public static readonly float Slant = MathF.Tan(float.DegreesToRadians(slide_angle));

    /// <summary>Carries the castle, the archer and all that travels with them.</summary>
    [Wired]
    public SceneObject MoveObject { get; private set; } = null!;

    [Wired]
    public Castle castle { get; private set; } = null!;

    [Wired]
    public Player player { get; private set; } = null!;

    [Wired(".")]
    public ShakeManager Shakes { get; private set; } = null!;

    /// <summary>Fever makes all monsters faster.</summary>
    public float MonsterSpeedFactor { get; set; } = 1;

    /// <summary>The fight is over, and the next one has not been set up yet.</summary>
    public bool stage_end { get; set; }

    /// <summary>The distance along the road between the slanted lines on which two points lie.</summary>
    public static float Cal_distance_degree_collider_x(Vector2 from, Vector2 target) =>
        MathF.Abs(from.X - target.X - (from.Y - target.Y) * Slant);

    /// <summary>Where the road begins at a height: a slanted line before the castle, which moves out as it levels up.</summary>
    public float RoadStart(float y, float gap)
    {
        var from = castle.Object.Position;
        return from.X + gap + Assets.Get<SpawnDataSO>().AttackRange[CastleDatabase.CurLevel] + (y - from.Y) * Slant;
    }
}
