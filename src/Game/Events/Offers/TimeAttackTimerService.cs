using Engine;

namespace Game;

public sealed class TimeAttackMission
{
    public float Minutes { get; init; }

    /// <summary>The stage to clear, counted from 1.</summary>
    public int Stage { get; init; }
    public Reward Reward { get; init; }

    public int LimitSeconds => Math.Max(0, (int)MathF.Round(Minutes * 60));
}

/// <summary>
/// A chain of stages to clear, each against its own countdown. The countdown goes on while the game is closed, and
/// stands still only in a raid. A cleared mission must also be claimed in time.
/// </summary>
public sealed class TimeAttackTimerService : Singleton<TimeAttackTimerService>
{
    private const string RuntimeRemainingSecondsKey = "TimeAttack_RuntimeRemainingSeconds";
    private const string TimeAttackFirstAppearKey = "TimeAttack_FirstAppear";

    /// <summary>A longer gap between two ticks is time away, which a raid does not excuse.</summary>
    private const int LongestTickSeconds = 3;

    private bool wasUnlocked;

    /// <summary>Raised when the countdown, the mission or its progress has changed.</summary>
    public Signal Updated { get; } = new();

    /// <summary>Set during raids.</summary>
    public bool ForceDisable
    {
        get;
        set
        {
            field = value;
            Updated.Raise();
        }
    }

    /// <summary>Null after the last one.</summary>
    public static TimeAttackMission? Mission =>
        Assets.Table<TimeAttackMission>().ElementAtOrDefault(Data.timeAttackMissionIndex.Value);

    public static bool IsUnlocked =>
        Mission != null && Stages.Cleared >= QVGameSetting.Ins.i_time_attack_event_appear_quest_number;

    public static int SecondsLeft
    {
        get
        {
            var limit = Mission?.LimitSeconds ?? 0;
            return Math.Clamp(SaveFile.Values.Get(RuntimeRemainingSecondsKey, limit), 0, limit);
        }
        private set => SaveFile.Values.Set(RuntimeRemainingSecondsKey, value);
    }

    /// <summary>The reward can be claimed, if need be after a retry.</summary>
    public static bool IsStageCleared => Stages.Cleared >= Mission?.Stage;
    public static bool CanReceiveReward => IsStageCleared && SecondsLeft > 0;
    public static bool CanRetryMission => Mission != null && SecondsLeft == 0;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>The server's second up to which time has been taken off the countdown; 0 while unknown.</summary>
    private static DB_PrefLong ChargedUntil => Data.timeAttackAppliedLastTimeUtc;
    private static long ServerNow => QVTime.Ins.IsServerTimeSynced ? QVTime.Ins.GetServerEpochTime() : 0;

    public override void OnWake()
    {
        base.OnWake();
        wasUnlocked = IsUnlocked;
        Data.clearStage.reporter.Add(_ => OnClearStageChanged(), this);
        Charge(secondsPlayed: 0);
        Run(ct => Frames.Every(Clock.Real, 1, () => Charge(secondsPlayed: 1), ct));
    }

    /// <summary>A reward that is a choice of companions ends the mission only when the choice is made.</summary>
    public void Claim()
    {
        if (!CanReceiveReward)
            return;
        var reward = Mission!.Reward;
        if (ZirerChoice.Of(reward.Type) is { } choice)
            choice.Offer(MoveToNextMission, ZirerSelectCloseMode.HideAll);
        else if (Rewards.Pay(reward, DiaGainSource.Event) is [_, ..] given)
        {
            MoveToNextMission();
            Rewards.Show(given);
        }
    }

    public void Retry()
    {
        if (CanRetryMission)
            ResetCurrentMissionTimer();
    }

    private void MoveToNextMission()
    {
        Data.timeAttackMissionIndex.Value++;
        ResetCurrentMissionTimer();
    }

    private void ResetCurrentMissionTimer()
    {
        if (Mission is { } mission)
            SecondsLeft = mission.LimitSeconds;
        else
            SaveFile.Values.Delete(RuntimeRemainingSecondsKey);
        ChargedUntil.Value = ServerNow;
        SaveFile.Values.Save();
        Updated.Raise();
    }

    private void OnClearStageChanged()
    {
        var hasAppeared = IsUnlocked && !wasUnlocked;
        wasUnlocked = IsUnlocked;
        if (hasAppeared && SaveFile.Values.Get(TimeAttackFirstAppearKey, 0) != 1)
        {
            SaveFile.Values.Set(TimeAttackFirstAppearKey, 1);
            ResetCurrentMissionTimer();
            Run(ct => Guide.ShowAtNextPause(GameScenePopupIndex.TimeAttackPopup, ct));
        }
        Updated.Raise();
    }

    // The countdown and the time charged change together, so that no second is taken twice after a restart.
    private void Charge(int secondsPlayed)
    {
        if (!IsUnlocked || SecondsLeft == 0)
            return;
        var (now, last) = (ServerNow, ChargedUntil.Value);
        var isMeasured = last > 0 && now >= last;
        var elapsed = isMeasured ? now - last : secondsPlayed;
        if (now > 0)
            ChargedUntil.Value = Math.Max(now, last);
        else if (last > 0)
            ChargedUntil.Value += secondsPlayed;
        if (ForceDisable && elapsed <= LongestTickSeconds)
            return;
        SecondsLeft = (int)Math.Max(0, SecondsLeft - elapsed);
        Updated.Raise();
    }
}
