/*
 * Writes the kills, gold and diamonds of a bounty fight into three labels each time Show is
 * called.
 */
using Engine;

namespace Game.Battle;

public sealed class BountyPanel : Component
{
    [Wired]
    private Label kills = null!,
        bountyGold = null!,
        bountyDiamonds = null!;

    public void Show(int killCount, decimal gold, int diamonds)
    {
        kills.TermNumber("DungeonKills", killCount);
        bountyGold.Short((double)gold);
        bountyDiamonds.Number("{0:,}", diamonds);
    }
}
