using Engine;

namespace Game;

/// <summary>Keeps the list of reminders, and hands each to the system's notifier when it is due.</summary>
public sealed class QVMobileNotification : Singleton<QVMobileNotification>
{
    private const int NightBeginsHour = 21;
    private const int NightEndsHour = 8;

    private readonly List<Reminder> pending = [];
    private DateTimeOffset listedAt;
    private DateTimeOffset tickedAt;
    private double refreshedAt = double.NegativeInfinity;
    private bool isStale = true;

    public static QVMobileNotification Ins => Instance;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    private static bool IsQuietHour =>
        Data.onAlarmN.Value != 1 && Time.Wall.ToLocalTime().Hour is >= NightBeginsHour or < NightEndsHour;

    public override void OnWake()
    {
        base.OnWake();
        Follow(Data.onAlarm.reporter);
        Follow(Data.eventHatchTime.reporter);
        Follow(Data.evNewbieExpireTime.reporter);
        Follow(Data.mineRank.reporter);
        Follow(Data.lastMineClaimTimeUtc.reporter);
        Follow(Data.extractorRank.reporter);
        Follow(Data.extractorPendingOfflineSec.reporter);
        Run(ct => Frames.Every(Clock.Real, 1, Tick, ct));

        void Follow<T>(Signal<T> cell) => cell.Add(_ => isStale = true, this);
    }

    /// <summary>For each answer that brings the server's countdowns.</summary>
    public void RefreshWhenDue()
    {
        if (Time.RealNow - refreshedAt < QVGameSetting.Ins.f_delay_local_notification_send)
            return;
        refreshedAt = Time.RealNow;
        isStale = true;
    }

    // The extractor fills only while the game does not run, here while the computer sleeps between two ticks.
    private bool IsDue(Reminder reminder) =>
        (reminder.Kind == ReminderKind.ExtractorFull ? tickedAt : listedAt).AddSeconds(reminder.AfterSeconds)
        <= Time.Wall;

    private void Tick()
    {
        if (pending.Exists(IsDue))
            DeliverDue();
        if (isStale)
            NotificationsAllSet();
        tickedAt = Time.Wall;
    }

    private void NotificationsAllSet()
    {
        pending.Clear();
        if (QVAlarm.Ins.SyncOnAlarmWithOSPermission())
            pending.AddRange(Reminders.Upcoming());
        listedAt = Time.Wall;
        isStale = false;
    }

    // After the computer has slept for days, several of a kind are due; one is enough.
    private void DeliverDue()
    {
        var due = pending.FindAll(IsDue);
        pending.RemoveAll(due.Contains);
        if (IsQuietHour)
            return;
        foreach (var reminder in due.DistinctBy(reminder => reminder.Kind))
            App.Current.Device.Notify(Texts.Get("AppName"), Reminders.Body(reminder.Kind, Data.nickname.Value));
    }
}
