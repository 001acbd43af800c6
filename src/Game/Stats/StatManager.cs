using Engine;

namespace Game;

public enum StatEvent
{
    /// <summary>The player's stats and health are up to date again.</summary>
    Recalculated,
}

/// <param name="Gap">The sum of this change and those that came just before it.</param>
public readonly record struct PowerChange(double Power, double Gap);

/// <summary>Rebuilds the player's stats from their sources whenever one changes, and keeps the battle power.</summary>
public sealed class StatManager : Singleton<StatManager>
{
    private const float GapWindowSeconds = 1;

    private readonly PStatCalculator[] sources = Discover.All<PStatCalculator>();
    private bool tracksPower;
    private double gap;
    private double lastChangeAt;

    public PlayerStats Stats { get; } = new();

    /// <summary>A change of battle power that the player should see.</summary>
    public Signal<PowerChange> PowerChanged { get; } = new();

    public override void OnWake()
    {
        base.OnWake();
        GlobalEventModule.AddEvent(PlayerStat.OnStatChanged, OnStatChanged, this);
        GlobalEventModule.AddEvent(PlayerStat.OnTempStatChanged, OnTempStatChanged, this);
        OnStatChanged();
        OnTempStatChanged();
    }

    /// <summary>Limit mode changes no layer, only which of them the stats read.</summary>
    public void SetLimitMode(bool on)
    {
        var oldMaxHp = Stats.MaxHp;
        Stats.IsLimited = on;
        FinishChange(oldMaxHp);
    }

    /// <summary>Computes and stores the battle power. From the first call on, every stat change does so too.</summary>
    public double CalPowerPoint()
    {
        var isFirst = !tracksPower;
        tracksPower = true;
        var data = DB_PlayerGameData.Ins;
        var stored = data.powerPoint.Value;
        var power = BattlePower.Of(Stats, sources);
        if (power == stored)
            return power;

        if (power < stored) // a weaker bow takes no record away
            data.bestPowerPoint.Value = Math.Max(data.bestPowerPoint.Value, stored);
        data.powerPoint.Value = power;
        if (!isFirst && data.firstCastle.Value != 0) // what ended before the start is no news
            Announce(power, power - stored);
        return power;
    }

    private void OnStatChanged()
    {
        var oldMaxHp = Stats.MaxHp;
        Stats.ResetAll();
        foreach (var source in sources)
            source.SumStat(Stats);
        foreach (var source in sources)
            source.MultiplierStat(Stats);
        FinishChange(oldMaxHp);
        if (tracksPower)
            CalPowerPoint();
    }

    private void OnTempStatChanged()
    {
        var oldMaxHp = Stats.MaxHp;
        Stats.ResetTempAll();
        foreach (var source in sources)
            source.SumTempStat(Stats);
        FinishChange(oldMaxHp);
    }

    /// <summary>
    /// A full castle stays full. For any other, a higher maximum brings its rise as health; a lower one only caps it.
    /// </summary>
    private void FinishChange(double oldMaxHp)
    {
        var maxHp = Stats.MaxHp;
        Stats.hp = Stats.hp >= oldMaxHp ? maxHp : Math.Min(maxHp, Stats.hp + Math.Max(0, maxHp - oldMaxHp));
        GlobalEventModule.EmitEvent(StatEvent.Recalculated);
    }

    private void Announce(double power, double change)
    {
        gap = change + (Time.RealNow - lastChangeAt < GapWindowSeconds ? gap : 0);
        lastChangeAt = Time.RealNow;
        PowerChanged.Raise(new PowerChange(power, gap));
    }
}
