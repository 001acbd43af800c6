using Engine;

namespace Game.Battle;

/// <summary>Turns one status effect into a stronger one, whoever inflicts it.</summary>
public sealed class StatusUpgrade : PassiveEffect
{
    public StatusEffectType From { get; init; }
    public StatusEffectType To { get; init; }

    public override IEnumerable<string> Describe(int number) =>
        [Texts.Format("ZirerPassiveUpgrade", Names([From]), Names([To]))];
}

/// <summary>Adds a percent to the damage bonus of the archer's hits.</summary>
public sealed class ExtraDamage : PassiveEffect
{
    /// <summary>The monster must have one of these, if there are any.</summary>
    public StatusEffectType[] Against { get; init; } = [];

    public float ShareAgainst(Enemy enemy, int number) => HasAny(enemy, Against) ? Share(number) : 0;

    public override IEnumerable<string> Describe(int number)
    {
        yield return Texts.Format("ZirerPassiveExtra", Value(number));
        if (Against.Length > 0)
            yield return OnlyAgainst(Against);
    }
}

/// <summary>Adds a percent of the castle's full health to each main arrow, after all multipliers.</summary>
public sealed class HealthDamage : PassiveEffect
{
    public override IEnumerable<string> Describe(int number) => [Texts.Format("ZirerPassiveHealth", Value(number))];
}

/// <summary>Lets ticks and bursts of Toxic be critical, with a percent of the companions' critical damage.</summary>
public sealed class ToxicCritical : PassiveEffect
{
    public (double Factor, DamageKind Kind) Roll(PlayerStats stats, int number) =>
        Criticals.Roll(stats.Final(StatString.ECriticalP), StatLimits.SkillCriticals) is > 0 and var phase
            ? (
                1 + Criticals.Factor(phase, stats.Final(StatString.ECriticalD)) * Share(number),
                Criticals.ZirerKind(phase)
            )
            : (1, DamageKind.Plain);

    public override IEnumerable<string> Describe(int number) =>
        [Texts.Format("ZirerPassiveToxic", Names([StatusEffectType.Toxic]), Value(number))];
}
