namespace Game;

// Summon levels, counts and spending.
public sealed partial class DB_PlayerGameData
{
    [CloudSaveTable(6)] public readonly DB_PrefInt weaponSummonLevel = new("wpSummLv");
    [CloudSaveTable(6)] public readonly DB_PrefInt coreSummonLevel = new("coSummLv");
    [CloudSaveTable(6)] public readonly DB_PrefInt rampartSummonLevel = new("rampSummLv");
    [CloudSaveTable(6)] public readonly DB_PrefInt fortressSummonLevel = new("fortSummLv");
    [CloudSaveTable(6)] public readonly DB_PrefInt zirerSummonLevel = new("emSummLv");
    [CloudSaveTable(6)] public readonly DB_PrefLong weaponSummonExp = new("wpSummExp");
    [CloudSaveTable(6)] public readonly DB_PrefLong coreSummonExp = new("coSummExp");
    [CloudSaveTable(6)] public readonly DB_PrefLong rampartSummonExp = new("rampSummExp");
    [CloudSaveTable(6)] public readonly DB_PrefLong fortressSummonExp = new("fortSummExp");
    [CloudSaveTable(6)] public readonly DB_PrefInt skillSummonExp = new("skSummExp");
    [CloudSaveTable(6)] public readonly DB_PrefLong zirerSummonExp = new("emSummExp");
    [CloudSaveTable(6)] public readonly DB_PrefLong weaponSummonAllExp = new("wpSummExpAcc");
    [CloudSaveTable(6)] public readonly DB_PrefLong coreSummonAllExp = new("coSummExpAcc");
    [CloudSaveTable(6)] public readonly DB_PrefLong rampartSummonAllExp = new("rampSummExpAcc");
    [CloudSaveTable(6)] public readonly DB_PrefLong fortressSummonAllExp = new("fortSummExpAcc");
    [CloudSaveTable(6)] public readonly DB_PrefLong skillSummonAllExp = new("skSummExpAcc");
    [CloudSaveTable(6)] public readonly DB_PrefLong zirerSummonAllExp = new("emSummExpAcc");
    [CloudSaveTable(6)] public readonly DB_PrefInt weaponSummonRewardLevel = new("wpSummRwdLv");
    [CloudSaveTable(6)] public readonly DB_PrefInt coreSummonRewardLevel = new("coSummRwdLv");
    [CloudSaveTable(6)] public readonly DB_PrefInt rampartSummonRewardLevel = new("rampSummRwdLv");
    [CloudSaveTable(6)] public readonly DB_PrefInt fortressSummonRewardLevel = new("fortSummRwdLv");
    [CloudSaveTable(6)] public readonly DB_PrefInt zirerSummonRewardLevel = new("emSummRwdLv");
    [CloudSaveTable(6)] public readonly DB_PrefInt pickupZirerSummonRewardLevel = new("emSummRwdLvPickUp");
    [CloudSaveTable(6)] public readonly DB_PrefLong pickupZirerDiaCount = new("emPUpDiaCnt");
    [CloudSaveTable(6)] public readonly DB_PrefLong normalZirerDiaCount = new("emNorDiaCnt");
    [CloudSaveTable(6)] public readonly DB_PrefLong weaponDiaCount = new("wpDiaCnt");
    [CloudSaveTable(6)] public readonly DB_PrefLong coreDiaCount = new("coDiaCnt");
    [CloudSaveTable(6)] public readonly DB_PrefLong rampartDiaCount = new("rampDiaCnt");
    [CloudSaveTable(6)] public readonly DB_PrefLong rampartTicketCount = new("rampTikCnt");
    [CloudSaveTable(6)] public readonly DB_PrefLong fortressDiaCount = new("fortDiaCnt");
    [CloudSaveTable(6)] public readonly DB_PrefLong fortressTicketCount = new("fortTikCnt");
    [CloudSaveTable(6)] public readonly DB_PrefLong totalSkillDiaCount = new("tSkDiaCnt");
    [CloudSaveTable(6)] public readonly DB_PrefLong totalSkillTicketCount = new("tSkTikCnt");
    [CloudSaveTable(3)] public readonly DB_PrefLong totalSkillTicketACCCount = new("tkTSkAcc");
    [CloudSaveTable(3)] public readonly DB_PrefLong totalSkillTicketDecCount = new("tkTSkDec");
    [CloudSaveTable(6)] public readonly DB_PrefLong[] skillJobDiaCount = Longs("skDiaCnt", 7);
    [CloudSaveTable(6)] public readonly DB_PrefLong[] skillJobSpecialDiaCount = Longs("skSpDiaCnt", 7);
    [CloudSaveTable(3)] public readonly DB_PrefLong weaponTicketAccCount = new("tkWpAcc");
    [CloudSaveTable(3)] public readonly DB_PrefLong weaponTicketSpendCount = new("tkWpDec");
    [CloudSaveTable(3)] public readonly DB_PrefLong coreTicketAccCount = new("tkCoreAcc");
    [CloudSaveTable(3)] public readonly DB_PrefLong coreTicketSpendCount = new("tkCoreDec");
    [CloudSaveTable(3)] public readonly DB_PrefLong partTicketAccCount = new("tkPartAcc");
    [CloudSaveTable(3)] public readonly DB_PrefLong partTicketSpendCount = new("tkPartDec");
    [CloudSaveTable(3)] public readonly DB_PrefLong zirerNorTicketAccCount = new("tkEmAcc");
    [CloudSaveTable(3)] public readonly DB_PrefLong zirerNorTicketSpendCount = new("tkEmDec");
    [CloudSaveTable(3)] public readonly DB_PrefLong zirerPicTicketAccCount = new("tkEmPAcc");
    [CloudSaveTable(3)] public readonly DB_PrefLong zirerPicTicketSpendCount = new("tkEmPDec");
    [CloudSaveTable(3)] public readonly DB_PrefLong[] skillTicketAccCount = Longs("tkSkAcc", 7);
    [CloudSaveTable(3)] public readonly DB_PrefLong[] skillTicketSpendCount = Longs("tkSkDec", 7);
    [CloudSaveTable(6)] public readonly DB_PrefLong[] skillJobTicketCount = Longs("skTikCnt", 7);
    [CloudSaveTable(6)] public readonly DB_PrefInt[] skillSummonSpecialCount = Ints("skSummSpCnt", 7, 500);
    [CloudSaveTable(6), Resets(Every.Day)] public readonly DB_PrefInt adsWeaponCount = new("adsWpCnt");
    [CloudSaveTable(6), Resets(Every.Day)] public readonly DB_PrefInt adsCoreCount = new("adsCorCnt");
    [CloudSaveTable(6), Resets(Every.Day)] public readonly DB_PrefInt adsRampartCount = new("adsRampCnt");
    [CloudSaveTable(6), Resets(Every.Day)] public readonly DB_PrefInt adsFortressCount = new("adsFortCnt");
    [CloudSaveTable(6), Resets(Every.Day)] public readonly DB_PrefInt adsTSkillCount = new("adsTSkCnt");
    [CloudSaveTable(6), Resets(Every.Day)] public readonly DB_PrefInt adsZirerCount = new("adsElmCnt");
    [CloudSaveTable(6)] public readonly DB_PrefLong adsWeaponTotalCount = new("adsWpTCnt");
    [CloudSaveTable(6)] public readonly DB_PrefLong adsCoreTotalCount = new("adsCorTCnt");
    [CloudSaveTable(6)] public readonly DB_PrefLong adsRampartTotalCount = new("adsRampTCnt");
    [CloudSaveTable(6)] public readonly DB_PrefLong adsFortressTotalCount = new("adsFortTCnt");
    [CloudSaveTable(6)] public readonly DB_PrefLong adsTSkillTotalCount = new("adsTSkTCnt");
    [CloudSaveTable(6)] public readonly DB_PrefLong adsZirerTotalCount = new("adsElmTCnt");

