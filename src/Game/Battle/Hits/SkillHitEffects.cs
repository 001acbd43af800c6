/*
 * Decides which status effect a skill's hit leaves on a monster, and which follow-up the skill
 * gets in return. Apply serves the hit: it reads the effects already present, then adds the
 * skill's own, through LastingEffect or a special case. OnKill looks only at skill and level, and
 * gives the follow-ups of a killing hit.
 */
using static Game.Define.StatusEffectType;
using static Game.SkillNumber;

namespace Game.Battle;

/// <summary>The status effects that skill arrows leave on the monster they hit.</summary>
internal static class SkillHitEffects
{
    private const float Seconds = 3;
    private const float SlowPercent = 70;

    public static FollowUp Apply(MonsterEntity target, int skill)
    {
        var statuses = target.statusEffectController;
        var upgraded = SkillLevels.CheckSkillLevel(skill, 1);
        // Must come before the effects below: Meteor itself leaves Coma, so a later check would
        // find its own work.
        var followUp = skill switch
        {
            PoisonMire when upgraded && statuses.HasEffect(Poison, Toxic) => FollowUp.EndEffect,
            Firebird when upgraded && statuses.HasEffect(Burn, Ignite) => FollowUp.EndEffect,
            Meteor when upgraded && statuses.HasEffect(Stun, Coma) => FollowUp.EndEffectA,
            _ => FollowUp.None,
        };

        // Skills count from 1, this lookup from 0. A rank of 2 makes a lasting effect 6 seconds
        // long; KnockoutShot passes the rank without that factor.
        var rank = SkillLevels.CalSkillRankCon(skill - 1);
        if (skill == KnockoutShot)
            statuses.ApplyEffect(SkillLevels.CheckSkillLevel(skill, 2) ? Coma : Stun, rank);
        else if (skill == RisingVolley)
            statuses.ApplyEffect(Airborne, 1, skill);
        else if (LastingEffect(skill, upgraded) is { } type)
            statuses.ApplyEffect(type, rank * Seconds, type == Slow ? SlowPercent : 0);
        return followUp;
    }

    public static FollowUp OnKill(int skill) =>
        skill switch
        {
            Meteor when SkillLevels.CheckSkillLevel(skill, 2) => FollowUp.CutCooldown,
            IceSpires or Firebird when SkillLevels.CheckSkillLevel(skill, 2) => FollowUp.EndEffectB,
            _ => FollowUp.None,
        };

    private static StatusEffectType? LastingEffect(int skill, bool upgraded) =>
        skill switch
        {
            BurstingArrow when upgraded => Slow,
            RockSplitter or ArrowRain or BladeWheel when upgraded => Bleed,
            BlightFlame => upgraded ? Toxic : Poison,
            FrostArrow => upgraded ? Freeze : Frostbite,
            ShootingStar => upgraded ? Ignite : Burn,
            Pincushion => upgraded ? Rupture : Bleed,
            Meteor => Coma,
            _ => null,
        };
}
