namespace Game;

/// <summary>The collection's bonuses, raised by the archives' rank. They count before the archives are built.</summary>
public sealed class ArchivesStat : PStatCalculator
{
    private static readonly int[] BonusPercentByRank = [0, 0, 4, 5, 7, 10, 12, 15];

    private readonly CollectionBonuses bonuses = new();

    /// <summary>What the rank makes of all bonuses.</summary>
    public static float Factor => 1 + BonusPercent(Building.Of(TerritoryBuildingType.Archives).Rank) / 100f;

    public static int BonusPercent(BuildingRank rank) => BonusPercentByRank[(int)rank];

    /// <param name="percent">What levels of owned gear or of research give.</param>
    public static void AddLevels(MainStat stat, float percent) => stat.UpgradesMult += Factor * percent * 0.01;

    public override void SumStat(PlayerStats stats)
    {
        var factor = Factor;
        bonuses.Recount();
        foreach (var key in CollectionBonuses.Stats)
        {
            switch (stats.GetStat(key))
            {
                case MainStat main:
                    main.MultModifier += factor * bonuses.Normal(key) * 0.01;
                    AddLevels(main, bonuses.FromLevels(key));
                    break;
                case var points when key == StatString.DPenetration:
                    points.Modifier += factor * bonuses.Total(key);
                    break;
                default:
                    stats.AddPercent(key, factor * bonuses.Total(key));
                    break;
            }
        }
    }
}
