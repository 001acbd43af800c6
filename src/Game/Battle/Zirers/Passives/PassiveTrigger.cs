using Engine;

namespace Game.Battle;

/// <summary>The moments of a fight that passives answer. All but the last are the archer's or the castle's.</summary>
public enum PassiveEvent
{
    NormalHit,
    NormalAttack,
    SkillHit,
    Critical,
    BrokeShield,
    MonsterKilled,
    BuffChange,
    FatalDamage,
    OwnAttack,
}

/// <summary>Where a passive shows that it has triggered.</summary>
public enum PassiveSign
{
    None,
    Target,
    Companion,
    Archer,
}

/// <summary>An effect that answers an event when its conditions hold. By itself it only shows its sign.</summary>
public class PassiveTrigger : PassiveEffect
{
    public PassiveEvent On { get; init; }
    public PassiveSign Sign { get; init; }

    /// <summary>In percent, by rank as <see cref="PassiveEffect.Values"/>.</summary>
    public float[] Chances { get; init; } = [100];

    /// <summary>How many events outside the cooldown it takes, by rank.</summary>
    public float[] Every { get; init; } = [1];
    public float Cooldown { get; init; }
    public bool IsCooldownPerTarget { get; init; }

    /// <summary>The monster must have one of these, if there are any.</summary>
    public StatusEffectType[] Against { get; init; } = [];

    /// <summary>Seconds before each of its <see cref="Repeats"/>. A new trigger replaces those still to come.</summary>
    public float Delay { get; init; }
    public int Repeats { get; init; } = 1;

    /// <summary>Whether a delayed action still happens where the monster of the event has died meanwhile.</summary>
    public virtual bool OutlivesTarget => false;

    public int EventsNeeded(int number) => (int)AtRank(Every, number);

    public virtual bool Accepts(Enemy? enemy, int number) =>
        HasAny(enemy, Against) && Chance.Float(0, 100) < AtRank(Chances, number);

    /// <param name="enemy">The monster of the event, if it has one and that is still there.</param>
    /// <param name="damage">Of the hit that is the event.</param>
    public virtual void Act(Zirer unit, Enemy? enemy, double damage) { }

    public sealed override IEnumerable<string> Describe(int number)
    {
        if (DescribeAction(number) is not { } action)
            yield break;
        yield return Texts.Get($"ZirerOn{On}");
        yield return action;
        if (Against.Length > 0)
            yield return OnlyAgainst(Against);
        if (AtRank(Chances, number) is < 100 and var chance)
            yield return Texts.Format("ZirerPassiveChance", chance);
        if (EventsNeeded(number) > 1)
            yield return Texts.Format("ZirerPassiveEvery", EventsNeeded(number));
        if (Cooldown > 0)
            yield return Texts.Format(IsCooldownPerTarget ? "ZirerCooldownPerEnemy" : "ZirerCooldown", Cooldown);
    }

    protected virtual string? DescribeAction(int number) => null;
}
