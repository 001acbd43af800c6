/*
 * Takes in what the player does and passes it on to the daily, weekly and repeat counters.
 * `Report` looks up in `CountersOf` which mission of each list a deed counts for, adds the
 * progress, and calls `NotifyChanged` if a counter moved. The lists call back into `SaveClaim`
 * after a claim, which asks for a cloud save and then notifies in the same way. Red dots and
 * screens therefore learn of progress and claims through one path.
 */
using Engine;

namespace Game;

/// <summary>
/// Sent through `GlobalEventModule` without data, so a listener has to read the lists again.
/// </summary>
public enum MissionEvent
{
    /// <summary>A counter, claim or box has changed.</summary>
    Changed,
}

/// <summary>The daily, weekly and repeat missions, and the one entry through which deeds reach them.</summary>
public static class Missions
{
    public static PointMissions Daily => State.Daily;
    public static PointMissions Weekly => State.Weekly;
    public static RepeatMissions Repeat => State.Repeat;

    /// <summary>Every deed with its count, for events that keep counters of their own.</summary>
    public static Signal<(Deed Deed, int Count)> Reported => State.Reported;

    /// <summary>
    /// The lists take their counter cells from `DB_PlayerGameData.Ins` when they are built, and
    /// keep working on those.
    /// </summary>
    private static Lists State => App.Current.Shared<Lists>();

    /// <summary>
    /// Counts of 0 or less are dropped here, which is why refunds go through `TakeBackSpending`. A
    /// deed without any counter, such as `Attendance`, still reaches the listeners of `Reported`.
    /// </summary>
    public static void Report(Deed deed, int count = 1)
    {
        if (count <= 0)
            return;
        var (daily, weekly, repeat) = CountersOf(deed);
        // The enum value serves as the index of the row and its counter, so the enums, the rows
        // and the saved cells must keep the same order.
        var hasChanged = daily != null && Daily.AddProgress((int)daily, count);
        // `|=` evaluates its right side even when `hasChanged` is already true; `||` would skip
        // the weekly and repeat counters after a daily one had moved.
        hasChanged |= weekly != null && Weekly.AddProgress((int)weekly, count);
        hasChanged |= repeat != null && Repeat.AddProgress((int)repeat, count);
        if (hasChanged)
            NotifyChanged();
        Reported.Raise((deed, count));
    }

    /// <summary>For diamonds that are refunded, or a payment refused again and again would finish the mission.</summary>
    public static void TakeBackSpending(int diamonds)
    {
        // The counter may drop below 0, and new spending has to fill that gap first: 30 less a
        // refund of 50 leaves -20, shown as 0, and the next 20 diamonds only bring it back to 0.
        // `Reported` is not raised, so its listeners do not hear of refunds.
        Repeat.AddProgress((int)RepeatQuest.SpendDiam, -diamonds);
        NotifyChanged();
    }

    internal static void NotifyChanged()
    {
        // The red dots are evaluated before the event goes out.
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.QuestChange);
        GlobalEventModule.EmitEvent(MissionEvent.Changed);
    }

    /// <summary>
    /// For claims and opened boxes, after their cells are written; mere progress only notifies.
    /// </summary>
    internal static void SaveClaim()
    {
        QVServerAction.Ins.account_cloud_save_doing(QVGameSetting.CLOUD_SAVE_MISSIOn_COMPLETE, true);
        NotifyChanged();
    }

    // csharpier-ignore
    private static (DailyQuest?, WeeklyQuest?, RepeatQuest?) CountersOf(Deed deed) => deed switch
    {
        Deed.SummonWeapon     => (DailyQuest.SummonWeapon,    WeeklyQuest.SummonWeapon,  RepeatQuest.SummonWeapon),
        Deed.SummonCore       => (DailyQuest.SummonCore,      WeeklyQuest.SummonCore,    RepeatQuest.SummonCore),
        Deed.SummonSkill      => (DailyQuest.SummonSkill,     WeeklyQuest.SummonSkill,   RepeatQuest.SummonSkill),
        Deed.SummonZirer      => (DailyQuest.SummonZirer,     WeeklyQuest.SummonZirer,   RepeatQuest.SummonZirer),
        Deed.MergeWeapon      => (DailyQuest.UpgradeWeapon,   WeeklyQuest.UpgradeWeapon, RepeatQuest.UpgradeWeapon),
        Deed.MergeCore        => (DailyQuest.UpgradeCore,     WeeklyQuest.UpgradeCore,   RepeatQuest.UpgradeCore),
        Deed.EvolveZirer      => (DailyQuest.UpgradeZirer,    WeeklyQuest.UpgradeZirer,  RepeatQuest.UpgradeZirer),
        Deed.TrainAttack      => (DailyQuest.UpgradeGold,     WeeklyQuest.UpgradeGold,   RepeatQuest.UpgradeGoldAtk),
        Deed.TrainHp          => (DailyQuest.UpgradeGold,     WeeklyQuest.UpgradeGold,   RepeatQuest.UpgradeGoldHp),
        Deed.TrainDefense     => (DailyQuest.UpgradeGold,     WeeklyQuest.UpgradeGold,   RepeatQuest.UpgradeGoldDef),
        Deed.TrainOther       => (DailyQuest.UpgradeGold,     WeeklyQuest.UpgradeGold,   null),
        Deed.ActivateFever    => (DailyQuest.ActiveFever,     null,                      null),
        Deed.WatchAd          => (DailyQuest.ClaimAds,        WeeklyQuest.ClaimAds,      null),
        Deed.Refine           => (DailyQuest.SpendUnlightDia, null,                      null),
        Deed.ClearDungeon     => (DailyQuest.ClearDungeon,    null,                      null),
        Deed.ClearBounty      => (null,                       WeeklyQuest.ClearBounty,   null),
        Deed.EnterConquest    => (DailyQuest.ClearConquest,   WeeklyQuest.ClearConquest, null),
        Deed.OpenLastDailyBox => (null,                       WeeklyQuest.ClearDaily,    null),
        Deed.KillMonster      => (DailyQuest.KillMonster,     WeeklyQuest.KillMonster,   RepeatQuest.KillMonster),
        Deed.ClearNewStage    => (null,                       null,                      RepeatQuest.ClearMaxStage),
        Deed.LevelUp          => (null,                       null,                      RepeatQuest.UpPlayerLevel),
        Deed.SpendDiamonds    => (null,                       null,                      RepeatQuest.SpendDiam),
        _ => default,
    };

    private sealed class Lists
    {
        public readonly PointMissions Daily = PointMissions.Daily(DB_PlayerGameData.Ins);
        public readonly PointMissions Weekly = PointMissions.Weekly(DB_PlayerGameData.Ins);
        public readonly RepeatMissions Repeat = new(DB_PlayerGameData.Ins.repeatMissionCount);
        public readonly Signal<(Deed, int)> Reported = new();
    }
}
