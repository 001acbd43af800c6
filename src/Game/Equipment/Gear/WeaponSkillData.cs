using static Game.Define.StatusEffectType;

namespace Game;

/// <summary>The unique skill of one of the six top bows of a kind.</summary>
public record WeaponSkillData
{
    // Six for each kind of bow. The last three have no recipe in the battle, so they never strike.
    // csharpier-ignore
    internal static readonly WeaponSkillData[] Table =
    [
        new StackSummonSkillData { num = 0, summonAttackInterval = 0.5f },
        new StatusEffectSkillData { num = 1, damagePer = 300, cooltime = 1, attackRange = 1,
            statusEffectType = Frostbite, statusHoldingTime = 1 },
        new StatusCountSkillData { num = 2, damagePer = 200, cooltime = 0.3f,
            statusEffectType = Slow, statusHoldingTime = 1, statusEffectValue = 20, shotMaxTimes = 5 },
        new StackSummonSkillData { num = 3 },
        new WeaponSkillData { num = 4 },
        new WeaponSkillData { num = 5 },

        new StatusEffectSkillData { num = 6, damagePer = 300, cooltime = 0.5f, attackRange = 1.5f,
            statusEffectType = Stun, statusHoldingTime = 0.2f },
        new StatusEffectSkillData { num = 7, damagePer = 500, cooltime = 0.4f,
            statusEffectType = Bind, statusHoldingTime = 0.3f },
        new StatusEffectSkillData { num = 8, damagePer = 360, cooltime = 1,
            statusEffectType = Burn, statusHoldingTime = 3 },
        new StatusEffectSkillData { num = 9, damagePer = 300, cooltime = 0.5f,
            statusEffectType = Stun, statusHoldingTime = 0.2f },
        new StatusEffectSkillData { num = 10, damagePer = 500, cooltime = 1,
            statusEffectType = Bind, statusHoldingTime = 0.3f },
        new StatusEffectSkillData { num = 11, damagePer = 360, cooltime = 1,
            statusEffectType = Burn, statusHoldingTime = 3 },

        new StatusEffectSkillData { num = 12, damagePer = 300, cooltime = 0.5f, attackRange = 1.5f,
            statusEffectType = Knockback, statusHoldingTime = 1, statusEffectValue = 1 },
        new StatusEffectSkillData { num = 13, damagePer = 300, cooltime = 1,
            statusEffectType = Bleed, statusHoldingTime = 3 },
        new StatusEffectSkillData { num = 14, damagePer = 300, cooltime = 1, attackRange = 1,
            statusEffectType = Poison, statusHoldingTime = 3 },
        new WeaponSkillData { num = 15 },
        new WeaponSkillData { num = 16 },
        new WeaponSkillData { num = 17 },
    ];

    /// <summary>Its row in the table.</summary>
    public required int num { get; init; }

    /// <summary>The icons list the SSS bows of all kinds before those above.</summary>
    public string Icon
    {
        get
        {
            var (kind, place) = Math.DivRem(num, ArrowData.SkillsPerBowKind);
            return $"ui_equip_icon_bowskill_{1 + place / 3 * 9 + kind * 3 + place % 3:00}";
        }
    }

    /// <summary>Chance in percent that a hit fires it while it is ready.</summary>
    public float effectPer { get; init; } = 10;

    /// <summary>Damage of its arrow in percent.</summary>
    public float damagePer { get; init; } = 50;

    public float cooltime { get; init; }

    /// <summary>Radius of its area damage; 0 for a single target.</summary>
    public float attackRange { get; init; }
}

/// <summary>Summons spirits that attack on their own.</summary>
public sealed record StackSummonSkillData : WeaponSkillData
{
    public float summonHoldingTime { get; init; } = 3;
    public int summonMaxTimes { get; init; } = 3;
    public float summonAttackInterval { get; init; }
}

/// <summary>Leaves a status effect on what it hits.</summary>
public record StatusEffectSkillData : WeaponSkillData
{
    public required StatusEffectType statusEffectType { get; init; }
    public required float statusHoldingTime { get; init; }
    public float statusEffectValue { get; init; }
}

/// <summary>A status effect skill of several shots.</summary>
public sealed record StatusCountSkillData : StatusEffectSkillData
{
    public required int shotMaxTimes { get; init; }
}
