using Protocol;

namespace Game;

// Sizes of the saved lists, and the limits of what they hold.
public sealed partial class DB_PlayerGameData
{
    public const int GotMailRingSize = MailRules.RingSize;
    public const int ProfileFrameLongCount = 1;
    public const int ProfileFrameBitCount = 64;
    public const int maxStatSkillEquip = 2;
    public const int maxCostume = 15;

    /// <summary>There is no promotion beyond this job yet, and nobody can get what it would bring.</summary>
    public const int HighestJobTier = 6;

    /// <summary>Fixed: all kinds share the cells of <see cref="weaponCount"/>, and a 31st bow would move the next kind's.</summary>
    public const int perWeaponNUm = 30;
    public const int perPartNum = 27;
    public const int skillCount = 50;
    public const int skillSlotCount = 5;

    /// <summary>The number of forms of each Zirer.</summary>
    public const int ZirerEvolutionCount = Wire.CompanionForms;
    public const int totalZirerSort = Wire.Species;
    public const int ZirerMaxAwakenLevel = 10;
    public const int ZirerWeaponGachaOpenLv = 4;
    public const int MaxWeaponSlotLevel = 11;
    public const int MaxRelicPerTable = 35;
    public const int GuildSkillCount = GuildRules.Skills;

    /// <summary>Four monsters and the stage boss.</summary>
    public const int MonstersPerChapter = 5;
    public const int MilestonesPerChapter = 5;

    public const int HotDealProductCount = 70;
    public const int FirstDiamondPurchaseCount = 8;
    public const int NormalShopItemCount = 10;
    public const int MileageShopPurchaseCountSize = 12;
    public const int DailyProductCount = 20;
    public const int WeeklyProductCount = 20;
    public const int RaidShopMaxDayLimit = 10;
    public const int MaxCumulativeNeededMile = 3000;
    public const int BuffAdWatchCount = 3;
    public const int MaxBuffKillCount = 200_000_000;
    public const int BuffSeconds = 1800;
    public const int maxDailyCost = 14_400;

    public static int MONSTER_COUNT => Stages.LastChapter * MonstersPerChapter;

    /// <summary>The worth of a stone of each grade, in stones of the lowest grade.</summary>
    public static IReadOnlyList<int> StoneGradeRatio { get; } = [1, 5, 25, 125, 625, 3125, 15625];
}
