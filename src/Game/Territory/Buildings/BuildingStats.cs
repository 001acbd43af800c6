using static Game.Define;

namespace Game;

/// <summary>The bonuses of the buildings' ranks, from the quest on that opens the territory.</summary>
internal sealed class BuildingStats : PStatCalculator
{
    public override void SumStat(PlayerStats stats)
    {
        if (DB_PlayerGameData.Ins.nowQuestNum.Value < TerritoryRegions.FirstQuest)
            return;
        foreach (var building in Building.All)
        {
            var bonus = Building.BonusPercent(building.Rank) / 100.0;
            if (building.BonusStat == StatString.AttackPower)
                stats.GetStat(building.BonusStat).MultModifier += bonus;
            else
                stats.GetStat(building.BonusStat).Modifier += bonus;
        }
    }
}
