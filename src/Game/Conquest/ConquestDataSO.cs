using System.Numerics;
using Engine;

namespace Game;

/// <summary>What all conquest battles share.</summary>
public sealed class ConquestDataSO
{
    /// <summary>What every node pays beside its special reward.</summary>
    public required Reward[] DefaultRewards { get; init; }

    public required Template MonsterCastlePrefab { get; init; }

    /// <summary>The enemy castle's health and attack, in monsters of the node's stage.</summary>
    public required double HpMultiply { get; init; }
    public required double AtkPowerMultiply { get; init; }

    /// <summary>The stage after which players beat the monsters of a node's stage. Both count from 1.</summary>
    public required GrowthCurve StageToClear { get; init; }

    public required int FirstSpawnCount { get; init; }
    public required float FirstSpawnInterval { get; init; }
    public required int SpawnPerWave { get; init; }
    public required float WaveSpawnInterval { get; init; }

    public required Vector2 ConquestSpawnCenter { get; init; }
    public required Vector2 ConquestSpawnSize { get; init; }
    public required Vector2 ConquestMonsterCastleSpawnPos { get; init; }
}
