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
        gold.Show(NumberText.SignedPercent(now.GoldPercent), NumberText.SignedPercent(then.GoldPercent));
        dungeon.Show(NumberText.SignedPercent(now.DungeonPercent), NumberText.SignedPercent(then.DungeonPercent));
    }
}
