namespace Game;

// The archer's upgrades.
public sealed partial class DB_PlayerGameData
{
    // bought with gold
    [CloudSaveTable(2)] public readonly DB_PrefInt goldAtk = new("gAtk");
    [CloudSaveTable(2)] public readonly DB_PrefInt goldDef = new("gDef");
    [CloudSaveTable(2)] public readonly DB_PrefInt goldHp = new("gHp");
    [CloudSaveTable(2)] public readonly DB_PrefInt goldDmgReduce = new("gDmgReduce");
    [CloudSaveTable(2)] public readonly DB_PrefInt goldCooltime = new("gCool");
    [CloudSaveTable(2)] public readonly DB_PrefInt goldAtkSpeed = new("gAtkSpd");
    [CloudSaveTable(2)] public readonly DB_PrefInt goldCriPer = new("gCri");
    [CloudSaveTable(2)] public readonly DB_PrefInt goldCriDmg = new("gCriDmg");
    [CloudSaveTable(2)] public readonly DB_PrefInt goldGoldAmount = new("gGoldMul");
    [CloudSaveTable(2)] public readonly DB_PrefInt goldExpAmount = new("gExpMul");

    [CloudSaveTable(2)] public readonly DB_PrefInt statLevel = new("statLv");
    [CloudSaveTable(2)] public readonly DB_PrefInt statPoint = new("statPnt");
    [CloudSaveTable(2)] public readonly StatPreset[] presetStatInfo = Many(3, p => new StatPreset($"p{p + 1}"));
    [CloudSaveTable(2)] public readonly DB_PrefInt statSkPresetNum = new("statSkPresetNum");
    [CloudSaveTable(2)] public readonly DB_PrefInt[][] presetStatSkillEquip = Many(3, p => Ints($"p{p + 1}statSkEquip", maxStatSkillEquip, -1));

    // random abilities
    [CloudSaveTable(2)] public readonly DB_PrefInt abilityAlarm = new("abilAlarm");
    [CloudSaveTable(2)] public readonly DB_PrefInt nowAbilityPreset = new("abilSet");
    [CloudSaveTable(2)] public readonly AbilityLine[][] playerPresetAbilityList = Many(4, p => AbilityLine.Many($"p{p + 1}Abil", 7));
    [CloudSaveTable(13)] public readonly AbilityLine[][] shortAbilityList = EquipmentLines("bs");
    [CloudSaveTable(13)] public readonly AbilityLine[][] longAbilityList = EquipmentLines("bl");
    [CloudSaveTable(13)] public readonly AbilityLine[][] magicAbilityList = EquipmentLines("bm");
    [CloudSaveTable(14)] public readonly AbilityLine[][] coreAbilityList = EquipmentLines("co");
    [CloudSaveTable(14)] public readonly AbilityLine[][] rampartAbilityList = EquipmentLines("ra");
    [CloudSaveTable(14)] public readonly AbilityLine[][] fortressAbilityList = EquipmentLines("fo");
    [CloudSaveTable(12)] public readonly AbilityLine[][] zirerAbilityList = Many(totalZirerSort, s => AbilityLine.Many($"em{s}Ab", 6));

    // how many presets are open
    [CloudSaveTable(2)] public readonly DB_PrefInt playerAbilityPresetLock = new("preLockAb");
    [CloudSaveTable(2)] public readonly DB_PrefInt skillPresetLock = new("preLockSk");
    [CloudSaveTable(2)] public readonly DB_PrefInt zirerPresetLock = new("preLockEm");
    [CloudSaveTable(2)] public readonly DB_PrefInt isReturnPresetBuy = new("isPresetBack");
}
