/*
 * Clears the first 14 or 160 conquest nodes in list order.
 */
namespace Game.Tests;

internal sealed class ConquestShare : PlayerShare
{
    public override void Midway(DB_PlayerGameData data) => Clear(data, 14);

    public override void Veteran(DB_PlayerGameData data) => Clear(data, 160);

    private static void Clear(DB_PlayerGameData data, int count)
    {
        foreach (var node in Conquest.Nodes.Take(count))
            data.SetConquestNodeCleared(node.Map, node.Node);
        // Read back after the loop, so that the reward count includes the nodes just cleared.
        data.conquestRwdGet.Value = data.GetConquestClearCount();
    }
}
