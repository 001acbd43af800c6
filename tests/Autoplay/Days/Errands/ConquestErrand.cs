/*
 * Takes the uncleared node of the lowest stage among the open maps, scrolls the map to it and
 * fights. A node that stays uncleared ends the round.
 */
using System.Numerics;
using Engine;
using Game;

namespace Autoplay;

/// <summary>Attacks the easiest nodes of the conquest until one holds.</summary>
internal sealed class ConquestErrand(Hand hand) : Errand(hand)
{
    private const int MostNodes = 12;
    private const int MostDrags = 8;

    private static readonly Vector2 Middle = new(640, 360);
    private static readonly Vector2 LongestDrag = new(400, 220);

    protected override void Do() => Repeat(MostNodes, Conquer);

    private bool Conquer()
    {
        var node = Conquest
            .Nodes.Where(each => Conquest.IsMapOpen(each.Map) && !each.IsCleared)
            .MinBy(each => each.Stage);
        if (node == null || !Open("baseMenuList/conquest"))
            return false;
        Click($"mapTab{node.Map}");
        var marker = Sight.Buttons($"page{node.Map}/node{node.Node}/button").First();
        Repeat(MostDrags, () => DragTowards(marker));
        if (Click(marker) && Click("challengeButton"))
            WatchFight();
        return node.IsCleared;
    }

    private bool DragTowards(Box marker)
    {
        if (Sight.IsInReach(marker))
            return false;
        // Drags against the marker's offset: one at (1200, 360) is 560 to the right, so the hand
        // pulls 400 left, the longest drag, and the next round does the rest.
        Hand.Drag(Middle, Middle + Vector2.Clamp(Middle - Sight.Centre(marker), -LongestDrag, LongestDrag));
        return true;
    }
}
