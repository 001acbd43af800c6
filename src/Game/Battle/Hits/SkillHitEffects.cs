using static Game.Define;
using static Game.Define.StatusEffectType;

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
        var followUp = skill switch
        {
            26 when upgraded && statuses.HasEffect(Poison, Toxic) => FollowUp.EndEffect,
            39 when upgraded && statuses.HasEffect(Burn, Ignite) => FollowUp.EndEffect,
            44 when upgraded && statuses.HasEffect(Stun, Coma) => FollowUp.EndEffectA,
            _ => FollowUp.None,
        };

        var rank = SkillLevels.CalSkillRankCon(skill - 1);
        if (skill == 2)
            statuses.ApplyEffect(SkillLevels.CheckSkillLevel(skill, 2) ? Coma : Stun, rank);
        else if (skill == 6)
            statuses.ApplyEffect(Airborne, 1, skill);
        else if (LastingEffect(skill, upgraded) is { } type)
            statuses.ApplyEffect(type, rank * Seconds, type == Slow ? SlowPercent : 0);
        return followUp;
    }

    public static FollowUp OnKill(int skill) =>
        skill switch
        {
            44 when SkillLevels.CheckSkillLevel(skill, 2) => FollowUp.CutCooldown,
            35 or 39 when SkillLevels.CheckSkillLevel(skill, 2) => FollowUp.EndEffectB,
            _ => FollowUp.None,
        };

    private static StatusEffectType? LastingEffect(int skill, bool upgraded) =>
        skill switch
        {
            3 when upgraded => Slow,
            5 or 30 or 37 when upgraded => Bleed,
            11 => upgraded ? Toxic : Poison,
            12 => upgraded ? Freeze : Frostbite,
            13 => upgraded ? Ignite : Burn,
            19 => upgraded ? Rupture : Bleed,
            44 => Coma,
            _ => null,
        };
}
