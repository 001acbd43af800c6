namespace Game.Battle;

/// <summary>
/// Who dealt a hit and how many critical rolls it passed. It selects the look of the floating number.
/// </summary>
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
