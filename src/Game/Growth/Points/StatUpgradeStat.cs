/*
 * Adds what the stat trees and the equipped perks of the preset in force give to the player's
 * stats. SumStat first walks the nodes of all trees, then the perk table, where only perks in a
 * slot count. One perk also pays per element, by how many of the party share it.
 */
namespace Game;

/// <summary>The nodes of the stat trees, and the perks that are plain bonuses.</summary>
internal sealed class StatUpgradeStat : PStatCalculator
{
    private const int Elements = 6;

    public override void SumStat(PlayerStats stats)
    {
        for (var tree = 0; tree < StatTrees.TreeCount; tree++)
        {
            for (var node = 0; node < StatTrees.NodesPerTree; node++)
                AddNode(stats, StatTrees.Node(tree, node), StatTrees.Level(tree, node));
        }
        for (var number = 0; number < Perks.Table.Count; number++)
        {
            if (Perks.CheckEquipPerk(number))
                AddPerk(stats, number);
        }
    }

    private static void AddNode(PlayerStats stats, StatDataInfo node, int level)
    {
        var amount = node.PerLevel * level;
        var stat = stats.GetStat(node.Stat);
        // Attack speed stays in points even when marked as percent; other percentages become
        // fractions, so 20 levels of 0.5 add 0.1. A main stat takes them in its multiplier
        // instead.
        if (!node.IsPercent || node.Stat == StatString.AttackSpeed)
            stat.Upgrades += amount;
        else if (stat is MainStat main)
            main.UpgradesMult += amount * 0.01;
        else
            stat.Upgrades += amount * 0.01;
    }

    private static void AddPerk(PlayerStats stats, int number)
    {
        var perk = Perks.Table[number];
        // Stats and Numbers are read in parallel, so each stat needs a number at the same index.
        for (var i = 0; i < perk.Stats.Length; i++)
            stats.AddPercent(perk.Stats[i], perk.Numbers[i]);
        if (number != Perks.SharedElement)
            return;
        for (var element = 0; element < Elements; element++)
        {
            // The first of an element earns nothing: three alike count as 2, and the floor keeps
            // an absent element at 0 instead of -1.
            var others = Math.Max(0, CountInParty((ZirerType)element) - 1);
            // Relies on the six element damage stats following each other in the order of
            // ZirerType.
            stats.AddPercent(StatString.FireZirerD + element, others * perk.Numbers[0]);
        }
    }

    private static int CountInParty(ZirerType element)
    {
        var count = 0;
        foreach (var slot in ZirerParty.Slots)
        {
            // A negative slot is skipped before the database is asked for its type.
            if (slot.Value >= 0 && ZirerDatabase.GetZirerType(slot.Value) == element)
                count++;
        }
        return count;
    }
}
