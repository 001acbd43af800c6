namespace Game;

// How far the player is, and who it is.
public sealed partial class DB_PlayerGameData
{
    public readonly DB_PrefInt clientVer = new("clientVer", 11111);
    [CloudSaveTable(1)] public readonly DB_PrefInt tPlayDay = new("tPlayDay");
    [CloudSaveTable(1)] public readonly DB_PrefInt tPlaySec = new("tPlaySec", 1);
    [CloudSaveTable(1)] public readonly DB_PrefInt adViewAcc = new("advAcc");
    [CloudSaveTable(1)] public readonly DB_PrefLong tStartDay = new("tStartDay");
    [CloudSaveTable(1)] public readonly DB_PrefInt ATT = new("ATT");
    [CloudSaveTable(1)] public readonly DB_PrefInt onAlarm = new("onAlarm");
    [CloudSaveTable(1)] public readonly DB_PrefInt onAlarmN = new("onAlarmN");
    [CloudSaveTable(1)] public readonly DB_PrefInt alarmAgreeSrc = new("alAgrSrc");
    [CloudSaveTable(1)] public readonly DB_PrefInt alarmAgreeSec = new("alAgrSec");
    [CloudSaveTable(1)] public readonly DB_PrefInt alarmAgreeDetail = new("alAgrDtl");
    public readonly DB_PrefString nickname = new("nickname");

    // -1 = no stage cleared yet; kills are counted for one stage at a time
    [CloudSaveTable(1)] public readonly DB_PrefInt equippedProfileCharKey = new("profileCha");
    [CloudSaveTable(1)] public readonly DB_PrefInt equippedProfileFrameKey = new("profileFrm");
    [CloudSaveTable(1)] public readonly DB_PrefInt clearStage = new("stgClear", -1);
    [CloudSaveTable(1)] public readonly DB_PrefInt nowStage = new("stgCur");
    [CloudSaveTable(1)] public readonly DB_PrefInt canChapterBoss = new("cpBossAv");
    [CloudSaveTable(1)] public readonly DB_PrefInt clearChapterBoss = new("cpBossClear", -1);
    [CloudSaveTable(1)] public readonly DB_PrefDecimal playerExp = new("pExp");
    [CloudSaveTable(1)] public readonly DB_PrefInt playerLevel = new("pLv", 1);
    public readonly DB_PrefInt goldenJewel = new("gem");
    [CloudSaveTable(1)] public readonly DB_PrefInt mileage = new("vipPnt");
    [CloudSaveTable(1)] public readonly DB_PrefDecimal gold = new("gold");
    [CloudSaveTable(1)] public readonly DB_PrefInt diamond = new("dia");
    [CloudSaveTable(1)] public readonly DB_PrefInt abilityDice = new("abilDice");
    [CloudSaveTable(1)] public readonly DB_PrefDecimal enchantStone = new("enStone");
    [CloudSaveTable(1)] public readonly DB_PrefDecimal spiritStone = new("spStone");
    [CloudSaveTable(1)] public readonly DB_PrefInt spiritSoul = new("spSoul");
    [CloudSaveTable(1)] public readonly DB_PrefInt spiritCore = new("spCore");
    [CloudSaveTable(1)] public readonly DB_PrefDecimal castlePart = new("castlePart");
    [CloudSaveTable(1)] public readonly DB_PrefLong jobStone = new("jbStone");
    [CloudSaveTable(1)] public readonly DB_PrefInt unlightDia = new("unDia");
    [CloudSaveTable(2)] public readonly DB_PrefInt courageToken = new("courageToken");
    [CloudSaveTable(2)] public readonly DB_PrefInt overcomeToken = new("ocToken");
    [CloudSaveTable(10)] public readonly DB_PrefInt[] coreCount = Ints("corCnt", 27, -1);
    [CloudSaveTable(10)] public readonly DB_PrefInt[] rampartCount = Ints("rampCnt", 27, -1);
    [CloudSaveTable(10)] public readonly DB_PrefInt[] fortressCount = Ints("fortCnt", 27, -1);
    [CloudSaveTable(1)] public readonly DB_PrefInt[] limitStone = Ints("stnLimit", 7);
    [CloudSaveTable(1)] public readonly DB_PrefInt beyondStone = new("trStone");
    [CloudSaveTable(1)] public readonly DB_PrefInt[] forgeStone = Ints("stnForge", 7);
    [CloudSaveTable(1)] public readonly DB_PrefInt castleStone = new("casStone");
    [CloudSaveTable(3)] public readonly DB_PrefLong diceAcc = new("diceAcc");
    [CloudSaveTable(3)] public readonly DB_PrefLong diceDec = new("diceDec");
    [CloudSaveTable(1)] public readonly DB_PrefInt[] soulStone = Ints("stnSoul", 4);
    [CloudSaveTable(1)] public readonly DB_PrefInt weaponTicket = new("tkWp");
    [CloudSaveTable(1)] public readonly DB_PrefInt coreTicket = new("tkCore");
    [CloudSaveTable(1)] public readonly DB_PrefInt partTicket = new("tkPart");
    [CloudSaveTable(1)] public readonly DB_PrefInt zirerNormalTicket = new("tkEm");
    [CloudSaveTable(1)] public readonly DB_PrefInt zirerPickUpTicket = new("tkEmP");
    [CloudSaveTable(1)] public readonly DB_PrefInt skillNormalTicket = new("tkSk");
    [CloudSaveTable(1)] public readonly DB_PrefInt skillJob1Ticket = new("tkSk1");
    [CloudSaveTable(1)] public readonly DB_PrefInt skillJob2Ticket = new("tkSk2");
    [CloudSaveTable(1)] public readonly DB_PrefInt skillJob3Ticket = new("tkSk3");
    [CloudSaveTable(1)] public readonly DB_PrefInt skillJob4Ticket = new("tkSk4");
    [CloudSaveTable(1)] public readonly DB_PrefInt skillJob5Ticket = new("tkSk5");
    [CloudSaveTable(1)] public readonly DB_PrefInt skillJob6Ticket = new("tkSk6");
    [CloudSaveTable(1)] public readonly DB_PrefInt skillJob7Ticket = new("tkSk7");
    [CloudSaveTable(4)] public readonly DB_PrefLong allKillCount = new("eKillAcc");
    [CloudSaveTable(4)] public readonly DB_PrefInt killCountStage = new("curStgKillCnt", 100);
    [CloudSaveTable(4)] public readonly DB_PrefInt killCountMeasuredStage = new("curStgKillMsr", -1);
    [CloudSaveTable(1)] public readonly DB_PrefDouble powerPoint = new("poMax");
    [CloudSaveTable(1)] public readonly DB_PrefLong[] profileFrameOwnBits = Longs("pfOwnBit", ProfileFrameLongCount);

