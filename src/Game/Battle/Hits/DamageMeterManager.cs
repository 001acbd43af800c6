using System.Runtime.InteropServices;
using Engine;
using static Game.Define;

namespace Game.Battle;

/// <summary>A row of the damage meter: a kind of source, and which skill, companion or effect of that kind.</summary>
public readonly record struct MeterSource(DamageSource Source, int Id = 0)
{
    /// <summary>Null for what the meter does not count.</summary>
    public static MeterSource? Of(in Shot shot)
    {
        var source = shot.Meter ?? OfKind(shot);
        return source?.Source == DamageSource.Skill && shot.Skill is { WeaponSkillNum: >= 0 and var weaponSkill }
            ? new MeterSource(DamageSource.Weapon, weaponSkill)
            : source;
    }

    private static MeterSource? OfKind(in Shot shot) =>
        shot.Kind switch
        {
            AttackType.Skill => new(DamageSource.Skill, shot.SkillNum),
            AttackType.Dot => new(DamageSource.Dot, (int)shot.Dot),
            AttackType.Sub => new(DamageSource.Sub, DB_PlayerGameData.Ins.subArrow.Value),
            AttackType.Power => new(DamageSource.Power, (int)DB_PlayerGameData.Ins.GetWeaponType()),
            AttackType.Weapon => null,
            _ => new(DamageSource.Normal),
        };
}

public readonly record struct MeterEntry(MeterSource Source, double Total);

/// <summary>While it runs, adds up the damage dealt to monsters by its source.</summary>
public sealed class DamageMeterManager : Singleton<DamageMeterManager>
{
    private readonly Dictionary<MeterSource, double> totals = [];
    private double startedAt;
    private double stoppedAt;

    public bool IsRunning { get; private set; }
    public double GrandTotal { get; private set; }
    public double ElapsedSeconds => (IsRunning ? Time.Now : stoppedAt) - startedAt;

    public void Report(MeterSource source, double amount)
    {
        if (!IsRunning || amount <= 0)
            return;
        CollectionsMarshal.GetValueRefOrAddDefault(totals, source, out _) += amount;
        GrandTotal += amount;
    }

    public void ResetAndStart()
    {
        totals.Clear();
        GrandTotal = 0;
        startedAt = Time.Now;
        IsRunning = true;
    }

    public void Stop()
    {
        if (IsRunning)
            stoppedAt = Time.Now;
        IsRunning = false;
    }

    /// <summary>Fills the list with every source, the largest first.</summary>
    public void GetSnapshot(List<MeterEntry> entries)
    {
        entries.Clear();
        foreach (var (source, total) in totals)
            entries.Add(new MeterEntry(source, total));
        entries.Sort(static (a, b) => b.Total.CompareTo(a.Total));
    }
}
