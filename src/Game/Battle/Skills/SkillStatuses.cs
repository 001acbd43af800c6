/*
 * Applies what a hit leaves besides its damage: the recipe's own statuses, then the push, the
 * weakening, and last the status of a bow's skill. Values given by upgrade are read through the
 * cast, so a part can be absent at one upgrade and present at the next.
 */
namespace Game.Battle;

/// <summary>The status effects, pushes and debuffs that a recipe leaves on a monster.</summary>
internal static class SkillStatuses
{
    public static void Apply(in Cast cast, Enemy enemy)
    {
        var statuses = enemy.monsterEntity.statusEffectController;
        foreach (var status in cast.Recipe.statuses)
        {
            // The skill number starts at 1 and the rank lookup is given one less. Only the
            // duration is multiplied by the factor, not the value.
            var factor = status.isFixed ? 1 : SkillLevels.CalSkillRankCon(cast.Number - 1);
            if (cast.At(status.type) is var type and not StatusEffectType.Null)
                statuses.ApplyEffect(type, cast.At(status.seconds) * factor, status.value);
        }
        if (cast.At(cast.Recipe.knockback) is not "" and var push)
            statuses.ApplyEffect(
                StatusEffectType.Knockback,
                0,
                SkillInstance.Of(cast.Number).GetEffectValue(push, isValue: true)
            );
        if (cast.At(cast.Recipe.weakens))
            Weaken(cast.Number, enemy);
        // Type, time and value are taken from the bow's row as they are, without the grade factor.
        if (cast.BowSkill is StatusEffectSkillData row)
            statuses.ApplyEffect(row.statusEffectType, row.statusHoldingTime, row.statusEffectValue);
    }

    /// <summary>Lowers its damage reduction. The debuffs of different skills add up.</summary>
    public static void Weaken(int skill, Enemy enemy)
    {
        var instance = SkillInstance.Of(skill);
        // The skill must have this effect: a recipe that weakens without it fails on the next use
        // of effect.
        var effect = instance.GetEffect("DamageReduce")!;
        // With a base of 10 and an addition of 5, ArmorBreaker at the second upgrade lowers by 15,
        // and by 10 otherwise. The duration does not change.
        var extra =
            skill == SkillNumber.ArmorBreaker && instance.Upgrade == 2
                ? instance.GetEffectValue("AddDamageReduce", isValue: true)
                : 0;
        var source = ArrowData.skillArrowItemDatas[skill - 1].NameTerm;
        var debuff = StatusEffectData.Weakness(source, effect.baseValue + extra);
        enemy.monsterEntity.statusEffectController.ApplyEffect(debuff, effect.baseValueDura);
    }
}
