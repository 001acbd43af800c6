namespace Game;

/// <summary>The bonuses of the buildings' ranks, once the territory is open.</summary>
internal sealed class BuildingStats : PStatCalculator
{
    public override void SumStat(PlayerStats stats)
    {
        if (!Unlocks.IsOpen(Feature.Territory))
            return;
        foreach (var building in Building.All)
            stats.AddPercent(building.BonusStat, Building.BonusPercent(building.Rank));
    }
}
