using System.Numerics;
using Engine;

namespace Game;

/// <summary>The fights that a promotion asks for.</summary>
public sealed class JobBossDataGroup
{
    /// <summary>By the job tier that the player has before the fight.</summary>
    public required JobUpgradeBossDataSO[] JobBossDataList { get; init; }

    /// <summary>The first tier's boss jumps in from here, in shares of the view.</summary>
    public required Vector2 FirstBossStartViewport { get; init; }
    public required Vector2 FirstBossEndViewport { get; init; }
    public required float FirstBossJumpHeight { get; init; }
    public required float FirstBossJumpDuration { get; init; }
}

public sealed class JobUpgradeBossDataSO
{
    /// <summary>The time limit in seconds.</summary>
    public required int Timer { get; init; }

    /// <summary>Seconds from the bosses' arrival until the clock starts.</summary>
    public required int IntroTime { get; init; }
    public required JobBossSpawnData[] JobBossSpawnList { get; init; }
}

public sealed class JobBossSpawnData
{
    public int SpawnCount { get; init; } = 1;

    /// <summary>A number of the chapters' roster.</summary>
    public required int MonsterNumber { get; init; }

    /// <summary>Without one it attacks like an ordinary monster. The first entry of a tier needs one.</summary>
    [Names("BossSkillGroupSO")]
    public string? SkillGroup { get; init; }

    /// <summary>Elite or Boss.</summary>
    public Monster_rank Rank { get; init; } = Monster_rank.Boss;
    public required double MaxHp { get; init; }
    public double AttackPower { get; init; }
    public double Defense { get; init; }

    /// <summary>Its attack is five times the castle's health, whatever that is.</summary>
    public bool OneHitKill { get; init; }

    /// <summary>0 keeps the usual speed.</summary>
    public float MoveSpeed { get; init; }

    /// <summary>It stands in the middle of the field instead of walking in.</summary>
    public bool SpawnCenter { get; init; }
}
