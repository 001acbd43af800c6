using Engine;

namespace Game.Battle;

/// <summary>How a boss fights. A later phase is a group too, of which only the skills that are cast count.</summary>
public sealed class BossSkillGroupSO
{
    public float attackRange { get; init; }

    /// <summary>The element's picture that shows where its blows land.</summary>
    public Sprite? HitSprite { get; init; }

    /// <summary>The least seconds that its entrance takes.</summary>
    public int IntroDuration { get; init; }
    public BossActiveSkillSo? introSkill { get; init; }

    /// <summary>Used in turn, as their cooldowns and conditions allow.</summary>
    public BossActiveSkillSo[] activeSkills { get; init; } = [];
    public BossPassiveSo[] passiveSkills { get; init; } = [];

    /// <summary>Never chosen: passives force them in.</summary>
    public BossActiveSkillSo[] conditionalSkills { get; init; } = [];
}
