using System.Numerics;

namespace Game;

/// <param name="Value">How far a killed monster is pushed back, in units.</param>
/// <param name="Force">How fast, in units a second.</param>
public readonly record struct KnockbackStruct(float Value, float Force);

/// <summary>The measures of the battlefield, in world units.</summary>
public sealed class SpawnDataSO
{
    /// <summary>From the camera to the middle of the area in which monsters appear.</summary>
    public required Vector2 SpawnCenter { get; init; }
    public required Vector2 SpawnSize { get; init; }

    /// <summary>Where bosses stand that don't walk in.</summary>
    public required Vector2 BossSpawnCenter { get; init; }
    public required Vector2 RaidMonsterSpawnPos { get; init; }
    public required float BossYPosition { get; init; }

    /// <summary>Nearer to the castle than this, a monster drifts into the band of the two target heights.</summary>
    public required float GatherStartDistance { get; init; }
    public required float GatherYSpeed { get; init; }
    public required float TargeYMin { get; init; }
    public required float TargeYMax { get; init; }

    /// <summary>The types of a formation from front to back.</summary>
    public required Monster_type[] RowOrder { get; init; }
    public required float MonsterSpacing { get; init; }
    public required int MaxMonsterPerRow { get; init; }

    /// <summary>How much further from the castle monsters stop, by castle level.</summary>
    public required float[] AttackRange { get; init; }

    public static KnockbackStruct GetKnockbackValue(Monster_rank rank) =>
        rank switch
        {
            Monster_rank.Normal => new(1, 2),
            Monster_rank.Elite or Monster_rank.Boss => new(1.5f, 2.2f),
            _ => default,
        };
}
