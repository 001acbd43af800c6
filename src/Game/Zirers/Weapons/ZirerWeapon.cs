using static Game.Define;

namespace Game;

public sealed class ZirerWeaponDataSO
{
    public ZirerWeapon[] Weapons = [];
}

/// <summary>
/// A weapon of a companion of rank SSS. It is no item: any number of companions may hold the same one. Its bonuses are
/// percents for each level of the holder's slot.
/// </summary>
public sealed class ZirerWeapon
{
    public int WeaponNumber;

    /// <summary>The only companion that can hold it; -1 for a common weapon.</summary>
    public int TargetZirerNum = -1;

    // For the holder alone.
    public float AttackPower;
    public float SkillPower;
    public float CriticalRate;
    public float CriticalDamage;

    /// <summary>The player's stat that it raises by <see cref="StatPercent"/>.</summary>
    public StatString Stat = StatString.Null;
    public float StatPercent;

    /// <summary>Replaces the holder's normal attack.</summary>
    public ZirerAttackData? Attack;

    /// <summary>The slot level from which its attack, skill and passive replace the holder's.</summary>
    public int OverrideLevel = 1;

    public bool IsSignature => TargetZirerNum >= 0;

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
