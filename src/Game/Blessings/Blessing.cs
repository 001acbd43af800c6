/*
 * Models one blessing on four saved numbers: level, kills, advertisements watched and start time.
 * The time left is derived from the start time and the server's clock, not counted down, and a
 * start of 0 means that none is running. Start sets it and EndIfOver clears it; the kills counted
 * by CountKill are what LevelUp spends.
 */
using Engine;

namespace Game;

public sealed class BlessingRow
{
    [Names("term")]
    public string Name { get; init; } = "";
    public Sprite? Icon { get; init; }
    public int AdPlacement { get; init; }
    public float BasePercent { get; init; }
    public float PercentPerLevel { get; init; }
    public RedDotKey StartBadge { get; init; }
    public RedDotKey LevelBadge { get; init; }
}

/// <summary>A boost that an advertisement starts for half an hour. The kills made meanwhile buy its levels.</summary>
public sealed class Blessing(BlessingRow row, DB_PrefInt level, DB_PrefInt kills, DB_PrefInt ads, DB_PrefInt start)
{
    public const int MaxLevel = 100;

    public static bool IsPermanent => DB_PlayerGameData.Ins.buffInfinityItem.Value == 1;

    public BlessingRow Row => row;
    public int Level => level.Value;
    public DB_PrefInt Kills => kills;
    public int AdsToday => ads.Value;
    public float Percent => Level * row.PercentPerLevel + row.BasePercent;
    /// <summary>
    /// Zero or less once the time is over, and far below zero while the start is 0.
    /// </summary>
    public long SecondsLeft => start.Value + (long)DB_PlayerGameData.BuffSeconds - QVTime.Ins.GetServerUtcEpochTime();
    public bool IsActive => IsPermanent || SecondsLeft > 0;
    public bool CanStart => !IsActive && AdsToday < DB_PlayerGameData.BuffAdWatchCount;
    /// <summary>
    /// Level 0 needs 1 + 100 = 101 kills, level 10 needs 21 cubed + 100 = 9361.
    /// </summary>
    public int KillsNeeded => (int)Math.Pow(2 * Level + 1, 3) + 100;
    public bool CanLevelUp => Level < MaxLevel && kills.Value >= KillsNeeded;

    public void StartByAd()
    {
        if (CanStart)
            QVAds.Ins.ShowRewardedAd(row.AdPlacement, Start);
    }

    public bool LevelUp()
    {
        if (!CanLevelUp)
            return false;
        // Paid before the level rises, because KillsNeeded depends on the level. Surplus kills
        // stay for the next one.
        kills.Value -= KillsNeeded;
        level.Value++;
        BlessManager.Announce();
        return true;
    }

    internal void CountKill() => kills.Value = Math.Min(kills.Value + 1, DB_PlayerGameData.MaxBuffKillCount);

    internal void EndIfOver()
    {
        var now = QVTime.Ins.GetServerUtcEpochTime();
        if (start.Value > now && QVTime.Ins.IsServerTimeSynced)
            start.Value = (int)now; // the clock was ahead, and has been put right
        // Without the test for 0, an idle blessing would be announced at every update.
        if (start.Value == 0 || SecondsLeft > 0)
            return;
        start.Value = 0;
        BlessManager.Announce();
    }

    private void Start()
    {
        start.Value = (int)QVTime.Ins.GetServerUtcEpochTime();
        ads.Value++;
        BlessManager.Announce();
    }
}
