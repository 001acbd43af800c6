namespace Game;

/// <summary>The equipped bow with its potential.</summary>
internal sealed class WeaponStat : PStatCalculator
{
    public override void SumStat(PlayerStats stats)
    {
        var bow = Bows.InHand;
        stats.AddPercent(bow.EquippedStat, bow.equipAbility);
        if (!bow.IsOwned)
            return;
        var attack = stats.GetStat<MainStat>(StatString.AttackPower);
        attack.Modifier += bow.equipAtk;
        attack.GearMult = bow.Equipped.At(bow.EffectiveLevel) * 0.01;
        attack.LimitedGearMult = bow.Equipped.At(0) * 0.01;
        stats.AddPotentials(bow.PotentialLines);
    }
}

/// <summary>The equipped castle parts with their potentials.</summary>
internal sealed class CoreStats : PStatCalculator
{
    public override void SumStat(PlayerStats stats)
    {
        var health = stats.GetStat<MainStat>(StatString.MaxHp);
        var defense = stats.GetStat(StatString.Defense);
        for (var kind = Parts_type.Core; kind < Parts_type.Null; kind++)
        {
            if (CastleParts.Equipped(kind) is not { IsOwned: true } part)
                continue;
            health.Modifier += part.Durability;
            defense.Modifier += part.Defense;
            var rate = part.Equipped.At(part.EffectiveLevel) * 0.01;
            if (part.Kind == Parts_type.Rampart)
            {
                defense.MultModifier += rate;
            }
            else
            {
                health.GearMult += rate;
                health.LimitedGearMult += part.Equipped.At(0) * 0.01;
            }
            stats.AddPotentials(part.PotentialLines);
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
