namespace Game.Battle;

/// <summary>What a hit needs to know of the arrow, zone or burst that deals it.</summary>
public readonly record struct Shot(AttackType Kind)
{
    public SkillShot? Skill { get; init; }

    /// <summary>What a heavy attack or a sub-arrow deals, in shares of attack power.</summary>
    public double Factor { get; init; } = 1;

    /// <summary>The main arrow of a shot. Only those drain health and trigger perks.</summary>
    public bool IsReal { get; init; }

    /// <summary>The arrow has bounced off an earlier target.</summary>
    public bool IsBounce { get; init; }

    /// <summary>A skill's first critical needs no roll.</summary>
    public bool IsSurelyCritical { get; init; }

    /// <summary>The row of the damage meter, where it is not the one of <see cref="Kind"/>.</summary>
    public MeterSource? Meter { get; init; }

    /// <summary>Replaces the damage formula.</summary>
    public double? FixedDamage { get; init; }

    /// <summary>What passives and buffs add to the bonus against the monster, and after all multipliers.</summary>
    public double ExtraBonus { get; init; }
    public double ExtraAmount { get; init; }

    /// <summary>The status effect that deals this hit.</summary>
    public StatusEffectType Dot { get; init; }

    /// <summary>0 without a skill.</summary>
    public int SkillNum => Skill?.SkillNum ?? 0;
}

/// <param name="SkillNum">From 1; 0 for a bow's skill, a sub-arrow or a burst.</param>
/// <param name="Percent">
/// The damage in percent of attack power. A shot's counts the skill's level and grade, a cast's does not yet.
/// </param>
public readonly record struct SkillShot(int SkillNum, float Percent, int WeaponSkillNum = -1);

public readonly record struct HitResult(double Damage, DamageKind Kind, bool Killed, FollowUp FollowUp);

/// <summary>What a skill has to do after its hit. It fires the end effects that it has, at the target.</summary>
[Flags]
public enum FollowUp
{
    None = 0,
    EndEffect = 1,
    EndEffectA = 2,
    EndEffectB = 4,

    /// <summary>The skill's remaining cooldown drops to a tenth.</summary>
    CutCooldown = 8,
}
