/*
 * Adds each relic's bonus to the player's stats: three copies of a relic with effectNum 2 add 6,
 * as percent or flat.
 */
namespace Game;

/// <summary>Every copy of a relic counts.</summary>
internal sealed class RelicStat : PStatCalculator
{
    public override void SumStat(PlayerStats stats)
    {
        var table = Relics.Table;
        for (var number = 0; number < table.Count; number++)
        {
            var relic = table[number];
            // A negative count is taken as 0, so it cannot lower the stat.
            var amount = relic.effectNum * Math.Max(0, Relics.Owned(number));
            if (relic.IsPercent)
                stats.AddPercent(relic.Stat, amount);
            else
                stats.GetStat(relic.Stat).Modifier += amount;
        }
    }
}
