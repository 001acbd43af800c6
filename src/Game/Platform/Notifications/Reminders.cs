using Engine;

namespace Game;

public enum ReminderKind
{
    Attendance,
    ExtractorFull,
    MineFull,
    EggHatched,
    NewbieGift,
}

public readonly record struct Reminder(ReminderKind Kind, long AfterSeconds);

/// <summary>Something of a feature that is worth a notification. Every derived class is found by itself.</summary>
public abstract class ReminderSource(ReminderKind kind)
{
    public ReminderKind Kind => kind;

    /// <summary>Not above 0 when it has happened or is not expected.</summary>
    public abstract long SecondsLeft { get; }
}

/// <summary>What is worth a notification, when, and in which words.</summary>
public static class Reminders
{
    private const int AttendanceDays = 8;

    /// <summary>By kind; one of its terms is drawn.</summary>
    private static readonly string[][] Terms =
    [
        Numbered("NOTIFICATION_DAILY_CHECK_", 5),
        Numbered("NOTIFICATION_NON_PLAY_REWARD_", 4),
        ["NOTIFICATION_MINE_REWARD_FULL"],
        Numbered("NOTIFICATION_ZIRER_HATCHING_COMPLETE_", 3),
        ["NOTIFICATION_NEWBIE_EVENT_OPEN"],
    ];

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>Those that lie ahead. A timer that is not set is 0, and so lies in the past.</summary>
    public static IEnumerable<Reminder> Upcoming()
    {
        var time = QVTime.Ins;
        List<Reminder> all =
        [
            .. App.Current.Shared<Sources>().All.Select(source => new Reminder(source.Kind, source.SecondsLeft)),
            new(ReminderKind.NewbieGift, time.GetRestOfTimeSec_ToEnd(Data.evNewbieExpireTime.Value)),
        ];
        for (var day = 0; day < AttendanceDays && time.restDay_ServerSec >= 0; day++)
            all.Add(new(ReminderKind.Attendance, time.restDay_ServerSec + day * TimeSpan.SecondsPerDay));
        return all.Where(reminder => reminder.AfterSeconds >= 1);
    }

    public static string Body(ReminderKind kind, string nickname)
    {
        var addressee = nickname is "" or "null" or ['@', ..]
            ? Texts.Get("NOTIFICATION_DEFAULT_NICKNAME_FULL")
            : Texts.Format("NotificationAddressee", nickname);
        var terms = Terms[(int)kind];
        return $"[ {addressee} ] {Texts.Get(terms[Chance.Int(0, terms.Length)])}";
    }

    private static string[] Numbered(string prefix, int count) =>
        [.. Enumerable.Range(1, count).Select(number => prefix + number)];

    private sealed class Sources
    {
        public ReminderSource[] All { get; } = Discover.All<ReminderSource>();
    }
}
