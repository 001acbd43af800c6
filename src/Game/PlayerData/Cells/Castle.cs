namespace Game;

// The castle on its wheels: its level, pieces, skins and parts. -1 = not owned, or nothing worn.
public sealed partial class DB_PlayerGameData
{
    [CloudSaveTable(10)] public readonly DB_PrefInt castleLevel = new("castleLv");
    [CloudSaveTable(10)] public readonly DB_PrefInt firstCastle = new("castle1st");
    [CloudSaveTable(10)] public readonly DB_PrefInt castleSkin = new("castleSkinCur", -1);
    [CloudSaveTable(10)] public readonly DB_PrefInt[] castleSkinHave = Ints("castleSkin", 12);
    [CloudSaveTable(10)] public readonly DB_PrefInt CastlePieceLampRarity = new("casLampGrd", 1);
    [CloudSaveTable(10)] public readonly DB_PrefInt CastlePieceLampLevel = new("casLampLv");
    [CloudSaveTable(10)] public readonly DB_PrefInt CastlePieceFlagRarity = new("casFlagGrd", 1);
    [CloudSaveTable(10)] public readonly DB_PrefInt CastlePieceFlagLevel = new("casFlagLv");
    [CloudSaveTable(10)] public readonly DB_PrefInt CastlePieceMagicStoneRarity = new("casStoneGrd", 1);
    [CloudSaveTable(10)] public readonly DB_PrefInt CastlePieceMagicStoneLevel = new("casStoneLv");

    [CloudSaveTable(2)] public readonly DB_PrefInt core = new("core", -1);
    [CloudSaveTable(10)] public readonly DB_PrefInt[] coreCount = Ints("corCnt", perPartNum, -1);
    [CloudSaveTable(10)] public readonly DB_PrefInt[] coreLv = Ints("corLv", perPartNum);
    [CloudSaveTable(10)] public readonly DB_PrefInt[] core_Carving = Ints("coreCarving", perPartNum);
    [CloudSaveTable(2)] public readonly DB_PrefInt rampart = new("rampart", -1);
    [CloudSaveTable(10)] public readonly DB_PrefInt[] rampartCount = Ints("rampCnt", perPartNum, -1);
    [CloudSaveTable(10)] public readonly DB_PrefInt[] rampartLv = Ints("rampLv", perPartNum);
    [CloudSaveTable(10)] public readonly DB_PrefInt[] rampart_Carving = Ints("ramCarving", perPartNum);
    [CloudSaveTable(2)] public readonly DB_PrefInt fortress = new("fortress", -1);
    [CloudSaveTable(10)] public readonly DB_PrefInt[] fortressCount = Ints("fortCnt", perPartNum, -1);
    [CloudSaveTable(10)] public readonly DB_PrefInt[] fortressLv = Ints("fortLv", perPartNum);
    [CloudSaveTable(10)] public readonly DB_PrefInt[] fortress_Carving = Ints("fortCarving", perPartNum);
}
