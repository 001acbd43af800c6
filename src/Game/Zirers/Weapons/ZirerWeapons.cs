using Engine;

namespace Game;

/// <summary>Which weapon a companion holds, and the odds and prices of getting a better one.</summary>
public static class ZirerWeapons
{
    private const float BaseSignatureWeaponPercent = 3;
    private const float MaxSignatureWeaponPercent = 50;
    private const int SignaturePityInterval = 10;
    private const int SoulsPerLevel = 25;
    private const int CoresPerLevel = 2;
    private const int MaxCores = 16;

    public static int CommonWeaponCount => All.Count(weapon => !weapon.IsSignature);

    private static ReadOnlySpan<float> EnchantPercents => [90, 70, 50, 25, 7, 3, 2, 1, 1, 1];
    private static ZirerWeapon[] All => Assets.Get<ZirerWeaponDataSO>().Weapons;
    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    public static ZirerWeapon? Find(int weaponNumber)
    {
        foreach (var weapon in All)
        {
            if (weapon.WeaponNumber == weaponNumber)
                return weapon;
        }
        return null;
    }

    public static ZirerWeapon? SignatureOf(int number) => All.FirstOrDefault(weapon => weapon.TargetZirerNum == number);

    /// <summary>All that a companion can summon, its signature weapon first.</summary>
    public static ZirerWeapon[] OfferedTo(int number) =>
        [.. All.Where(weapon => weapon.CanEquip(number)).OrderBy(weapon => !weapon.IsSignature)];

    public static ZirerWeapon? HeldBy(int number) => Find(Data.GetZirerWeaponNum(number));

    public static int SlotLevel(int number) => Data.GetZirerWeaponSlotLv(number);

    /// <summary>The held weapon's row of a table of skills or passives, once the slot's level is high enough.</summary>
    public static T? OverrideOf<T>(int number, Dictionary<int, T> byWeapon)
        where T : class =>
        HeldBy(number) is { } weapon && SlotLevel(number) >= weapon.OverrideLevel
            ? byWeapon.GetValueOrDefault(weapon.WeaponNumber)
            : null;

    /// <summary>All zero without a weapon.</summary>
    public static ZirerWeaponBonus BonusOf(int number) => HeldBy(number)?.BonusAt(SlotLevel(number)) ?? default;

    /// <summary>Every tenth summon has better odds, and each such summon better ones than the last.</summary>
    public static float GetZirerSignatureWeaponSummonPercent(int number) =>
        Data.GetZirerWeaponSummonCount(number) is > 0 and var count && count % SignaturePityInterval == 0
            ? Math.Min(5 + 5 * (count / SignaturePityInterval), MaxSignatureWeaponPercent)
            : BaseSignatureWeaponPercent;

    /// <summary>For each common weapon.</summary>
    public static float GetZirerCommonWeaponSummonPercent(int number) =>
        (100 - GetZirerSignatureWeaponSummonPercent(number)) / CommonWeaponCount;

    /// <summary>One attempt to raise a slot from this level; all zero when there is no higher one.</summary>
    public static (float Percent, int SpiritSouls, int SpiritCores) EnchantOffer(int slotLevel) =>
        slotLevel >= 1 && slotLevel <= EnchantPercents.Length
            ? (EnchantPercents[slotLevel - 1], SoulsPerLevel * slotLevel, Math.Min(CoresPerLevel * slotLevel, MaxCores))
            : default;
}
