namespace Game.Battle;

/// <summary>What the live passives of the saved party add to the player's stats.</summary>
public sealed class ZirerPassiveStat : PStatCalculator
{
    public override void MultiplierStat(PlayerStats stats)
    {
        stats.GetStat<AttackSpeedStat>(StatString.AttackSpeed).IsLocked = false;
        Apply(stats, static effect => effect is not StatConversion);
        Apply(stats, static effect => effect is StatConversion);
    }

    /// <summary>Buffs and fever come and go without a recalculation, and some passives depend on them.</summary>
    public static void Refresh(PlayerStats stats) =>
        Apply(stats, static effect => effect is StatConversion or StatBonus { PerBuff: true });

    private static void Apply(PlayerStats stats, Func<PassiveEffect, bool> isDue)
    {
        foreach (var slot in ZirerParty.Slots)
        {
            var number = slot.Value;
            if (number < 0 || number != ZirerParty.CheckNumZirerPassive(ZirerDatabase.GetGroupNumber(number)))
                continue;
            foreach (var effect in ZirerPassiveSkillDataSO.Of(number))
            {
                if (isDue(effect))
                    effect.ApplyStat(stats, number);
            }
        }
    }
}
