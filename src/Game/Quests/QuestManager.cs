using Engine;

namespace Game;

/// <summary>The guided quests: one is current, reports move it on, and its claim pays and starts the next.</summary>
public sealed class QuestManager : Singleton<QuestManager>
{
    private const float FirstClearDelaySeconds = 0.75f;

    private QuestInfo[] quests = [];
    private QuestInfo? awaited; // counts already, and becomes the current one when the line is resumed
    private Running announcing;
    private Running claiming;
    private double startedAt;

    /// <summary>A quest has become the current one, also when it is resumed.</summary>
    public Signal<QuestInfo> Started { get; } = new();
    public Signal Progressed { get; } = new();

    /// <summary>The current quest has reached its target. Raised once for each quest.</summary>
    public Signal<QuestInfo> Cleared { get; } = new();

    /// <summary>A quest's reward has been paid; it is still the current one.</summary>
    public Signal<QuestInfo> Claimed { get; } = new();

    /// <summary>The last quest has been claimed.</summary>
    public Signal Finished { get; } = new();

    /// <summary>The line has been started or resumed.</summary>
    public Signal Resumed { get; } = new();

    /// <summary>Whether a companion is in the party, or would only weaken it. The party answers.</summary>
    public Func<int, bool> IsCompanionPlaced { get; set; } = static _ => false;

    /// <summary>Null before the line has started and after its end.</summary>
    public QuestInfo? Current => Data.nowQuestNum.Value is >= 0 and var id && id < quests.Length ? quests[id] : null;
    public IReadOnlyList<QuestInfo> tutorialQuestInfos => quests;
    public bool IsRunning => Current != null;
    public Tutorial questType => Current?.Step ?? Tutorial.FinishGuide;
    public int CurrentCount { get; private set; }

    /// <summary>A claim has been asked for.</summary>
    public bool IsClaiming => claiming.IsRunning;

    /// <summary>The very first talk runs: the panel is still hidden, and nothing counts.</summary>
    public bool IsIntroducing => Current?.Id == 0 && Talk.Instance.Line != null;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>
    /// Lets the saved quest count until <see cref="FirstStart"/> presents it. The very first one waits for its talk.
    /// </summary>
    public void CountAhead()
    {
        awaited = QuestTable.Build(QVGameSetting.Ins).Skip(1).ElementAtOrDefault(Data.nowQuestNum.Value - 1);
        CurrentCount = Data.nowQuestCount.Value;
    }

    /// <summary>Starts or resumes the line: at the game scene's start, or at the end of the opening.</summary>
    public void FirstStart()
    {
        awaited = null;
        Data.nowQuestNum.Value = Math.Max(Data.nowQuestNum.Value, 0);
        quests = QuestTable.Build(QVGameSetting.Ins);
        LogEvent("quest_resume", ("quest_count", Data.nowQuestCount.Value));
        StartQuest();
        Data.costumeHave[0].Value = 1;
        Resumed.Raise();
    }

    public bool GetComplete() => CurrentCount >= Current?.TargetCount;

    /// <summary>Whether the player has reached what this quest asks for, now or before it asks.</summary>
    public bool IsDone(Tutorial step) =>
        step == questType
            ? GetComplete()
            : Array.Find(quests, quest => quest.Step == step) is { } quest && Read(quest) >= quest.TargetCount;

    /// <summary>Whether this is the current quest, and still to be done.</summary>
    public bool IsUnfinished(Tutorial step) => questType == step && !GetComplete();

    /// <summary>Counts only for a current quest of that very action.</summary>
    public void ProgressQuest(string action, int amount)
    {
        if ((Current ?? awaited) is not { } quest || quest.TargetAction != action || IsIntroducing)
            return;
        var wasComplete = CurrentCount >= quest.TargetCount; // and stays so
        Store(quest, wasComplete ? CurrentCount : Read(quest) ?? (long)CurrentCount + amount);
        if (!IsRunning)
            return;
        Progressed.Raise();
        if (wasComplete || !GetComplete())
            return;
        if (PopupManager.IsAnyOpen)
            Guide.HidePing(); // now and not with the announcement, so that the screen can still point at its way out
        announcing = Run(AnnounceSoon);
    }

