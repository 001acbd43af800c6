using Engine;

namespace Game;

public sealed class ZirerWeaponDataSO
{
    public ZirerWeapon[] Weapons { get; init; } = [];
}

/// <summary>
/// A weapon of a companion of rank SSS. It is no item: any number of companions may hold the same one. Its bonuses are
/// percents for each level of the holder's slot.
/// </summary>
public sealed class ZirerWeapon
{
    public int WeaponNumber { get; init; }

    /// <summary>The only companion that can hold it; -1 for a common weapon.</summary>
    public int TargetZirerNum { get; init; } = -1;

    // For the holder alone.
    public float AttackPower { get; init; }
    public float SkillPower { get; init; }
    public float CriticalRate { get; init; }
    public float CriticalDamage { get; init; }

    /// <summary>The player's stat that it raises by <see cref="StatPercent"/>.</summary>
    public StatString Stat { get; init; } = StatString.Null;
    public float StatPercent { get; init; }

    /// <summary>Replaces the holder's normal attack.</summary>
    public ZirerAttackData? Attack { get; init; }

    /// <summary>The slot level from which its attack, skill and passive replace the holder's.</summary>
    public int OverrideLevel { get; init; } = 1;

    public bool IsSignature => TargetZirerNum >= 0;

    public string WeaponName =>
        Texts.Get(
            IsSignature
                ? $"ZirerEquipName{ZirerDatabase.GetGroupNumber(TargetZirerNum)}"
                : $"ZirerCommonName{WeaponNumber}"
        );

    public Sprite? WeaponImage => Sprites.Get($"zirer_weapon_{WeaponNumber}");

    public bool CanEquip(int number) =>
        number < ZirerDatabase.ZirerTotalCount
        && ZirerDatabase.IsSSS(number)
        && (!IsSignature || number == TargetZirerNum);

    public ZirerAttackData? AttackAt(int slotLevel) => slotLevel >= OverrideLevel ? Attack : null;

    public ZirerWeaponBonus BonusAt(int slotLevel)
    {
        var factor = slotLevel * 0.01f;
        return new(AttackPower * factor, SkillPower * factor, CriticalRate * factor, CriticalDamage * factor);
    }

    /// <summary>What it gives at a level of the slot, an effect a line.</summary>
    public string GetLevelOverrideDescription(int slotLevel, int holder)
    {
        holder = IsSignature ? TargetZirerNum : holder;
        var (name, growth) = (Zirers.ZirerName(holder), ZirerPowers.GrowthOf(holder));
        (string Term, float Percent)[] own =
        [
            ("ZirerWeaponAttack", AttackPower * growth),
            ("ZirerWeaponSkill", SkillPower * growth),
            ("ZirerCritPer", CriticalRate),
            ("ZirerCritDmg", CriticalDamage),
        ];
        var lines = own.Where(line => line.Percent > 0)
            .Select(line => $"{Texts.Format(line.Term, name)} {Bonus(line.Percent)}")
            .ToList();
        if (Stat != StatString.Null)
            lines.Add($"{GameManager.GetStatName(Stat)} {Bonus(StatPercent)}");
        if (AttackAt(slotLevel) != null)
            lines.Add(Texts.Get($"ZirerWeaponOverride{ZirerDatabase.GetGroupNumber(TargetZirerNum)}"));
        return string.Join('\n', lines);

        string Bonus(float percent) => $"<color=#F69900>+{NumberText.Percent(percent * slotLevel, 1)}</color>";
    }

    public void ApplyToPlayer(PlayerStats stats, int slotLevel)
    {
        if (Stat != StatString.Null)
            stats.AddPercent(Stat, StatPercent * slotLevel);
    }
}

/// <summary>What a weapon adds to its holder's own values, as fractions.</summary>
public readonly record struct ZirerWeaponBonus(
    float AttackPower,
    float SkillPower,
    float CriticalRate,
    float CriticalDamage
);