    public readonly DB_PrefLong C_adsWeaponCool = new("adsWeaponCool");
    public readonly DB_PrefLong C_adsCoreCool = new("adsCoreCool");
    public readonly DB_PrefLong C_adsRampartCool = new("adsRampartCool");
    public readonly DB_PrefLong C_adsFortressCool = new("adsFortressCool");
    public readonly DB_PrefLong C_adsTSkillCool = new("adsTSkillCool");
    public readonly DB_PrefLong C_adsZirerCool = new("adsZirerCool");

    // by banner slot; the key identifies the season that was counted last
    [CloudSaveTable(6)] public readonly DB_PrefInt[] zirerPickupCount = Ints("emPUpCnt", 10);
    [CloudSaveTable(6)] public readonly DB_PrefInt[] zirerPickupRewardCount = Ints("emPUpRwdCnt", 10);
    [CloudSaveTable(6)] public readonly DB_PrefInt[] zirerPickupKey = Ints("emPUpKey", 10);
    [CloudSaveTable(6)] public readonly DB_PrefInt[] zirerAttributeCount = Ints("emAttCnt", 6);
    [CloudSaveTable(6)] public readonly DB_PrefInt[] zirerAttributeRewardCount = Ints("emAttRwdCnt", 6);
    [CloudSaveTable(6)] public readonly DB_PrefInt[] zirerAttributeKey = Ints("emAttKey", 6);
    [CloudSaveTable(6)] public readonly DB_PrefInt[] zirerReissueCount = Ints("emReissueCnt", 10);
    [CloudSaveTable(6)] public readonly DB_PrefInt[] zirerReissueRewardCount = Ints("emReissueRwdCnt", 10);
    [CloudSaveTable(6)] public readonly DB_PrefInt[] zirerReissueKey = Ints("emReissueKey", 10);
}