    /// <summary>Claims a complete quest in the next frame, so that the caller's own steps still see it.</summary>
    /// <param name="waitsForReturn">Not before the player is back on the battle screen.</param>
    public void CheckToCompleteQuest(bool waitsForReturn = false)
    {
        if (!GetComplete() || claiming.IsRunning)
            return;
        claiming = Run(async ct =>
        {
            do
            {
                await Frames.Next(ct);
            } while (waitsForReturn && (!PopupManager.Instance.IsClear || RunningFight.IsSpecial));
            claiming = default; // a listener may claim the next quest
            if (GetComplete())
                CompleteQuest(Current!);
        });
    }

    private void StartQuest()
    {
        if (Current is not { } quest)
            return;
        Guide.HidePing();
        // A quest that was complete stays so, even when the new day has reset the cell that it reads.
        var saved = Data.nowQuestCount.Value;
        var count = Read(quest) ?? saved;
        if (saved >= quest.TargetCount)
            count = Math.Max(count, saved);
        Store(quest, count);
        Data.nowQuestDNum.Value = CountTalksBefore(quest);
        startedAt = Time.RealNow;
        LogEvent("quest_start", ("target_count", quest.TargetCount), ("target_action", quest.TargetAction));
        QVAnalytics.Ins.SetUserProperty("quest_num", $"{quest.Id}");
        Started.Raise(quest);
        if (GetComplete())
            AnnounceClear(quest);
    }

    private int CountTalksBefore(QuestInfo quest)
    {
        var talking = Dialogue.All.Select(line => line.Quest).ToHashSet();
        return quests.Take(quest.Id).Count(before => talking.Contains(before.Step));
    }

    private int? Read(QuestInfo quest) =>
        QuestStates.Read(quest, Data) ?? (quest.Companion is { } number && IsCompanionPlaced(number) ? 1 : null);

    private void Store(QuestInfo quest, long count) =>
        Data.nowQuestCount.Value = CurrentCount = (int)Math.Min(Math.Max(count, 0), quest.TargetCount);

    private async Task AnnounceSoon(CancellationToken ct)
    {
        var quest = Current!;
        await Frames.Delay(Clock.Game, quest.Id == 0 ? FirstClearDelaySeconds : 0, ct);
        AnnounceClear(quest);
    }

    private void AnnounceClear(QuestInfo quest)
    {
        Cleared.Raise(quest);
        if (quest.Id != 0)
            return;
        PopupManager.Instance.RequestHidePopupAll();
        Guide.Mask(GuideTarget.QuestPanel);
    }

    private void CompleteQuest(QuestInfo quest)
    {
        announcing.Stop();
        Guide.Clear();
        Rewards.Pay(quest.Reward, DiaGainSource.Tuto);
        Claimed.Raise(quest);
        LogEvent(
            "quest_complete",
            ("duration_sec", (int)(Time.RealNow - startedAt)),
            ("t_play_sec", Data.tPlaySec.Value),
            ("stg_clear", Data.clearStage.Value)
        );
        Data.nowQuestCount.Value = CurrentCount = 0;
        Data.nowQuestNum.Value++;
        RedDotManager.Instance.ForceEvaluateAll(); // many badges are dark until some quest
        QVAnalytics.Ins.SetUserProperty("gq_no", $"{Data.nowQuestNum.Value}");
        QVServerAction.Ins.account_cloud_save_doing(QVGameSetting.CLOUD_SAVE_GUIDE_QUEST_COMPLETE, true);
        if (IsRunning)
            StartQuest();
        else
            Finished.Raise();
    }

    private static void LogEvent(string name, params ReadOnlySpan<(string, object)> details)
    {
        var id = Data.nowQuestNum.Value;
        var kind = id < QuestTable.FixedCount ? "tutorial" : "main";
        QVAnalytics.Ins.LogEvent(name, [("quest_num", id), ("quest_type", kind), .. details]);
    }
}
