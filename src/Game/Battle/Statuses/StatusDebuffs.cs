/*
 * Computes four debuff layers anew from the whole list of effects, so it has to run again after
 * each change to that list. Apply picks the strongest effect of each source and Lower books its up
 * to three rates.
 */
namespace Game.Battle;

/// <summary>Turns a unit's status effects into the debuff layers of its stats.</summary>
internal static class StatusDebuffs
{
    /// <summary>Of each type and source only the strongest effect counts. Debuffs add up, but slows do not.</summary>
    public static void Apply(List<ActiveStatusEffect> effects, CharacterStats stats, bool canBeSlowed)
    {
        var attack = stats.GetStat(StatString.AttackPower);
        var attackSpeed = stats.GetStat(StatString.AttackSpeed);
        var reduction = stats.GetStat(StatString.DamageReduce);
        var moveSpeed = stats.GetStat(StatString.MoveSpeed);
        // The sums below start from zero; without this, each call would add to the last one and
        // expired effects would linger.
        attack.Debuff = attackSpeed.Debuff = reduction.Debuff = moveSpeed.Debuff = 0;

        foreach (var effect in effects)
        {
            var data = effect.data;
            if ((effect.Rate1, data.statusRate2, data.statusRate3) == (0, 0, 0) || Strongest(effects, data) != effect)
                continue;
            Lower(data.statusType1, effect.Rate1);
            Lower(data.statusType2, data.statusRate2);
            Lower(data.statusType3, data.statusRate3);
        }

        // Attack power, attack speed and move speed take fractions, damage reduction takes points.
        // Attack debuffs of 20 and 10 percent give 0.3, but slows of 50 and 30 give 0.5. Other
        // stats, Null among them, are ignored.
        void Lower(StatString key, double percent)
        {
            if (key is StatString.AttackPower or StatString.AttackSpeed)
                stats.GetStat(key).Debuff += percent / 100;
            else if (key == StatString.DamageReduce)
                reduction.Debuff += percent;
            else if (key == StatString.MoveSpeed && canBeSlowed)
                moveSpeed.Debuff = Math.Max(moveSpeed.Debuff, percent / 100);
        }
    }

    private static ActiveStatusEffect? Strongest(List<ActiveStatusEffect> effects, StatusEffectData source)
    {
        ActiveStatusEffect? strongest = null;
        foreach (var effect in effects)
        {
            if (effect.HasSourceOf(source) && (strongest == null || effect.IsStrongerThan(strongest)))
                strongest = effect;
        }
        return strongest;
    }
}
