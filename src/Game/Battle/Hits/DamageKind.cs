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

public static class DamageKinds
{
    /// <summary>The kind of the same source's hits without a critical.</summary>
    public static DamageKind WithoutCritical(this DamageKind kind) =>
        kind switch
        {
            <= DamageKind.Critical4 => DamageKind.Plain,
            <= DamageKind.ZirerCritical1 or >= DamageKind.ZirerCritical2 => DamageKind.Zirer,
            <= DamageKind.SkillCritical3 => DamageKind.Skill,
            _ => kind,
        };
}
