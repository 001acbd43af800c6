/*
 * Holds the scores, keys, best results and reward marks of the battle modes as saved cells. Two
 * marks steer them independently: CloudSaveTable names the cloud table of a cell, and Resets names
 * the period at which ResetCells writes a fixed value into it. On an array the reset covers all
 * its cells, as none here sets Places. Cells without Resets, such as key counts and best results,
 * keep their value until other code sets it.
 */
namespace Game;

// Dungeons, raids and the conquest map.
public sealed partial class DB_PlayerGameData
{
    // scores alternate between two cells, by week and by two weeks
    [CloudSaveTable(3), Resets(Every.Day)] public readonly DB_PrefInt hasDailyRankReward = new("dailyRankRwd");
    /// <summary>
    /// ResetCells casts to IDBPrefNumber, which float and decimal cells do not implement, so a
    /// Resets mark on one of these would throw at the reset.
    /// </summary>
    [CloudSaveTable(1)] public readonly DB_PrefFloat worldRaidScoreN1 = new("wrRecordN1");
    [CloudSaveTable(1)] public readonly DB_PrefFloat worldRaidScoreN2 = new("wrRecordN2");
    [CloudSaveTable(1)] public readonly DB_PrefFloat trialRaidScoreN1 = new("trRaidN1");
    [CloudSaveTable(1)] public readonly DB_PrefFloat trialRaidScoreN2 = new("trRaidN2");
    /// <summary>
    /// The reset writes -1, the same as a cell never saved, so a new season and a new player read
    /// alike; keep both numbers equal.
    /// </summary>
    [CloudSaveTable(3), Resets(Every.Season, -1)] public readonly DB_PrefInt trialworldRaidStepRewardGet = new("trRwdGet", -1);
    [CloudSaveTable(3), Resets(Every.Season)] public readonly DB_PrefInt trialRaidRankRewardGet = new("trRaidRwdGet");
    [CloudSaveTable(3), Resets(Every.Season)] public readonly DB_PrefInt[] trialRaidShop2WeekLimit = Ints("trRaidShopWeek", 7);
    [CloudSaveTable(3), Resets(Every.Week, -1)] public readonly DB_PrefInt worldRaidStepRewardGet = new("wrRwdGet", -1);
    [CloudSaveTable(3), Resets(Every.Week)] public readonly DB_PrefInt worldRaidRankRewardGet = new("wrRankRwdGet");
    /// <summary>
    /// Index 0 has the bare key and the other three cells get theirs from Ints; another key for
    /// index 0 would lose the value saved under this one.
    /// </summary>
    [CloudSaveTable(3), Resets(Every.Week)] public readonly DB_PrefInt[] worldRaidShopWeekLimit = [new("wrShopWeekLimit"), .. Ints("wrShopWeekLimit", 3)];
    [CloudSaveTable(3), Resets(Every.Day)] public readonly DB_PrefInt[] worldRaidShopDayLimit = Ints("wrShopDayLimit", 7);
    /// <summary>
    /// Without either mark it stays on this device, and no periodic reset touches it.
    /// </summary>
    public readonly DB_PrefInt isTrialraid = new("isTrialraid");
    [CloudSaveTable(1)] public readonly DB_PrefInt pvpRankingScore = new("pvpRecord");

