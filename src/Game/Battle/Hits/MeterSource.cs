namespace Game.Battle;

/// <summary>A row of the damage meter: a kind of source, and which skill, companion or effect of that kind.</summary>
public readonly record struct MeterSource(DamageSource Source, int Id = 0)
{
    /// <summary>Null for what the meter does not count.</summary>
    public static MeterSource? Of(in Shot shot)
    {
        var source = shot.Meter ?? OfKind(shot);
        return source?.Source == DamageSource.Skill && shot.Skill is { WeaponSkillNum: >= 0 and var weaponSkill }
            ? new MeterSource(DamageSource.Weapon, weaponSkill)
            : source;
    }

    private static MeterSource? OfKind(in Shot shot) =>
        shot.Kind switch
        {
            AttackType.Skill => new(DamageSource.Skill, shot.SkillNum),
            AttackType.Dot => new(DamageSource.Dot, (int)shot.Dot),
            AttackType.Sub => new(DamageSource.Sub, DB_PlayerGameData.Ins.subArrow.Value),
            AttackType.Power => new(DamageSource.Power, (int)DB_PlayerGameData.Ins.GetWeaponType()),
            AttackType.Weapon => null,
            _ => new(DamageSource.Normal),
        };
}

public readonly record struct MeterEntry(MeterSource Source, double Total);
