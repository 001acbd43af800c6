namespace Game;

// The buildings and what they make.
public sealed partial class DB_PlayerGameData
{
    [CloudSaveTable(11)] public readonly DB_PrefInt archivesRank = new("archGrd");
    [CloudSaveTable(11)] public readonly DB_PrefInt archivesRankReward = new("archGrdRwd");
    [CloudSaveTable(11)] public readonly DB_PrefLong archivesUpgradeStartTime = new("archUpGrdTime");

    [CloudSaveTable(11)] public readonly DB_PrefInt extractorRank = new("extrGrd", 1);
    [CloudSaveTable(11)] public readonly DB_PrefInt extractorRankReward = new("extrRwd");
    [CloudSaveTable(11)] public readonly DB_PrefLong extractorUpgradeStartTime = new("extrUpGrdTime");
    [CloudSaveTable(11)] public readonly DB_PrefInt extractorPendingOfflineSec = new("extrOffSec");
    [CloudSaveTable(11), Resets(Every.Day)] public readonly DB_PrefInt rapidityCount = new("extrRapidCnt");

    [CloudSaveTable(11)] public readonly DB_PrefInt mineRank = new("mineGrd");
    [CloudSaveTable(11)] public readonly DB_PrefInt mineRankReward = new("mineRwd");
    [CloudSaveTable(11)] public readonly DB_PrefLong mineUpgradeStartTime = new("mineUpGrdTime");
    [CloudSaveTable(11)] public readonly DB_PrefLong lastMineClaimTimeUtc = new("mineLastTime");

    [CloudSaveTable(11)] public readonly DB_PrefInt blacksmithRank = new("bsGrd");
    [CloudSaveTable(11)] public readonly DB_PrefInt blacksmithRankReward = new("bsRwd");
    [CloudSaveTable(11)] public readonly DB_PrefLong blacksmithUpgradeStartTime = new("bsUpGrdTime");
    [CloudSaveTable(11)] public readonly DB_PrefLong materialHelmet = new("bsMatHelm");
    [CloudSaveTable(11)] public readonly DB_PrefLong materialArmor = new("bsMatArm");
    [CloudSaveTable(11)] public readonly DB_PrefLong materialGlove = new("bsMatGlove");
    [CloudSaveTable(11)] public readonly DB_PrefLong materialCape = new("bsMatCape");
    [CloudSaveTable(11)] public readonly DB_PrefLong materialBoots = new("bsMatBoot");

    [CloudSaveTable(11)] public readonly DB_PrefInt observatoryRank = new("obsGrd");
    [CloudSaveTable(11)] public readonly DB_PrefInt observatoryRankReward = new("obsRwd");
    [CloudSaveTable(11)] public readonly DB_PrefLong observatoryUpgradeStartTime = new("obsUpGrdTime");
    [CloudSaveTable(11)] public readonly DB_PrefInt observatoryLevel = new("obsLv");
    [CloudSaveTable(11)] public readonly DB_PrefInt observatoryPoint = new("obsPoint");

    [CloudSaveTable(11)] public readonly DB_PrefInt magicShopRank = new("mgShopGrd");
    [CloudSaveTable(11)] public readonly DB_PrefInt magicShopRankReward = new("mgShopRwd");
    [CloudSaveTable(11)] public readonly DB_PrefLong magicShopUpgradeStartTime = new("mgShopUpGrdTime");
    [CloudSaveTable(11)] public readonly DB_PrefInt refineryRank = new("refineryGrd");
    [CloudSaveTable(11)] public readonly DB_PrefInt refineryRankReward = new("refineryRwd");
    [CloudSaveTable(11)] public readonly DB_PrefLong refineryUpgradeStartTime = new("refineryUpGrdTime");
    [CloudSaveTable(11)] public readonly DB_PrefInt trainingHallRank = new("skLabGrd");
    [CloudSaveTable(11)] public readonly DB_PrefInt trainingHallRankReward = new("skLabRwd");
    [CloudSaveTable(11)] public readonly DB_PrefLong trainingHallUpgradeStartTime = new("skLabUpGrdTime");
    [CloudSaveTable(11)] public readonly DB_PrefInt spiritHouseRank = new("sHouseGrd");
    [CloudSaveTable(11)] public readonly DB_PrefInt spiritHouseRankReward = new("sHouseRwd");
    [CloudSaveTable(11)] public readonly DB_PrefLong spiritHouseUpgradeStartTime = new("sHouseUpGrdTime");
    [CloudSaveTable(11)] public readonly DB_PrefInt blackMarketRank = new("bMarketGrd");
    [CloudSaveTable(11)] public readonly DB_PrefInt blackMarketRankReward = new("bMarketRwd");
    [CloudSaveTable(11)] public readonly DB_PrefLong blackMarketUpgradeStartTime = new("bMarketUpGrdTime");
    [CloudSaveTable(11)] public readonly DB_PrefInt commandCenterRank = new("cCenterGrd");
    [CloudSaveTable(11)] public readonly DB_PrefInt commandCenterRankReward = new("cCenterRwd");
    [CloudSaveTable(11)] public readonly DB_PrefLong commandCenterUpgradeStartTime = new("cCenterUpGrdTime");
    [CloudSaveTable(11)] public readonly DB_PrefInt barracksRank = new("bksGrd");
    [CloudSaveTable(11)] public readonly DB_PrefInt barracksRankReward = new("bksRwd");
    [CloudSaveTable(11)] public readonly DB_PrefLong barracksUpgradeStartTime = new("bksUpGrdTime");
    [CloudSaveTable(11)] public readonly DB_PrefInt magicCircuitRank = new("circuitGrd");
    [CloudSaveTable(11)] public readonly DB_PrefInt magicCircuitRankReward = new("circuitRwd");
    [CloudSaveTable(11)] public readonly DB_PrefLong magicCircuitUpgradeStartTime = new("circuitUpGrdTime");
    [CloudSaveTable(11)] public readonly DB_PrefInt labRank = new("labGrd");
    [CloudSaveTable(11)] public readonly DB_PrefInt labRankReward = new("labGrdRwd");
    [CloudSaveTable(11)] public readonly DB_PrefLong labUpgradeStartTime = new("labUpGrdTime");
}
