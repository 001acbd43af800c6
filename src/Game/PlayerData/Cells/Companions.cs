namespace Game;

// The Zirer: by species (36) or by species and form (180). -1 = not owned, or an empty slot.
public sealed partial class DB_PlayerGameData
{
    [CloudSaveTable(2)] public readonly DB_PrefInt zirerPreset = new("zirerPreset", 1);
    [CloudSaveTable(2)] public readonly DB_PrefInt[] zirerSlotA = Ints("emSlot", 9, -1);
    [CloudSaveTable(2)] public readonly DB_PrefInt[] zirerSlotB = Ints("emSlotB", 9, -1);
    [CloudSaveTable(2)] public readonly DB_PrefInt[] zirerSlotC = Ints("emSlotC", 9, -1);
    [CloudSaveTable(2)] public readonly DB_PrefInt[] zirerSlotD = Ints("emSlotD", 9, -1);
    [CloudSaveTable(7)] public readonly DB_PrefInt[] zirerEvolution = Ints("emEvol", totalZirerSort * ZirerEvolutionCount, -1);
    [CloudSaveTable(7)] public readonly DB_PrefInt[] zirerReward = Ints("emRwd", totalZirerSort * ZirerEvolutionCount);
    [CloudSaveTable(7)] public readonly DB_PrefInt[] zirerAffinity = Ints("emFavor", totalZirerSort);
    [CloudSaveTable(7)] public readonly DB_PrefInt[][] zirerAffinityReward = Many(totalZirerSort, s => Ints($"em{s}FavRwd", 3));
    [CloudSaveTable(7)] public readonly DB_PrefInt[] zirerAwakeLv = Ints("emTran", totalZirerSort);
    [CloudSaveTable(7)] public readonly DB_PrefInt[] zirerWeaponEquip = Ints("emWp", totalZirerSort, -1);
    [CloudSaveTable(7)] public readonly DB_PrefInt[] zirerWeaponSlotLv = Ints("emWpSL", totalZirerSort, 1);
    [CloudSaveTable(7)] public readonly DB_PrefInt[] zirerWeaponSummonCount = Ints("emWpSC", totalZirerSort);
    [CloudSaveTable(7)] public readonly DB_PrefInt[] zirerWeaponSummonLock = Ints("emWpLock", 2);
}
