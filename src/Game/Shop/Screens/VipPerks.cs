using Engine;

namespace Game.Screens;

/// <summary>The two percentages of a tier, and those of a higher one.</summary>
public sealed class VipPerks : Component
{
    [Wired]
    private StatRow gold = null!,
        dungeon = null!;

    public void Show(VipTier now, VipTier then)
    {
        gold.Show($"+{now.GoldPercent}%", $"+{then.GoldPercent}%");
        dungeon.Show($"+{now.DungeonPercent}%", $"+{then.DungeonPercent}%");
    }
}
