/*
 * Adds what the conquest maps give to the player's stats, in one pass over the nodes that skips
 * those not cleared: loot is added node by node, the attack percents as one sum at the end.
 */
namespace Game;

/// <summary>The attack bonuses of the cleared nodes, and their loot.</summary>
public sealed class ConquestStat : PStatCalculator
{
    public override void SumStat(PlayerStats stats)
    {
        var nodes = Conquest.Nodes;
        float attackPercent = 0;
        for (var i = 0; i < nodes.Count; i++)
        {
            if (!nodes[i].IsCleared)
                continue;
            attackPercent += nodes[i].RewardAtkPercent;
            if (nodes[i].Loot is not { } loot)
                continue;
            stats.AddPercent(loot.FirstStat, loot.FirstPercent);
            stats.AddPercent(loot.SecondStat, loot.SecondPercent);
        }
        // Nodes worth 1.5 and 2 percent arrive as a single 3.5. With nothing cleared, 0 is added.
        stats.AddPercent(StatString.AttackPower, attackPercent);
    }
}
