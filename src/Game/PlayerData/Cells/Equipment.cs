namespace Game;

// Bows, castle parts, arrows and skills: -1 = not owned, or nothing worn.
public sealed partial class DB_PlayerGameData
{
    [CloudSaveTable(2)] public readonly DB_PrefInt weapon = new("wp");
    [CloudSaveTable(8)] public readonly DB_PrefInt[] weaponCount = Ints("wpCnt", 3 * perWeaponNUm, -1);
    [CloudSaveTable(8)] public readonly DB_PrefInt[] weaponShort_level = Ints("wpLvSh", perWeaponNUm, -1);
    [CloudSaveTable(8)] public readonly DB_PrefInt[] weaponLong_level = Ints("wpLvLo", perWeaponNUm, -1);
    [CloudSaveTable(8)] public readonly DB_PrefInt[] weaponMagic_level = Ints("wpLvMa", perWeaponNUm, -1);
    [CloudSaveTable(8)] public readonly DB_PrefInt[] weaponShort_Carving = Ints("wpShoCarving", perWeaponNUm);
    [CloudSaveTable(8)] public readonly DB_PrefInt[] weaponLong_Carving = Ints("wpLongCarving", perWeaponNUm);
    [CloudSaveTable(8)] public readonly DB_PrefInt[] weaponMagic_Carving = Ints("wpMagCarving", perWeaponNUm);
    [CloudSaveTable(2)] public readonly DB_PrefInt core = new("core", -1);
    [CloudSaveTable(10)] public readonly DB_PrefInt[] coreLv = Ints("corLv", 27);
    [CloudSaveTable(2)] public readonly DB_PrefInt rampart = new("rampart", -1);
    [CloudSaveTable(10)] public readonly DB_PrefInt[] rampartLv = Ints("rampLv", 27);
    [CloudSaveTable(2)] public readonly DB_PrefInt fortress = new("fortress", -1);
    [CloudSaveTable(10)] public readonly DB_PrefInt[] fortressLv = Ints("fortLv", 27);
    [CloudSaveTable(10)] public readonly DB_PrefInt[] core_Carving = Ints("coreCarving", 27);
    [CloudSaveTable(10)] public readonly DB_PrefInt[] rampart_Carving = Ints("ramCarving", 27);
    [CloudSaveTable(10)] public readonly DB_PrefInt[] fortress_Carving = Ints("fortCarving", 27);
    [CloudSaveTable(2)] public readonly DB_PrefInt subArrow = new("sbArrow");
    [CloudSaveTable(2)] public readonly DB_PrefInt[] subArrowLv = Ints("sbArrowLv", 5);
    [CloudSaveTable(2)] public readonly DB_PrefInt[] subArrowT = Ints("sbArrowT", 5);
    [CloudSaveTable(1)] public readonly DB_PrefLong subArrowMoney = new("stnSbArrow");
    [CloudSaveTable(9)] public readonly DB_PrefInt[] skill1HaveCount = Ints("sk1Cnt", skillCount, -1);
    [CloudSaveTable(9)] public readonly DB_PrefInt[] skill2HaveCount = Ints("sk2Cnt", skillCount, -1);
    [CloudSaveTable(9)] public readonly DB_PrefInt[] skill3HaveCount = Ints("sk3Cnt", skillCount, -1);
    [CloudSaveTable(9)] public readonly DB_PrefInt[] skill4HaveCount = Ints("sk4Cnt", skillCount, -1);
    [CloudSaveTable(9)] public readonly DB_PrefInt[] skill5HaveCount = Ints("sk5Cnt", skillCount, -1);
    [CloudSaveTable(9)] public readonly DB_PrefInt[] skill6HaveCount = Ints("sk6Cnt", skillCount, -1);
    [CloudSaveTable(9)] public readonly DB_PrefInt[] skill7HaveCount = Ints("sk7Cnt", skillCount, -1);
    [CloudSaveTable(1)] public readonly DB_PrefLong skillPiece = new("skPiece");
    [CloudSaveTable(9)] public readonly DB_PrefInt[] skillLevel = Ints("skLv", skillCount, -1);
    [CloudSaveTable(9)] public readonly DB_PrefInt[] skillGrade = Ints("skGrd", skillCount);
    [CloudSaveTable(2)] public readonly DB_PrefInt skillPreset = new("skSet");
    [CloudSaveTable(2)] public readonly DB_PrefInt[] skillSlotA = Ints("skSlotA", skillSlotCount);
    [CloudSaveTable(2)] public readonly DB_PrefInt[] skillSlotB = Ints("skSlotB", skillSlotCount);
    [CloudSaveTable(2)] public readonly DB_PrefInt[] skillSlotC = Ints("skSlotC", skillSlotCount);
}
