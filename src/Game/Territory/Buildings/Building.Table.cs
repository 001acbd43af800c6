using System.Collections.Immutable;
using static Game.BuildingMission;
using static Game.RedDotKey;
using static Game.TerritoryRegion;

namespace Game;

/// <summary>In the order of the buildings' popups.</summary>
public enum TerritoryBuildingType
{
    Archives,
    Extractor,
    Mine,
    MagicShop,
    Refinery,
    Blacksmith,
    TrainingHall,
    SpiritHouse,
    BlackMarket,
    CommandCenter,
    Barracks,
    MagicCircuit,
    Lab,
    Observatory,
}

// The fourteen buildings.
public sealed partial class Building
{
    // csharpier-ignore
    public static ImmutableArray<Building> All { get; } =
    [
        new()
        {
            Type = TerritoryBuildingType.Archives, Region = Central,
            Cells = data => new(data.archivesRank, data.archivesRankReward, data.archivesUpgradeStartTime),
            Badge = TERRITORY_CENTRAL_ARCHIVES, IsIntroduced = data => data.nowQuestNum.Value > 43,
            BuildMission = Quests, UpgradeMission = Entries,
        },
        new()
        {
            Type = TerritoryBuildingType.Extractor, Region = Central,
            Cells = data => new(data.extractorRank, data.extractorRankReward, data.extractorUpgradeStartTime),
            Badge = TERRITORY_CENTRAL_EXTRACTOR, IsIntroduced = data => data.nowQuestNum.Value > 20,
            UpgradeMission = CastleLevel, Goals = [0, 1, 2, 4, 5, 7, 8],
            Seconds = [1, 180, 600, 2400, 3600, 21600, 43200],
        },
        new()
        {
            Type = TerritoryBuildingType.Mine, Region = Central,
            Cells = data => new(data.mineRank, data.mineRankReward, data.mineUpgradeStartTime),
            Badge = TERRITORY_CENTRAL_MINE, IsIntroduced = data => data.nowQuestNum.Value > 20,
            UpgradeMission = Goblins, Goals = [1, 2, 3, 4, 6, 8, 10],
            Seconds = [0, 900, 7200, 18000, 28800, 43200, 86400],
        },
        new()
        {
            Type = TerritoryBuildingType.MagicShop, Region = Commercial,
            Cells = data => new(data.magicShopRank, data.magicShopRankReward, data.magicShopUpgradeStartTime),
            Badge = TERRITORY_COMMERCIAL_MAGICSHOP, IsIntroduced = data => data.tPlayDay.Value > 0,
            UpgradeMission = BountyKills, Goals = [40, 50, 60, 70, 80, 90, 100], Seconds = ShortSeconds,
        },
        new()
        {
            Type = TerritoryBuildingType.Refinery, Region = Central,
            Cells = data => new(data.refineryRank, data.refineryRankReward, data.refineryUpgradeStartTime),
            Badge = TERRITORY_CENTRAL_REFINERY, IsIntroduced = data => data.nowQuestNum.Value > 20,
            UpgradeMission = Stage, Goals = [49, 59, 109, 159, 209, 259, 309], Seconds = ShortSeconds,
        },
        new()
        {
            Type = TerritoryBuildingType.Blacksmith, Region = Commercial,
            Cells = data => new(data.blacksmithRank, data.blacksmithRankReward, data.blacksmithUpgradeStartTime),
            Badge = TERRITORY_COMMERCIAL_BLACKSMITH, IsIntroduced = data => data.tPlayDay.Value > 0,
            BuildMission = Days, UpgradeMission = Armor,
            Goals = [2, 1, 2, 3, 4, 5, 6], Seconds = ShortSeconds, Ticket = MoneyVisualType.WeaponSummonTicket,
        },
        new()
        {
            Type = TerritoryBuildingType.TrainingHall, Region = Commercial,
            Cells = data => new(data.trainingHallRank, data.trainingHallRankReward, data.trainingHallUpgradeStartTime),
            Badge = TERRITORY_COMMERCIAL_SKILLTRAININGHALL, IsIntroduced = data => data.tPlayDay.Value > 0,
            UpgradeMission = TopSkills, Goals = [2, 3, 4, 5, 6, 7, 8], Seconds = ShortSeconds,
            Ticket = MoneyVisualType.SkillNormalSummonTicket, BonusStat = StatString.SkillD,
        },
        new()
        {
            Type = TerritoryBuildingType.SpiritHouse, Region = Commercial,
            Cells = data => new(data.spiritHouseRank, data.spiritHouseRankReward, data.spiritHouseUpgradeStartTime),
            Badge = TERRITORY_COMMERCIAL_SPIRITHOUSE, IsIntroduced = data => data.tPlayDay.Value > 0,
            BuildMission = Days, UpgradeMission = SummonLevel, Goals = [2, 2, 3, 4, 5, 6, 7], Seconds = ShortSeconds,
            Ticket = MoneyVisualType.ZirerSummonTicket,
        },
        new()
        {
            Type = TerritoryBuildingType.BlackMarket, Region = Commercial,
            Cells = data => new(data.blackMarketRank, data.blackMarketRankReward, data.blackMarketUpgradeStartTime),
            Badge = TERRITORY_COMMERCIAL_BLACKMARKET, IsIntroduced = data => data.tPlayDay.Value > 0,
            UpgradeMission = MineFloors, Goals = [5, 6, 7, 8, 9, 10, 11], Seconds = ShortSeconds,
        },
        new()
        {
            Type = TerritoryBuildingType.CommandCenter, Region = Military,
            Cells = data =>
                new(data.commandCenterRank, data.commandCenterRankReward, data.commandCenterUpgradeStartTime),
            Badge = TERRITORY_MILITARY_COMMANDCENTER, IsIntroduced = data => data.nowQuestNum.Value > 77,
            BuildMission = Quests, UpgradeMission = Conquests, Goals = [77, 7, 10, 20, 30, 40, 50],
        },
        new()
        {
            Type = TerritoryBuildingType.Barracks, Region = Military,
            Cells = data => new(data.barracksRank, data.barracksRankReward, data.barracksUpgradeStartTime),
            Badge = TERRITORY_MILITARY_BARRACKS, IsIntroduced = data => data.nowQuestNum.Value > 79,
            UpgradeMission = StageCount,
        },
        new()
        {
            Type = TerritoryBuildingType.MagicCircuit, Region = Research,
            Cells = data => new(data.magicCircuitRank, data.magicCircuitRankReward, data.magicCircuitUpgradeStartTime),
            Badge = TERRITORY_RESEARCH_MAGICCIRCUIT, IsIntroduced = data => data.relicSummonLevel.Value > 0,
            UpgradeMission = CoreLevels, Goals = [10, 30, 100, 300, 500, 1000, 1200],
        },
        new()
        {
            Type = TerritoryBuildingType.Lab, Region = Research,
            Cells = data => new(data.labRank, data.labRankReward, data.labUpgradeStartTime),
            Badge = TERRITORY_RESEARCH_LAB, IsIntroduced = data => data.relicSummonLevel.Value > 0,
            UpgradeMission = RelicLevel, Goals = [2, 3, 4, 5, 6, 7, 8],
        },
        new()
        {
            Type = TerritoryBuildingType.Observatory, Region = Research,
            Cells = data => new(data.observatoryRank, data.observatoryRankReward, data.observatoryUpgradeStartTime),
            Badge = TERRITORY_RESEARCH_OBSERVATORY, IsIntroduced = data => data.relicSummonLevel.Value > 0,
            BuildMission = Opening, UpgradeMission = Stage, Goals = [60, 54, 59, 69, 79, 89, 99], Seconds = ShortSeconds,
        },
    ];

    private static ImmutableArray<int> ShortSeconds => [1, 180, 600, 2400, 3600, 10800, 21600];

    public static Building Of(TerritoryBuildingType type) => All[(int)type];
}
