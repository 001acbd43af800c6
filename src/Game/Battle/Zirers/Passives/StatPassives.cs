using Engine;

namespace Game.Battle;

public enum PassiveLayer
{
    Flat,
    Multiplier,
    FinalMultiplier,

    /// <summary>A multiplier that counts for battle power too.</summary>
    Permanent,
}

/// <summary>Raises a stat of the player by a percent.</summary>
public class StatBonus : PassiveEffect
{
    public StatString Stat { get; init; }
    public PassiveLayer Layer { get; init; }

    /// <summary>Counts once for each skill of the archer that has a buff running.</summary>
    public bool PerBuff { get; init; }

    public override void ApplyStat(PlayerStats stats, int number) =>
        Write(stats, number, Value(number) * (PerBuff ? BuffManager.Instance.GetPlayerBuffCount() : 1));

    public override IEnumerable<string> Describe(int number)
    {
        var percent = (Value(number) < 0 ? "" : "+") + NumberText.Decimal(Value(number));
        var term = PerBuff ? "ZirerPassiveStatPerBuff" : "ZirerPassiveStat";
        yield return Stat == StatString.NomalDrain
            ? Texts.Format("ZirerPassiveDrain", Value(number))
            : Texts.Format(term, GameManager.GetStatName(Stat), percent);
        if (Stat == StatString.NomalDrain)
            yield return Texts.Format("ZirerCooldown", PlayerHits.DrainIntervalSeconds);
    }

    protected static double PercentsPerUnit(StatString stat) => stat.IsInPoints() ? 1 : 100;

    protected void Write(PlayerStats stats, int key, double percent)
    {
        var (stat, amount) = (stats.GetStat(Stat), percent / PercentsPerUnit(Stat));
        if (Layer == PassiveLayer.Flat)
            stat.PassiveFlat.Set(key, amount);
        else if (Layer == PassiveLayer.Multiplier)
            stat.PassiveMult.Set(key, amount);
        else if (Layer == PassiveLayer.FinalMultiplier)
            ((MainStat)stat).PassiveFinalMult.Set(key, amount);
        else
            stat.MultModifier += amount;
    }
}

/// <summary>Raises a stat by a share of what another has above a threshold. It reads what other passives add.</summary>
public sealed class StatConversion : StatBonus
{
    public StatString From { get; init; }

    /// <summary>In percent.</summary>
    public float Above { get; init; }

    /// <summary>Reads the attack speed that the archer would have without buffs and without its lock.</summary>
    public bool IgnoresLock { get; init; }

    public override void ApplyStat(PlayerStats stats, int number)
    {
        var source = IgnoresLock
            ? stats.GetStat<AttackSpeedStat>(From).GetUnlockedValue(buffed: false)
            : stats.GetStat(From).GetFinalValue();
        stats.GetStat(From).IsConverted = true;
        // Its key differs from that of a plain bonus which the same passive gives to the same stat.
        Write(stats, ~number, Math.Max(0, source * PercentsPerUnit(From) - Above) * Share(number));
    }

    public override IEnumerable<string> Describe(int number) =>
        [
            Texts.Format(
                "ZirerPassiveConversion",
                GameManager.GetStatName(Stat),
                Value(number),
                GameManager.GetStatName(From),
                Above
            ),
        ];
}

/// <summary>Holds the archer at its base speed, and makes its arrows burst.</summary>
public sealed class SpeedLock : PassiveEffect
{
    public override void ApplyStat(PlayerStats stats, int number) =>
        stats.GetStat<AttackSpeedStat>(StatString.AttackSpeed).IsLocked = true;

    public override IEnumerable<string> Describe(int number) => [Texts.Get("ZirerPassiveLock")];
}
