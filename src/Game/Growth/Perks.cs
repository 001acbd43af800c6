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
    public const int KillBonus = 15;
    public const int SkillCriticalShare = 16;
    public const int ZirerCriticalShare = 17;
    public const int AttackFromGold = 18;
    public const int AttackFromExp = 19;

    public static bool CheckEquipPerk(int perk)
    {
        var data = DB_PlayerGameData.Ins;
        foreach (var slot in data.presetStatSkillEquip[data.statSkPresetNum.Value])
        {
            if (slot.Value == perk)
                return true;
        }
        return false;
    }
}
