namespace Game;

/// <summary>
/// A source of the player's stats, such as the bow or the gold upgrades. Every derived class is found by itself. The
/// layers are cleared before each pass, so a source adds its whole share and never takes anything back.
/// </summary>
public abstract class PStatCalculator
{
    /// <summary>Writes permanent layers.</summary>
    public virtual void SumStat(PlayerStats stats) { }

    /// <summary>Writes permanent layers after every source's <see cref="SumStat"/>, so it may read those.</summary>
    public virtual void MultiplierStat(PlayerStats stats) { }

    /// <summary>Writes temporary layers.</summary>
    public virtual void SumTempStat(PlayerStats stats) { }

    /// <summary>For what adds to the battle power without adding to a stat.</summary>
    public virtual double ScalePower(double power) => power;
}
