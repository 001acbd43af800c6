/*
 * Builds the four blessings from table rows and saved counters, and drives them. A dead monster
 * adds a kill to each active one, and each update ends those whose time is over. Blessing calls
 * Announce after a start, an end or a new level, and a change of buffInfinityItem does so here, so
 * that stats, badges and screens follow.
 */
using Engine;

namespace Game;

/// <summary>On the event bus when a blessing has started, ended, risen or become permanent.</summary>
public enum BlessingEvent
{
    Changed,
}

/// <summary>The four blessings.</summary>
public sealed class BlessManager : Singleton<BlessManager>
{
    public Blessing[] All { get; } = Create(Assets.Table<BlessingRow>(), DB_PlayerGameData.Ins);

    /// <summary>
    /// These indexes rely on the order in Create, which pairs row 0 with the attack counters, row 1
    /// with those for HP, and so on. Reordering the table alone would mix up rows and saves.
    /// </summary>
    public Blessing Attack => All[0];
    public Blessing Durability => All[1];
    public Blessing Gold => All[2];
    public Blessing Items => All[3];

    /// <summary>Call it after any change.</summary>
    public static void Announce()
    {
        GlobalEventModule.EmitEvent(PlayerStat.OnTempStatChanged);
        GlobalEventModule.EmitEvent(PlayerStat.OnStatChanged);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.BlessingChange);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.BlessingLvChange);
        GlobalEventModule.EmitEvent(BlessingEvent.Changed);
    }

    public void OnMonsterDead()
    {
        foreach (var blessing in All)
        {
            if (!blessing.IsActive)
                continue;
            blessing.CountKill();
            // Tests for equality, so that kills beyond the need do not evaluate the badges again.
            if (blessing.Kills.Value == blessing.KillsNeeded)
                RedDotManager.Instance.ForceEvaluateAll(RedDotType.BlessingLvChange);
        }
    }

    public override void OnWake()
    {
        base.OnWake();
        DB_PlayerGameData.Ins.buffInfinityItem.reporter.Add(_ => Announce(), this);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        foreach (var blessing in All)
            blessing.EndIfOver();
    }

    // csharpier-ignore
    private static Blessing[] Create(IReadOnlyList<BlessingRow> rows, DB_PlayerGameData d) =>
    [
        new(rows[0], d.atkBuffLv, d.atkBuffKillCount, d.atkBuffAdCount, d.atkBuffStartTime),
        new(rows[1], d.hpBuffLv, d.hpBuffKillCount, d.hpBuffAdCount, d.hpBuffStartTime),
        new(rows[2], d.goldDropBuffLv, d.goldDropBuffKillCount, d.goldDropBuffAdCount, d.goldDropBuffStartTime),
        new(rows[3], d.itemDropBuffLv, d.itemDropBuffKillCount, d.itemDropBuffAdCount, d.itemDropBuffStartTime),
    ];
}
