namespace Game.Battle;

/// <summary>
/// Where the fight meets the party's live passives, in the order of their places. It leaves no garbage.
/// </summary>
public static class ZirerPassiveEvent
{
    private static ReadOnlySpan<Zirer?> Party => ZirerManager.HasInstance ? ZirerManager.Instance.Party : [];

    /// <summary>Returns whether a passive has answered.</summary>
    public static bool Raise(PassiveEvent happened, Enemy? enemy = null, double damage = 0)
    {
        var isAnswered = false;
        foreach (var unit in Party)
        {
            if (unit is { IsActivePassive: true })
                isAnswered |= unit.Passive.Raise(happened, enemy, damage);
        }
        return isAnswered;
    }

    public static StatusEffectData GetUpgradeStatusEffect(StatusEffectData effect)
    {
        foreach (var (upgrade, _) in new Live<StatusUpgrade>(Party))
        {
            if (effect.statusEffectType == upgrade.From)
                effect = StatusEffectData.Of(upgrade.To);
        }
        return effect;
    }

    /// <summary>What they add to the damage bonus against a monster.</summary>
    public static float GetExtraDamage(Enemy enemy)
    {
        float sum = 0;
        foreach (var (extra, number) in new Live<ExtraDamage>(Party))
            sum += extra.ShareAgainst(enemy, number);
        return sum;
    }

    /// <summary>The amount that the first of them adds to a main arrow, after all multipliers.</summary>
    public static double GetLastExtraDamage(PlayerStats stats)
    {
        foreach (var (extra, number) in new Live<HealthDamage>(Party))
            return stats.MaxHp * extra.Share(number);
        return 0;
    }

    /// <summary>The factor on one tick or burst of a status effect, and the look of its number.</summary>
    public static (double Factor, DamageKind Kind) RollTick(PlayerStats stats, StatusEffectType type)
    {
        if (type == StatusEffectType.Toxic)
        {
            foreach (var (critical, number) in new Live<ToxicCritical>(Party))
                return critical.Roll(stats, number);
        }
        return (1, DamageKind.Plain);
    }

    /// <summary>Walks the live effects of one kind, each with its companion's number.</summary>
    private ref struct Live<T>(ReadOnlySpan<Zirer?> party)
        where T : PassiveEffect
    {
        private readonly ReadOnlySpan<Zirer?> party = party;
        private int place;
        private int index;

        public (T Effect, int Number) Current { get; private set; }

        public readonly Live<T> GetEnumerator() => this;

        public bool MoveNext()
        {
            for (; place < party.Length; place++, index = 0)
            {
                while (party[place] is { IsActivePassive: true } unit && index < unit.Passive.Effects.Length)
                {
                    if (unit.Passive.Effects[index++] is not T effect)
                        continue;
                    Current = (effect, unit.zirerNum);
                    return true;
                }
            }
            return false;
        }
    }
}
