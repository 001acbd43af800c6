namespace Game;

/// <summary>What the awakening and the weapons of the party add to the player's stats.</summary>
public sealed class ZirerStat : PStatCalculator
{
    public override void SumStat(PlayerStats stats)
    {
        foreach (var slot in ZirerParty.Slots)
        {
            if (slot.Value == ZirerParty.Empty)
                continue;
            ZirerAwakeningData.ApplyPlayerStats(stats, slot.Value);
            ZirerWeapons.HeldBy(slot.Value)?.ApplyToPlayer(stats, ZirerWeapons.SlotLevel(slot.Value));
        }
    }
}
