namespace Game;

// Rewards for play time, events and mail.
public sealed partial class DB_PlayerGameData
{
    public readonly DB_PrefLong timeRwd1 = new("timeRwd1");
    public readonly DB_PrefInt timeRwdCnt1 = new("timeRwdCnt1");
    public readonly DB_PrefLong timeRwd2 = new("timeRwd2");
    public readonly DB_PrefInt timeRwdCnt2 = new("timeRwdCnt2");
    public readonly DB_PrefLong timeRwd3 = new("timeRwd3");
    public readonly DB_PrefInt timeRwdCnt3 = new("timeRwdCnt3");

    // purchases and attempts against the clock
    [CloudSaveTable(5)] public readonly DB_PrefInt firstCashReward = new("firstCashRwd");
    [CloudSaveTable(5)] public readonly DB_PrefInt firstCashCount = new("firstCashCnt");
    [CloudSaveTable(5)] public readonly DB_PrefInt cumulativePayRewards = new("cumPayRwd");
    [CloudSaveTable(5)] public readonly DB_PrefInt cumulativePayMileageCount = new("cumPayMileCnt");
    [CloudSaveTable(5)] public readonly DB_PrefInt timeAttackMissionIndex = new("timeAtkIdx");
    [CloudSaveTable(5)] public readonly DB_PrefLong timeAttackAppliedLastTimeUtc = new("timeAtkLastTime");

    // attendance books: days that can be claimed, and days claimed
    [CloudSaveTable(5)] public readonly DB_PrefInt attendance28DAvailableCount = new("att28AbleDay", 1);
    [CloudSaveTable(5)] public readonly DB_PrefInt attendance28DCount = new("att28Cnt");
    [CloudSaveTable(5)] public readonly DB_PrefInt attendance1AvailableCount = new("attAbleDay", 1);
    [CloudSaveTable(5)] public readonly DB_PrefInt attendance1DayCount = new("attCnt");
    [CloudSaveTable(5)] public readonly DB_PrefInt attendanceChuseokAvailableCount = new("attCsDay", 1);
    [CloudSaveTable(5)] public readonly DB_PrefInt attendanceChuseokDayCount = new("attCsCnt");

    // 1 = done
    [CloudSaveTable(5)] public readonly DB_PrefInt pathRewardCount = new("pathRwdCnt");
    [CloudSaveTable(5)] public readonly DB_PrefInt cafeClickOnce = new("eventCafe");
    [CloudSaveTable(5)] public readonly DB_PrefInt reviewClickOnce = new("eventReview");
    [CloudSaveTable(5)] public readonly DB_PrefInt evAccountLinking = new("evLink");
    [CloudSaveTable(5)] public readonly DB_PrefInt evNotification = new("evNoti");
    [CloudSaveTable(5)] public readonly DB_PrefInt friendReferralClickOnce = new("eventFriends");

    [CloudSaveTable(5)] public readonly DB_PrefInt evNewbieProgress = new("evNewbieProg");
    [CloudSaveTable(5)] public readonly DB_PrefInt evNewbieExpireTime = new("evNewbieRemainTime");
    [CloudSaveTable(5)] public readonly DB_PrefInt currentEventRotationNum = new("evRoNum");
    [CloudSaveTable(5), Resets(Every.Rotation)] public readonly DB_PrefInt[] bountyExchangeBuyCounts = Ints("bountyExBuyCnt", 8);
    [CloudSaveTable(5)] public readonly DB_PrefInt[] chuseokExchangeBuyCounts = Ints("csExBuyCnt", 8);
    [CloudSaveTable(5)] public readonly DB_PrefInt terragonExchangeCount = new("evGaiChange");

    [CloudSaveTable(3)] public readonly DB_PrefInt eventHatchLevel = new("evHatchLevel");
    [CloudSaveTable(3)] public readonly DB_PrefLong eventHatchTime = new("evHatchTime");
    [CloudSaveTable(3)] public readonly DB_PrefInt[] eventHatchMissionCount = Ints("evHatchMissionCnt", 6);
    [CloudSaveTable(3)] public readonly DB_PrefInt[] eventHatchMoney = Ints("evHatchMoney", 3);
    [CloudSaveTable(3)] public readonly DB_PrefInt[] eventHatchGoal = Ints("evHatchGoal", 3);
    [CloudSaveTable(3)] public readonly DB_PrefInt[] eventHatchMissionClaim = Ints("evHatchMissionClaim", 3);

    // -1 = not met yet
    [CloudSaveTable(3)] public readonly DB_PrefInt treasureGoblinCount = new("goblinAdCnt", -1);
    [CloudSaveTable(3)] public readonly DB_PrefInt skipTreasureGoblin = new("goblinSkip");

    // a ring buffer of the last mail numbers claimed; gotMailCnt is the next index to write
    [CloudSaveTable(3)] public readonly DB_PrefInt gotMailCnt = new("gotMailCnt");
    [CloudSaveTable(3)] public readonly DB_PrefLong[] GotMailNoRing = Longs("gotMailNo", GotMailRingSize, first: 1);
}