    // -2 = the guide has not begun; the four period numbers are the last ones seen from the server
    [CloudSaveTable(1)] public readonly DB_PrefInt nowQuestNum = new("gqNo", -2);
    [CloudSaveTable(1)] public readonly DB_PrefInt nowQuestCount = new("gqCnt");
    [CloudSaveTable(1)] public readonly DB_PrefInt nowQuestDNum = new("gqDialog");
    [CloudSaveTable(3)] public readonly DB_PrefInt reDay = new("reDay");
    [CloudSaveTable(3)] public readonly DB_PrefInt reWeek1 = new("reWeek1");
    [CloudSaveTable(3)] public readonly DB_PrefInt reWeek2 = new("reWeek2");
    [CloudSaveTable(3)] public readonly DB_PrefInt reMonth = new("reMonth");
    [CloudSaveTable(3), Resets(Every.Day)] public readonly DB_PrefInt dailyProgressNum = new("dqNum");
    [CloudSaveTable(3), Resets(Every.Day)] public readonly DB_PrefInt dailyGetBox = new("dqGetBox");
    [CloudSaveTable(3), Resets(Every.Day)] public readonly DB_PrefInt dailyGetAdsBox = new("dqAdBox");
    [CloudSaveTable(3), Resets(Every.Day)] public readonly DB_PrefInt[] dailyMissionClear = Ints("dMission", 14);
    [CloudSaveTable(3), Resets(Every.Day)] public readonly DB_PrefInt[] dailyMissionCount = Ints("dMissionV", 14);
    [CloudSaveTable(3), Resets(Every.Week)] public readonly DB_PrefInt weeklyProgressNum = new("wqNum");
    [CloudSaveTable(3), Resets(Every.Week)] public readonly DB_PrefInt weeklyGetBox = new("wqGetBox");
    [CloudSaveTable(3), Resets(Every.Week)] public readonly DB_PrefInt weeklyGetAdsBox = new("wqAdBox");
    [CloudSaveTable(3), Resets(Every.Week)] public readonly DB_PrefInt[] weeklyMissionClear = Ints("wMission", 13);
    [CloudSaveTable(3), Resets(Every.Week)] public readonly DB_PrefInt[] weeklyMissionCount = Ints("wMissionV", 13);
    [CloudSaveTable(3)] public readonly DB_PrefInt[] repeatMissionCount = Ints("reMissionV", 14);

    // switches of this device
    [CloudSaveTable(2)] public readonly DB_PrefInt abilityAlarm = new("abilAlarm");
    public readonly DB_PrefInt onAutoTry = new("onAutoTry");
    public readonly DB_PrefInt onAutoSkill = new("onAutoSkill");
    public readonly DB_PrefInt onAutoGacha = new("onAutoGacha");
    public readonly DB_PrefInt onSkipGacha = new("onSkipGacha");
    public readonly DB_PrefInt onSkipGachaEquip = new("onSkipGachaEquip");
    public readonly DB_PrefInt onSkipGachaSkill = new("onSkipGachaSkill");
    public readonly DB_PrefInt onSkipGachaZirer = new("onSkipGachaZirer");
    public readonly DB_PrefInt onAutoGachaEquip = new("onAutoGachaEquip");
    public readonly DB_PrefInt onAutoGachaSkill = new("onAutoGachaSkill");
    public readonly DB_PrefInt onAutoGachaZirer = new("onAutoGachaZirer");
}