    // each dungeon starts with three keys
    [CloudSaveTable(4)] public readonly DB_PrefInt bountyGoldBestKill = new("bountyGBK", -1);
    [CloudSaveTable(4)] public readonly DB_PrefInt bountyDiaBestKill = new("bountyDBK", -1);
    [CloudSaveTable(4)] public readonly DB_PrefInt bountyBestKill = new("bountyBK");
    [CloudSaveTable(1)] public readonly DB_PrefDecimal bountyBestGold = new("bountyBG");
    [CloudSaveTable(4)] public readonly DB_PrefInt bountyBestDiamond = new("bountyBD");
    /// <summary>
    /// The 3 is only what a new player reads; with no Resets mark, ResetCells never refills it.
    /// </summary>
    [CloudSaveTable(1)] public readonly DB_PrefInt bountyEnter = new("kBounty", 3);
    [CloudSaveTable(3), Resets(Every.Day)] public readonly DB_PrefInt dailyBountyKeyAmount = new("kBountyDayMax");
    /// <summary>
    /// Goes back to 0 together with dailyBountyKeyAmount, as both carry the Day mark.
    /// </summary>
    [CloudSaveTable(3), Resets(Every.Day)] public readonly DB_PrefLong bountyKeyLastDropEpoch = new("kBountyLastDrop");
    /// <summary>
    /// For a new player keyBountyAcc less keyBountyDec is 3 - 0 = 3, the same as bountyEnter, so a
    /// new starting number has to go into both. The six dungeons below repeat this pattern.
    /// </summary>
    [CloudSaveTable(3)] public readonly DB_PrefInt keyBountyAcc = new("keyBountyAcc", 3);
    [CloudSaveTable(3)] public readonly DB_PrefInt keyBountyDec = new("keyBountyDec");
    [CloudSaveTable(1)] public readonly DB_PrefInt infiltrationEnter = new("kInfil", 3);
    [CloudSaveTable(4)] public readonly DB_PrefInt infiltrationClear = new("infilClear");
    [CloudSaveTable(3)] public readonly DB_PrefInt keyInfilAcc = new("keyInfilAcc", 3);
    [CloudSaveTable(3)] public readonly DB_PrefInt keyInfilDec = new("keyInfilDec");
    [CloudSaveTable(1)] public readonly DB_PrefInt frontEnter = new("kFront", 3);
    [CloudSaveTable(4)] public readonly DB_PrefInt frontClear = new("frontClear");
    [CloudSaveTable(3)] public readonly DB_PrefInt keyFrontAcc = new("keyFrontAcc", 3);
    [CloudSaveTable(3)] public readonly DB_PrefInt keyFrontDec = new("keyFrontDec");
    [CloudSaveTable(1)] public readonly DB_PrefInt mineEnter = new("kMine", 3);
    [CloudSaveTable(4)] public readonly DB_PrefInt mineClear = new("mineClear");
    [CloudSaveTable(3)] public readonly DB_PrefInt keyMineAcc = new("keyMineAcc", 3);
    [CloudSaveTable(3)] public readonly DB_PrefInt keyMineDec = new("keyMineDec");
    [CloudSaveTable(1)] public readonly DB_PrefInt trialEnter = new("kTrial", 3);
    /// <summary>
    /// The key trialBK is easily mixed up with trialBestBK of the next cell; the key, not the
    /// field's name, finds the saved value.
    /// </summary>
    [CloudSaveTable(1)] public readonly DB_PrefInt trialBestKill = new("trialBK");
    [CloudSaveTable(4)] public readonly DB_PrefInt trialBestBossKill = new("trialBestBK");
    [CloudSaveTable(4)] public readonly DB_PrefDecimal trialBestGold = new("trialBG");
    [CloudSaveTable(4)] public readonly DB_PrefDecimal trialBestExp = new("trialBE");
    [CloudSaveTable(3)] public readonly DB_PrefInt keyTrialAcc = new("keyTrialAcc", 3);
    [CloudSaveTable(3)] public readonly DB_PrefInt keyTrialDec = new("keyTrialDec");
    [CloudSaveTable(1)] public readonly DB_PrefInt wyvernEnter = new("kWyvern", 3);
    [CloudSaveTable(4)] public readonly DB_PrefInt wyvernClear = new("wyvClear");
    [CloudSaveTable(3)] public readonly DB_PrefInt keyWyvernAcc = new("keyWyvernAcc", 3);
    [CloudSaveTable(3)] public readonly DB_PrefInt keyWyvernDec = new("keyWyvernDec");
    [CloudSaveTable(1)] public readonly DB_PrefInt spiritLandEnter = new("kSL", 3);
    [CloudSaveTable(4)] public readonly DB_PrefInt spiritLandClear = new("slClear");
    [CloudSaveTable(3)] public readonly DB_PrefInt spiritLandKeyAcc = new("keySLAcc", 3);
    [CloudSaveTable(3)] public readonly DB_PrefInt spiritLandKeyDec = new("keySLDec");
    [CloudSaveTable(4)] public readonly DB_PrefInt conquest3SoulStone = new("conq3Rwd");
    [CloudSaveTable(4)] public readonly DB_PrefInt conquestRwdGet = new("conqRwd");
    [CloudSaveTable(1)] public readonly DB_PrefInt conquestAreaCount = new("conquestCnt");
    [CloudSaveTable(4)] public readonly DB_PrefInt conquestFlagCount = new("conqEvFlagCnt");
    [CloudSaveTable(4)] public readonly DB_PrefInt conquestLastRewardGet = new("conqEvEnd");
    [CloudSaveTable(1)] public readonly DB_PrefInt goblinSlave = new("gbSlave");
    /// <summary>
    /// CellsOfTable lists an array's cells one after another, so another length here moves every
    /// table 4 cell declared after it in this file.
    /// </summary>
    [CloudSaveTable(4)] public readonly DB_PrefInt[] conquestAreaList = Ints("conquest", 100);
    [CloudSaveTable(4)] public readonly DB_PrefLong[] conquestMap2List = Longs("conqS1_", 2);
    [CloudSaveTable(4)] public readonly DB_PrefLong[] conquestMap3List = Longs("conqS2_", 2);
    [CloudSaveTable(4)] public readonly DB_PrefInt[] conquestEventGetReward = Ints("conqEvRwd", 6);
}
