/*
 * Adds an attack part and a companion part, then lets each source scale the sum in turn.
 * Durability from health, defence and damage reduction multiplies only the companion part, so it
 * does nothing for the attack part.
 */
using static Game.Define.StatString;

namespace Game;

/// <summary>The one number that ranks a player: from the permanent stats, whatever buffs and limit mode do.</summary>
public static class BattlePower
{
    /// <summary>Keeps the power finite when damage reduction reaches 100 %.</summary>
    private const double LeastDamageTaken = 0.01;

    public static double Of(CharacterStats stats, params ReadOnlySpan<PStatCalculator> sources)
    {
        var attack =
            Stat(AttackPower)
            * (1 + 0.01 * Stat(AttackSpeed))
            * (Stat(CriticalP) + 1.05)
            * (Stat(CriticalD) + 0.2)
            * (1 + 0.6 * Stat(SkillD))
            * (1 + 0.35 * Stat(SideArrowD))
            * (1 + 0.25 * Stat(PowerAttackD))
            * (1 + 0.15 * Stat(ClickD) + 0.1 * Stat(AutoClickSpeed))
            / (1 - Math.Min(StatLimits.CooldownReduction, Stat(Cooltime)));

        // DamageReduce counts in percent: 30 leaves 0.7, and from 99 on the floor of 0.01 holds.
        var damageTaken = Math.Max(LeastDamageTaken, 1 - 0.01 * Stat(DamageReduce));
        // Defence of 5000 multiplies health by 1.5, and no amount reaches 2. The exponent flattens
        // growth: doubled health gives about 1.27 times the durability.
        var durability = Math.Pow(Stat(MaxHp) * (1 + Stat(Defense) / (Stat(Defense) + 5000)) / damageTaken, 0.35);

        var elements = 0.0;
        // Walks the enum by number, so a key inserted between these two would be added to the sum.
        for (var key = FireZirerD; key <= DarkZirerD; key++)
            elements += Stat(key);
        var types =
            0.35 * Stat(NormalTypeD)
            + 0.2 * Stat(TankerTypeD)
            + 0.15 * (Stat(ArcherTypeD) + Stat(ThiefTypeD) + Stat(MageTypeD));
        var companions =
            durability
            * 9
            * (1 + Stat(EDamage))
            * (1 + Math.Min(0.95, Stat(ECriticalP) + 0.05))
            * (Stat(ECriticalD) + 0.2)
            * (1 + 0.15 * elements)
            * (1 + 0.5 * Stat(DPenetration))
            * (1 + 0.15 * Stat(AddEffectP))
            * (1 + 0.2 * Stat(BuffT) + 0.15 * Stat(BadEffectT))
            * (1 + 0.8 * Stat(NormalMonsterD) + 0.2 * Stat(BossMonsterD))
            * (1 + types);

        var power = attack + companions;
        // Each source receives the result of the one before, so their order can matter.
        foreach (var source in sources)
            power = source.ScalePower(power);
        return Math.Round(power, 6);

        // An explicit false for isLimit overrides the unit's IsLimited, which null would let
        // through.
        double Stat(StatString key) => stats.GetStat(key).GetFinalValue(buffed: false, isLimit: false);
    }
}
