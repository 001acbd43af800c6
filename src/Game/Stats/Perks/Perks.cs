using Engine;

namespace Game;

/// <summary>Passive bonuses of the stat trees. A perk works while it sits in a slot of the current preset.</summary>
public static class Perks
{
    // The numbers of the perks that stats and hits ask for.
    public const int ExtraArrows = 0;
    public const int DamageAtHighSpeed = 1;
    public const int DamageToWounded = 2;
    public const int EarlyPowerShot = 3;
    public const int SkillWeakens = 6;
    public const int SkillRaisesSkillDamage = 7;
    public const int SharedElement = 11;
    public const int KillBonus = 15;
    public const int SkillCriticalShare = 16;
    public const int ZirerCriticalShare = 17;
    public const int AttackFromGold = 18;
    public const int AttackFromExp = 19;

    public const int None = -1;
    public const int FirstPlayerLevel = 100;

    public static IReadOnlyList<StatPerkDataInfo> Table => Assets.Table<StatPerkDataInfo>();
    public static bool AreOpen => Data.playerLevel.Value >= FirstPlayerLevel;
    public static DB_PrefInt[] Slots => Data.presetStatSkillEquip[Data.statSkPresetNum.Value];

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>One of the numbers in a perk's description, by its place there.</summary>
    public static float Number(int perk, int index) => Table[perk].Numbers[index];

    /// <summary>A <see cref="Number"/> that is a percentage, as a fraction.</summary>
    public static double Fraction(int perk, int index) => Number(perk, index) / 100.0;

    /// <summary>True by chance for an equipped perk, whose first number is that chance in percent.</summary>
    public static bool Triggers(int perk) => CheckEquipPerk(perk) && Chance.Int(0, 100) < Number(perk, 0);

    public static bool CheckEquipPerk(int perk)
    {
        foreach (var slot in Slots)
        {
            if (slot.Value == perk)
                return true;
        }
        return false;
    }

    public static bool CheckPerkUnlock(int perk) => Table[perk].Needs.Any() && Table[perk].Needs.All(IsMet);

    public static bool IsMet((int Tree, int Points) need) => Data.GetAllStatLevelList(need.Tree) >= need.Points;
}
