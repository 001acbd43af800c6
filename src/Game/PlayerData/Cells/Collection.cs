namespace Game;

// The collection, and what the archive has registered of it.
public sealed partial class DB_PlayerGameData
{
    // by monster and by chapter, as many as the server says
    [CloudSaveTable(4)] public readonly List<DB_PrefInt> enemyKillCount = [];
    [CloudSaveTable(11)] public readonly List<DB_PrefInt> monsterLevel = [];
    [CloudSaveTable(11)] public readonly List<DB_PrefInt> isChapterRewardReceived = [];

    [CloudSaveTable(11)] public readonly DB_PrefInt isChapterBossRewardReceived = new("archBossRwd");
    [CloudSaveTable(11)] public readonly DB_PrefInt dictionaryCount = new("archDicCnt");
    [CloudSaveTable(11)] public readonly DB_PrefInt[] isRegisteredShortWeapon = Ints("sBowEffOn", perWeaponNUm);
    [CloudSaveTable(11)] public readonly DB_PrefInt[] isRegisteredLongWeapon = Ints("lBowEffOn", perWeaponNUm);
    [CloudSaveTable(11)] public readonly DB_PrefInt[] isRegisteredMagicWeapon = Ints("mBowEffOn", perWeaponNUm);
    [CloudSaveTable(11)] public readonly DB_PrefInt[] isRegisteredCore = Ints("coreEffOn", perPartNum);
    [CloudSaveTable(11)] public readonly DB_PrefInt[] isRegisteredRampart = Ints("rampEffOn", perPartNum);
    [CloudSaveTable(11)] public readonly DB_PrefInt[] isRegisteredFortress = Ints("fortEffOn", perPartNum);
    [CloudSaveTable(11)] public readonly DB_PrefInt[] isRegisteredZirer = Ints("emEffOn", totalZirerSort * ZirerEvolutionCount);
    [CloudSaveTable(11)] public readonly DB_PrefInt[] isRegisteredSkill = Ints("skEffOn", skillCount);
    [CloudSaveTable(11)] public readonly DB_PrefInt[] isRegisteredRelic = Ints("relicEffOn", MaxRelicPerTable);

    // relics
    [CloudSaveTable(2)] public readonly DB_PrefInt[] relicCount = Ints("relicCnt", MaxRelicPerTable);
    [CloudSaveTable(6)] public readonly DB_PrefInt[] relicSave = Ints("relicSave", 3, -1);
    [CloudSaveTable(6)] public readonly DB_PrefInt relicSummonLevel = new("relicSummLv");
    [CloudSaveTable(6)] public readonly DB_PrefInt relicSummonCount = new("relicSummCnt");
    [CloudSaveTable(6)] public readonly DB_PrefLong relicSummonAllCount = new("relicSummCntAcc");
    [CloudSaveTable(6)] public readonly DB_PrefInt relicSummonTable = new("relicSummTalbe");
}
