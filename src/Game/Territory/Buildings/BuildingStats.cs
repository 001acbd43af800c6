namespace Game;

/// <summary>The bonuses of the buildings' ranks, from the quest on that opens the territory.</summary>
internal sealed class BuildingStats : PStatCalculator
{
    public override void SumStat(PlayerStats stats)
    {
        if (DB_PlayerGameData.Ins.nowQuestNum.Value < TerritoryRegions.FirstQuest)
            return;
        foreach (var building in Building.All)
            stats.AddPercent(building.BonusStat, Building.BonusPercent(building.Rank));
    }
}
