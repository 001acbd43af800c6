using Engine;

namespace Game;

/// <summary>Summons a companion's weapon and enchants its slot. Each has a seeded stream of its own.</summary>
public static class ZirerWeaponUpgrades
{
    public const int MaxSlotLevel = DB_PlayerGameData.MaxWeaponSlotLevel;

    public static Cost SummonCost => new(MoneyVisualType.SpiritCore, 15);

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static bool HasWeapons(int number) =>
        QVGameSetting.Ins.i_zirer_weapon_open != 0 && ZirerWeapons.SignatureOf(number) != null;

    public static (Cost Souls, Cost Cores) EnchantCosts(int number)
    {
        var (_, souls, cores) = ZirerWeapons.EnchantOffer(ZirerWeapons.SlotLevel(number));
        return (new(MoneyVisualType.SpiritSoul, souls), new(MoneyVisualType.SpiritCore, cores));
    }

    public static float EnchantPercent(int number) => ZirerWeapons.EnchantOffer(ZirerWeapons.SlotLevel(number)).Percent;

    /// <summary>Says why no weapon can be summoned, or null.</summary>
    public static string? WhyNoSummon(int number) =>
        !IsOpen(number) ? Texts.Get("CanNotUseZirerWeapon")
        : Data.IsZirerWeaponSummonLocked(number) ? Texts.Get("ZirerWeaponSummonLock")
        : SummonCost.Shortage;

    public static string? WhyNoEnchant(int number) =>
        !IsOpen(number) ? Texts.Get("CanNotUseZirerWeapon")
        : Data.IsMaxLevelWeaponSlot(number) ? Texts.Get("StatStarMaxLevel")
        : EnchantCosts(number).Souls.Shortage ?? EnchantCosts(number).Cores.Shortage;

    /// <summary>Replaces the held weapon; a signature weapon locks further summons. Null when refused.</summary>
    public static ZirerWeapon? Summon(int number)
    {
        if (WhyNoSummon(number) != null || !SummonCost.Pay())
            return null;
        var seed = Data.zirerSummonWeaponSeed;
        var weapon =
            ZirerWeapons.GetZirerSignatureWeaponSummonPercent(number) > seed.Int(0, 100)
                ? ZirerWeapons.SignatureOf(number)!
                : ZirerWeapons.Find(seed.Int(0, ZirerWeapons.CommonWeaponCount))!;
        ZirerParty.Instance.EquipZirerWeapon(weapon.WeaponNumber, number);
        Data.PlusZirerWeaponSummonCount(number);
        Data.SetZirerWeaponSummonLock(number, weapon.IsSignature);
        return weapon;
    }

    /// <summary>Whether the slot rose by a level; a failure costs the same. Null when refused.</summary>
    public static bool? Enchant(int number)
    {
        if (WhyNoEnchant(number) != null)
            return null;
        var (souls, cores) = EnchantCosts(number);
        souls.Pay();
        cores.Pay();
        if (EnchantPercent(number) <= Data.zirerWeaponSlotSeed.Int(0, 100))
            return false;
        Data.LevelUpZirerWeaponSlot(number);
        ZirerParty.Instance.EquipZirerWeapon(Data.GetZirerWeaponNum(number), number); // takes the new level
        return true;
    }

    public static bool IsOpen(int number) => HasWeapons(number) && Data.IsReachedZirerAwakeLv(number);
}
