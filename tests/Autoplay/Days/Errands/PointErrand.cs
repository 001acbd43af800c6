using Game;
using static Game.Define.StatString;

namespace Autoplay;

/// <summary>Spends the stat points: attack and health first, the endless nodes last.</summary>
internal sealed class PointErrand(Hand hand) : Errand(hand)
{
    private const int MostNodes = 8;

    private static readonly StatString[] Preferred =
    [
        AttackPower,
        MaxHp,
        AttackSpeed,
        BossMonsterD,
        CriticalD,
        EAttackSpeed,
        GoldAmount,
    ];

    private static IEnumerable<(int Tree, int Node)> Wanted =>
        from tree in Enumerable.Range(0, StatTrees.TreeCount)
        from node in Enumerable.Range(0, StatTrees.NodesPerTree)
        where !StatTrees.IsFull(tree, node)
        let preference = (uint)Array.IndexOf(Preferred, StatTrees.Node(tree, node).Stat) // the others come after
        orderby StatTrees.Node(tree, node).MaxLevel, preference
        select (tree, node);

    protected override void Do() => Repeat(MostNodes, () => StatTrees.FreePoints > 0 && Raise(Wanted.First()));

    private bool Raise((int Tree, int Node) at) =>
        Open("popupButtonController/character", "pointsTab", $"treeTab{at.Tree}", $"node{at.Node}", "raiseAllButton");
}
