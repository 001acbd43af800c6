using Engine;

namespace Game;

public sealed record MonsterEntry
{
    [Names("skeleton")]
    public required string Figure { get; init; }
    public required Monster_type Type { get; init; }

    /// <summary>Of the picture alone. Elites and stage bosses are enlarged on top of it.</summary>
    public float Scale { get; init; } = 0.8f;

    [Names("sound")]
    public required string HitSound { get; init; }
    public bool DiesSilently { get; init; }

    /// <summary>Makes it a boss that fights with the skill group of this name.</summary>
    [Names("BossSkillGroupSO")]
    public string? SkillGroup { get; init; }

    /// <summary>For a monster with a behaviour of its own.</summary>
    public Template? Template { get; init; }
}
