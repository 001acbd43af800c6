using System.Globalization;
using Engine;
using static Game.AttributionEvents;
using static Game.InstallMarkers;

namespace Game;

/// <summary>Reports how far the player of this installation gets, and how soon.</summary>
public sealed class PlayMilestoneTracker : Component
{
    private const float CheckIntervalSeconds = 30;
    private const double NewInstallDays = 7;
    private const int TenthStageIndex = 9;
    private const int EarlyQuest = 74;
    private const int TutorialQuest = 100;
    private const int TutorialPerfectQuest = 140;

    private static readonly (int Seconds, string Event, string Marker)[] PlayTimeMarks =
    [
        (900, "play15m", Played15Minutes),
        (1800, "play30m", Played30Minutes),
        (2700, "play45m", Played45Minutes),
        (3600, "play60m", Played60Minutes),
    ];

    private static readonly (int Days, string Event, string Marker)[] DayMarks =
    [
        (3, "stageday3", Day3),
        (7, "stageday7", Day7),
    ];

    private static int Quest => DB_PlayerGameData.Ins.nowQuestNum.Value;
    private static int ClearedStage => DB_PlayerGameData.Ins.clearStage.Value;
    private static int PlaySeconds => DB_PlayerGameData.Ins.tPlaySec.Value;
    private static int Stage => DB_PlayerGameData.Ins.nowStage.Value;
    private static int Chapter => Stage / Stages.StagePerChapter;

    public static void EnsureFirstSeenStored()
    {
        if (Text(FirstSeenTicks).Length == 0)
            StoreNumber(FirstSeenTicks, Time.Wall.UtcTicks);
    }

    public static void Evaluate()
    {
        var days = ElapsedDaysSinceFirstSeen();
        var isNewInstall = days <= NewInstallDays;
        foreach (var (seconds, name, marker) in PlayTimeMarks)
        {
            if (PlaySeconds >= seconds && TrySet(marker))
                Send(name, ("gqNo", Quest), ("stgClear", ClearedStage));
        }
        if (ClearedStage >= TenthStageIndex && TrySet(TenthStage))
            Send("stage_1_10_clear", ("gqNo", Quest), ("tPlaySec", PlaySeconds));
        if (isNewInstall)
            ReportQuests();
        else
            SkipQuests();
        ReportChapter(isNewInstall);
        foreach (var (day, name, marker) in DayMarks)
        {
            if (days >= day && TrySet(marker))
                SendStageMilestone(name, day);
        }
    }

    public override void OnWake()
    {
        base.OnWake();
        Run(ct => Frames.Every(Clock.Real, CheckIntervalSeconds, Evaluate, ct));
    }

    private static void ReportQuests()
    {
        if (Quest >= EarlyQuest && TrySet(Quest74))
            Send("gq_no_74", ("tPlaySec", PlaySeconds), ("stgClear", ClearedStage));
        if (Quest >= TutorialQuest && TrySet(InstallMarkers.Tutorial))
        {
            SendProgress("complete_tutorial");
            QVAnalytics.Ins.LogEvent("tutorial_complete");
        }
        if (Quest >= TutorialPerfectQuest && TrySet(TutorialPerfect))
            SendProgress("complete_tutorial_perfect");
    }

    private static void SkipQuests()
    {
        TrySet(Quest74);
        TrySet(InstallMarkers.Tutorial);
        TrySet(TutorialPerfect);
    }

    // An old installation's first record is only the base for later chapters.
    private static void ReportChapter(bool isNewInstall)
    {
        var last = StoredNumber(LastChapter) ?? -1;
        if (Chapter <= last)
            return;
        if (Chapter > 0 && (last >= 0 || isNewInstall))
            TrackAchieveChapter(Chapter, Stage, Quest, PlaySeconds);
        StoreNumber(LastChapter, Chapter);
    }

    private static void SendProgress(string name) =>
        Send(name, ("gqNo", Quest), ("tPlaySec", PlaySeconds), ("stgClear", ClearedStage));

    private static void SendStageMilestone(string name, int day) =>
        Send(
            name,
            ("stage", Stage),
            ("chapter", Chapter),
            ("stageInChapter", Stage % Stages.StagePerChapter),
            ("dayMark", day)
        );

    /// <summary>-1 when the first start is unknown.</summary>
    private static double ElapsedDaysSinceFirstSeen() =>
        StoredNumber(FirstSeenTicks) is long ticks and >= 0
            ? TimeSpan.FromTicks(Time.Wall.UtcTicks - ticks).TotalDays
            : -1;

    private static long? StoredNumber(string key) =>
        long.TryParse(Text(key), CultureInfo.InvariantCulture, out var number) ? number : null;

    private static void StoreNumber(string key, long number) =>
        Store(key, number.ToString(CultureInfo.InvariantCulture));
}

public sealed class PlayMilestoneStarter : Starter
{
    public override void Begin(SceneObject life) => life.Add<PlayMilestoneTracker>();
}
