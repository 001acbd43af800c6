namespace Game;

// Bows, castle parts and skills. Within a kind, an item's index is its number modulo 30.
public sealed partial class DB_PlayerGameData
{
    private const int FirstWithAbilities = 16;
    private const int CodesPerBow = 1000;

    /// <summary>The rank of an item, 0 to 7: four indices each, and three for each of the two highest.</summary>
    public static int GetEquipRare(int num) =>
        (num % perWeaponNUm) switch
        {
            < 24 and var place => place / 4,
            < 27 => 6,
            _ => 7,
        };

    /// <summary>How many random abilities an item of this rank has.</summary>
    public static int GetEquipAbilityMax(int rare) =>
        rare switch
        {
            4 => 2,
            5 => 4,
            6 or 7 => 6,
            _ => 0,
        };

    /// <summary>An item's index in the ability lists of its kind.</summary>
    public static int GetEquipSort(int num) => Math.Max(0, num % perWeaponNUm - FirstWithAbilities);

    public AbilityLine[]? Weapon_Ability(Weapon_type bow, int num) =>
        Of(bow, shortAbilityList, longAbilityList, magicAbilityList)?[GetEquipSort(num)];

    public AbilityLine[]? Parts_Ability(Parts_type part, int num) =>
        Of(part, coreAbilityList, rampartAbilityList, fortressAbilityList)?[GetEquipSort(num)];

    public DB_PrefInt? Weapon_Level(Weapon_type bow, int num) =>
        Of(bow, weaponShort_level, weaponLong_level, weaponMagic_level)?[num];

    public DB_PrefInt? Parts_Level(Parts_type part, int num) => Of(part, coreLv, rampartLv, fortressLv)?[num];

    public DB_PrefInt[]? GetWeaponCarving(Weapon_type bow) =>
        Of(bow, weaponShort_Carving, weaponLong_Carving, weaponMagic_Carving);

    public DB_PrefInt[]? GetPartsCarving(Parts_type part) => Of(part, core_Carving, rampart_Carving, fortress_Carving);

    /// <summary>Encodes a bow for the cell <see cref="weapon"/>; the caller stores the code.</summary>
    public static int SetWeapon(Weapon_type bow, int num) =>
        bow is >= 0 and < Weapon_type.Null ? num + CodesPerBow * ((int)bow + 1) : 0;

    /// <summary>The equipped bow. An invalid code gives short bow 1, the second of its kind.</summary>
    public (Weapon_type Bow, int Number) GetWeapon()
    {
        var code = weapon.Value;
        return (code / CodesPerBow) switch
        {
            1 => (Weapon_type.Short_bow, code % CodesPerBow),
            2 => (Weapon_type.Long_bow, code % CodesPerBow),
            3 => (Weapon_type.Magic_bow, code % CodesPerBow),
            _ => (Weapon_type.Short_bow, 1),
        };
    }

    public Weapon_type GetWeaponType() => GetWeapon().Bow;

    public int GetWeaponnum() => GetWeapon().Number;

    /// <summary>How many of each skill of a group the player has.</summary>
    public DB_PrefInt[]? SkillCount(int group) =>
        group switch
        {
            0 => skill1HaveCount,
            1 => skill2HaveCount,
            2 => skill3HaveCount,
            3 => skill4HaveCount,
            4 => skill5HaveCount,
            5 => skill6HaveCount,
            6 or 7 => skill7HaveCount,
            _ => null,
        };

    public bool CheckSkillHave(int skill) => Enumerable.Range(0, 7).Any(group => SkillCount(group)![skill].Value >= 0);

    public DB_PrefInt[]? SkillSlot(int preset) =>
        preset switch
        {
            0 => skillSlotA,
            1 => skillSlotB,
            2 => skillSlotC,
            _ => null,
        };

    private static T? Of<T>(Weapon_type bow, T ofShort, T ofLong, T ofMagic)
        where T : class =>
        bow switch
        {
            Weapon_type.Short_bow => ofShort,
            Weapon_type.Long_bow => ofLong,
            Weapon_type.Magic_bow => ofMagic,
            _ => null,
        };

    private static T? Of<T>(Parts_type part, T ofCore, T ofRampart, T ofFortress)
        where T : class =>
        part switch
        {
            Parts_type.Core => ofCore,
            Parts_type.Rampart => ofRampart,
            Parts_type.Fortress => ofFortress,
            _ => null,
        };
}
