using Engine;

namespace Game.Battle;

/// <summary>When a skill's cooldown starts.</summary>
public enum CooldownMode
{
    AfterAnimation,
    WithAnimation,
}

/// <summary>The values of a skill that is cast. Its state in a fight is a <see cref="BossActiveRuntime"/>.</summary>
public abstract class BossActiveSkillSo
{
    /// <summary>Needed only where another skill of the group refers to it.</summary>
    public string SkillName { get; init; } = "";
    public CooldownMode CooldownMode { get; init; }
    public float CoolTime { get; init; }

    /// <summary>Seconds from the start of the fight or phase until its first use.</summary>
    public float FirstCooldownTime { get; init; }
    public bool OneTimeSkill { get; init; }
    public string AnimationName { get; init; } = "skill";

    /// <summary>0 means the boss's attack speed.</summary>
    public float AnimationSpeed { get; init; }

    /// <summary>The seconds that are left out at the animation's start.</summary>
    public float AnimationStartTime { get; init; }

    /// <summary>The share of the animation after which the skill acts.</summary>
    public float ExecuteRatio { get; init; } = 0.5f;

    /// <summary>Each kind has its own place for it, unless <see cref="BoneType"/> names one.</summary>
    public Template? Effect { get; init; }
    public RaidMonsterBoneType? BoneType { get; init; }

    /// <summary>How far to the right of that part the effect shows.</summary>
    public float XPosition { get; init; }

    /// <summary>Plays when the skill acts.</summary>
    [Names("sound")]
    public string? Sound { get; init; }

    /// <summary>While it runs, it takes precedence even over the entrance.</summary>
    public virtual bool IsLock => false;

    public abstract BossActiveRuntime CreateRuntime(Boss boss);
}
