namespace Game.Battle;

/// <summary>What a floating number shows. The higher a critical's number, the later its phase.</summary>
public enum DamageKind
{
    Plain,
    Critical1,
    Critical2,
    Critical3,
    Critical4,
    Zirer,
    ZirerCritical1,
    Skill,
    SkillCritical1,
    SkillCritical2,
    SkillCritical3,
    Heal,
    Castle,
    ZirerCritical2,
    ZirerCritical3,
}
