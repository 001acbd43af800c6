namespace Game;

// Bows, arrows, skills and armor. -1 = not owned, or nothing worn.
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

    [CloudSaveTable(2)] public readonly DB_PrefInt subArrow = new("sbArrow");
    [CloudSaveTable(2)] public readonly DB_PrefInt[] subArrowLv = Ints("sbArrowLv", 5);
    [CloudSaveTable(2)] public readonly DB_PrefInt[] subArrowT = Ints("sbArrowT", 5);

    [CloudSaveTable(2)] public readonly DB_PrefInt skillPreset = new("skSet");
    [CloudSaveTable(2)] public readonly DB_PrefInt[] skillSlotA = Ints("skSlotA", skillSlotCount);
    [CloudSaveTable(2)] public readonly DB_PrefInt[] skillSlotB = Ints("skSlotB", skillSlotCount);
    [CloudSaveTable(2)] public readonly DB_PrefInt[] skillSlotC = Ints("skSlotC", skillSlotCount);
    [CloudSaveTable(2)] public readonly DB_PrefInt onAutoSkill = new("onAutoSkill");
    [CloudSaveTable(9)] public readonly DB_PrefInt[] skillLevel = Ints("skLv", skillCount, -1);
    [CloudSaveTable(9)] public readonly DB_PrefInt[] skillGrade = Ints("skGrd", skillCount);
    [CloudSaveTable(9)] public readonly DB_PrefInt[] skill1HaveCount = Ints("sk1Cnt", skillCount, -1);
    [CloudSaveTable(9)] public readonly DB_PrefInt[] skill2HaveCount = Ints("sk2Cnt", skillCount, -1);
    [CloudSaveTable(9)] public readonly DB_PrefInt[] skill3HaveCount = Ints("sk3Cnt", skillCount, -1);
    [CloudSaveTable(9)] public readonly DB_PrefInt[] skill4HaveCount = Ints("sk4Cnt", skillCount, -1);
    [CloudSaveTable(9)] public readonly DB_PrefInt[] skill5HaveCount = Ints("sk5Cnt", skillCount, -1);
    [CloudSaveTable(9)] public readonly DB_PrefInt[] skill6HaveCount = Ints("sk6Cnt", skillCount, -1);
    [CloudSaveTable(9)] public readonly DB_PrefInt[] skill7HaveCount = Ints("sk7Cnt", skillCount, -1);

    [CloudSaveTable(2)] public readonly DB_PrefInt[] armorEquipLevel = Ints("armorLv", 5);
    [CloudSaveTable(2)] public readonly DB_PrefInt[] armorEquipTier = Ints("armorT", 5);
    [CloudSaveTable(2)] public readonly DB_PrefInt[] armorEquipStarForce = Ints("armorGrd", 5);
    [CloudSaveTable(2)] public readonly DB_PrefInt costumeNum = new("skinCur", -1);
    [CloudSaveTable(2)] public readonly DB_PrefInt[] costumeHave = Ints("skinHas", maxCostume);
}
