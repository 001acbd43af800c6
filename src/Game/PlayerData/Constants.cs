namespace Game;

public sealed partial class DB_PlayerGameData
{
    public const int MaxAttendance28Day = 28,
        MaxAttendance1Day = 7,
        MaxAttendanceChuseokDay = 14;
    public const int GotMailRingSize = 50;
    public const int ProfileFrameLongCount = 1,
        ProfileFrameBitCount = 64;
    public const int goldMaxLv = 1_000_000;
    public const int maxStatSkillEquip = 2,
        maxJobTier = 7,
        maxCostume = 15;
    public const int perWeaponNUm = 30,
        perPartNum = 27,
        skillCount = 50,
        skillSlotCount = 5;

    /// <summary>The number of forms of each Zirer.</summary>
    public const int ZirerEvolutionCount = 5,
        totalZirerSort = 36;
    public const int ZirerAffinityMaxLevel = 100,
        ZirerMaxAwakenLevel = 10,
        ZirerWeaponGachaOpenLv = 4;
    public const int CastleMaxLevel = 8,
        MaxRelicPerTable = 35,
        GuildSkillCount = 20;

    public const int HotDealProductCount = 70,
        FirstDiamondPurchaseCount = 8,
        NormalShopItemCount = 10,
        MileageShopPurchaseCountSize = 12;
    public const int DailyProductCount = 20,
        WeeklyProductCount = 20,
        RaidShopMaxDayLimit = 10;
    public const int MaxCumulativeNeededMile = 3000,
        MaxChuseokPassKillCount = 2_000_000;
    public const int BuffAdWatchCount = 3,
        MaxBuffLevel = 100,
        MaxBuffKillCount = 200_000_000,
        BuffSeconds = 1800;
    public const int maxFightingLevel = 1000,
        maxDailyCost = 14_400;
    public const float perDamageIncrease = 0.001f;

    /// <summary>The worth of a stone of each grade, in stones of the lowest grade.</summary>
    public static IReadOnlyList<int> StoneGradeRatio { get; } = [1, 5, 25, 125, 625, 3125, 15625];
}
