using static Game.Define;
using static Game.Define.StatusEffectType;

namespace Game;

/// <summary>The unique skill of one of the six top bows of a kind.</summary>
/// <param name="effectPer">Chance in percent that a hit fires it while it is ready.</param>
/// <param name="damagePer">Damage of its arrow in percent.</param>
/// <param name="attackRange">Radius of its area damage; 0 for a single target.</param>
public record WeaponSkillData(int num, float effectPer, float damagePer, float cooltime, float attackRange)
{
    public const Damage_type damage_Type = Damage_type.Skill_dmg;
    public const AttackType AttackType = Define.AttackType.Skill;
    public const bool canCritical = true;

    // csharpier-ignore
    internal static readonly WeaponSkillData[] Table =
    [
        new StackSummonSkillData(0, 10, 50, 0, 0, 3, 3, 0.5f),
        new StatusEffectSkillData(1, 10, 300, 1, 1, Frostbite, 1, 0),
        new StatusCountSkillData(2, 10, 200, 0.3f, 0, Slow, 1, 20, 5),
        new StackSummonSkillData(3, 10, 50, 0, 0, 3, 3, 0),
        new WeaponSkillData(4, 10, 50, 0, 0),
        new WeaponSkillData(5, 10, 50, 0, 0),
        new StatusEffectSkillData(6, 10, 300, 0.5f, 1.5f, Stun, 0.2f, 0),
        new StatusEffectSkillData(7, 10, 500, 0.4f, 0, Bind, 0.3f, 0),
        new StatusEffectSkillData(8, 10, 360, 1, 0, Burn, 3, 0),
        new StatusEffectSkillData(9, 10, 300, 0.5f, 0, Stun, 0.2f, 0),
        new StatusEffectSkillData(10, 10, 500, 1, 0, Bind, 0.3f, 0),
        new StatusEffectSkillData(11, 10, 360, 1, 0, Burn, 3, 0),
        new StatusEffectSkillData(12, 10, 300, 0.5f, 1.5f, Knockback, 1, 1),
        new StatusEffectSkillData(13, 10, 300, 1, 0, Bleed, 3, 0),
        new StatusEffectSkillData(14, 10, 300, 1, 1, Poison, 3, 0),
        new WeaponSkillData(15, 10, 50, 0, 0),
        new WeaponSkillData(16, 10, 50, 0, 0),
        new WeaponSkillData(17, 10, 50, 0, 0),
    ];
}

/// <summary>Summons spirits that attack on their own.</summary>
public sealed record StackSummonSkillData(
    int num,
    float effectPer,
    float damagePer,
    float cooltime,
    float attackRange,
    float summonHoldingTime,
    int summonMaxTimes,
    float summonAttackInterval
) : WeaponSkillData(num, effectPer, damagePer, cooltime, attackRange);

/// <summary>Leaves a status effect on what it hits.</summary>
public record StatusEffectSkillData(
    int num,
    float effectPer,
    float damagePer,
    float cooltime,
    float attackRange,
    StatusEffectType statusEffectType,
    float statusHoldingTime,
    float statusEffectValue
) : WeaponSkillData(num, effectPer, damagePer, cooltime, attackRange);

/// <summary>A status effect skill of several shots.</summary>
public sealed record StatusCountSkillData(
    int num,
    float effectPer,
    float damagePer,
    float cooltime,
    float attackRange,
    StatusEffectType statusEffectType,
    float statusHoldingTime,
    float statusEffectValue,
    int shotMaxTimes
)
    : StatusEffectSkillData(
        num,
        effectPer,
        damagePer,
        cooltime,
        attackRange,
        statusEffectType,
        statusHoldingTime,
        statusEffectValue
    );
