namespace Game;

/// <summary>The equipped bow.</summary>
internal sealed class WeaponStat : PStatCalculator
{
    public override void SumStat(PlayerStats stats) => stats.AddGear(Bows.InHand);
}

/// <summary>The equipped castle parts.</summary>
internal sealed class CoreStats : PStatCalculator
{
    public override void SumStat(PlayerStats stats)
    {
        for (var kind = Parts_type.Core; kind < Parts_type.Null; kind++)
        {
            if (CastleParts.Equipped(kind) is { } part)
                stats.AddGear(part);
        }
    }
}

internal static class EquippedGear
{
    /// <summary>Adds what an item gives while it is equipped, with its potential.</summary>
    /// <param name="times">-1 takes it back, in a trial.</param>
    /// <param name="leastLevel">An item below it counts as if it had it.</param>
    public static void AddGear(this PlayerStats stats, Gear gear, int times = 1, int leastLevel = 0)
    {
        var bow = gear as WeaponItemData;
        if (bow != null)
            stats.AddPercent(bow.EquippedStat, times * bow.equipAbility); // also of the first bow before it is owned
        if (!gear.IsOwned)
            return;
        var rate = times * gear.Equipped.At(Math.Max(gear.EffectiveLevel, leastLevel)) * 0.01;
        if (bow != null)
            Amplify(StatString.AttackPower, bow.equipAtk);
        if (gear is PartsData part)
        {
            var defense = stats.GetStat(StatString.Defense);
            defense.Modifier += times * part.Defense;
            if (part.Kind == Parts_type.Rampart)
                defense.MultModifier += rate;
            else
                Amplify(StatString.MaxHp, part.Durability);
        }
        stats.AddPotentials(gear.PotentialLines, times);

        void Amplify(StatString key, int flat)
        {
            var stat = stats.GetStat<MainStat>(key);
            stat.Modifier += times * flat;
            stat.GearMult += rate;
            stat.LimitedGearMult += times * gear.Equipped.At(0) * 0.01;
        }
    }
}

/// <summary>An engraving counts whether or not its item is equipped.</summary>
internal sealed class EngravingStat : PStatCalculator
{
    public override void SumStat(PlayerStats stats)
    {
        foreach (var gear in ArrowData.AllGear)
        {
            if (gear.IsEngraved)
                stats.AddPercent(gear.Engraving.Stat, gear.Engraving.Percent);
        }
    }
}
