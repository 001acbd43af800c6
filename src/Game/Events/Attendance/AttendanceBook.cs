using Engine;

namespace Game;

public enum AttendanceKind
{
    Newcomer,
    Monthly,
    Holiday,
}

public sealed class AttendanceDay
{
    public AttendanceKind Book { get; init; }
    public MoneyVisualType Item { get; init; }
    public int Amount { get; init; }
    public int Index { get; init; } = -1;
}

/// <summary>A reward for each day of play. The days count from 1.</summary>
public sealed class AttendanceBook(AttendanceKind kind, DB_PrefInt claimed, DB_PrefInt opened)
{
    public IReadOnlyList<Reward> Days { get; } =
    [
        .. from day in Assets.Table<AttendanceDay>()
        where day.Book == kind
        select new Reward(day.Item, day.Amount, day.Index),
    ];

    public int Claimed => Math.Clamp(claimed.Value, 0, Days.Count);
    public int Opened => Math.Clamp(opened.Value, Claimed, Days.Count);
    public bool CanClaim => Claimed < Opened;
    public bool IsFinished => Claimed == Days.Count;

    /// <summary>The next day is open and is a companion of the player's choice.</summary>
    public bool WaitsForChoice => CanClaim && IsChoice(Claimed + 1);

    public static AttendanceBook Of(AttendanceKind kind)
    {
        var data = DB_PlayerGameData.Ins;
        return kind switch
        {
            AttendanceKind.Newcomer => new(kind, data.attendance1DayCount, data.attendance1AvailableCount),
            AttendanceKind.Monthly => new(kind, data.attendance28DCount, data.attendance28DAvailableCount),
            _ => new(kind, data.attendanceChuseokDayCount, data.attendanceChuseokAvailableCount),
        };
    }

    /// <summary>Writes counts that are out of range back into it.</summary>
    public void Normalize() => (claimed.Value, opened.Value) = (Claimed, Opened);

    /// <summary>For each new day of play. The monthly book starts over once all its days are claimed.</summary>
    public void OpenNextDay()
    {
        if (kind == AttendanceKind.Monthly && IsFinished)
            claimed.Value = opened.Value = 0;
        opened.Value = Math.Min(Opened + 1, Days.Count);
    }

    /// <summary>Pays the open days in order, up to the first one that is a choice.</summary>
    public List<Reward> Claim()
    {
        Normalize();
        var last = Claimed;
        while (last < Opened && !IsChoice(last + 1))
            last++;
        var given = new StepClaims(claimed, day => [Days[day - 1]], DiaGainSource.Attend).ClaimUpTo(last);
        if (given.Count == 0)
            return given;
        Missions.Report(Deed.Attendance, 1);
        if (kind == AttendanceKind.Monthly)
            QuestManager.Instance.ProgressQuest("ClaimAttendance", 1);
        RefreshBadge();
        return given;
    }

    /// <summary>The chosen companion has been given.</summary>
    public void CompleteChoice()
    {
        if (WaitsForChoice)
            claimed.Value = Claimed + 1;
        RefreshBadge();
    }

    private bool IsChoice(int day) => Days[day - 1].Type == MoneyVisualType.Choice_SSS_Zirer;

    private void RefreshBadge() =>
        RedDotManager.Instance.ForceEvaluateAll(
            kind == AttendanceKind.Monthly ? RedDotType.Attendance28Change : RedDotType.EventSevenAttChange
        );
}
