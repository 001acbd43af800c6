using Engine;

namespace Game;

/// <summary>What the player earns of an item in a day. Offers are shares of it, and so worth the same at every age.</summary>
public static class Income
{
    // What an hour of play and the hours away bring, and the keys of a day.
    private const int KillsPerDay = 160_000;
    private const int RunsPerDay = 3;

    /// <summary>A share of the income at the highest cleared stage, as a whole amount.</summary>
    public static decimal OfDay(MoneyVisualType item, decimal share) =>
        Math.Ceiling(share * (KillsPerDay * PerKill(item) + RunsPerDay * PerRun(item)));

    private static decimal PerKill(MoneyVisualType item) =>
        item == MoneyVisualType.Gold
            ? Drops.CalGoldByClearStage() * Drops.AmountFactor(StatString.GoldAmount)
            : Drops.AmountOf(item, Math.Max(Stages.Cleared - 1, 0))
                * (decimal)Assets.Get<DropChances>().Percent.GetValueOrDefault(item)
                / 100;

    /// <summary>What the dungeon with this reward pays on the floor that is meant for the stage.</summary>
    private static decimal PerRun(MoneyVisualType item)
    {
        FloorDungeon[] dungeons = [Dungeons.Front, Dungeons.Mine, Dungeons.Infiltration];
        var reward = dungeons.SelectMany(dungeon => dungeon.Table.Rewards).FirstOrDefault(row => row.Type == item);
        return (decimal)(reward?.ByStage?.At(Stages.Cleared) ?? 0);
    }
}
