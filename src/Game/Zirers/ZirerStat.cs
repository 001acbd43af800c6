namespace Game;

/// <summary>What the party adds: its awakening and weapons to the player's stats, its ranks to the battle power.</summary>
public sealed class ZirerStat : PStatCalculator
{
    private static readonly double[] PowerByRank = [0.01, 0.02, 0.04, 0.06, 0.08];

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

    public override double ScalePower(double power) => power * (1 + RankBonus()) * Zirers.GetEquipZirerPowerFactor();

    /// <summary>Every companion of the party adds by its rank; the top rank also by awakening and affinity.</summary>
    private static double RankBonus()
    {
        var data = DB_PlayerGameData.Ins;
        var bonus = 0.0;
        foreach (var slot in ZirerParty.Slots)
        {
            var number = slot.Value;
            if (number < 0)
                continue;
            bonus += PowerByRank[(int)ZirerDatabase.GetZirerRank(number)];
            if (ZirerDatabase.IsSSS(number))
                bonus += 0.004 * data.GetZirerAwakeLv(number) + 0.0005 * data.GetZirerAffinityLv(number);
        }
        return bonus;
    }
}
