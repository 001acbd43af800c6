/*
 * Turns a won fight into saved progress in the shared DB_PlayerGameData. ClearStage handles a
 * stage win and BeatChapterBoss a chapter boss; both move nowStage through Advance and then report
 * to the quests. While a chapter boss is due, ClearStage leaves nowStage where it is, and
 * BeatChapterBoss makes that step later.
 */
using System.Globalization;

namespace Game;

/// <summary>
/// Records a won fight. All cells change in the same frame, so leaving during the celebration loses nothing.
/// </summary>
public static class StageProgress
{
    private const int MaxRelicGain = 5;
    private const int LastSkillSlotStage = 40;

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>A challenge run of the current stage was won.</summary>
    /// <returns>Whether it was won for the first time.</returns>
    public static bool ClearStage()
    {
        var stage = Stages.Now;
        // Must be read before RecordFirstClear raises clearStage to this stage, or no win would
        // count as the first.
        var isFirst = Data.clearStage.Value < stage;
        if (isFirst)
            RecordFirstClear(stage);
        Stages.RefreshCanChapterBoss();
        // A repeated win with no boss due leaves the player's chosen farming stage alone.
        if (isFirst || Stages.IsChapterBossDue)
            Data.chosenStage.Value = StageSelect.Best;
        if (!Stages.IsChapterBossDue)
            Advance();
        QuestManager.Instance.ProgressQuest("ClearStage", 1);
        return isFirst;
    }

    public static void BeatChapterBoss()
    {
        Data.clearChapterBoss.Value++;
        Data.canChapterBoss.Value = 0;
        Data.chosenStage.Value = StageSelect.Best;
        Advance();
        QuestManager.Instance.ProgressQuest("ClearChapter", 1);
        QuestManager.Instance.ProgressQuest("ClearStage", 1);
    }

    private static void RecordFirstClear(int stage)
    {
        Data.clearStage.Value = stage;
        QVAnalytics.Ins.LogEventWithProgress("stage_clear", ("stage", stage));
        QVAnalytics.Ins.SetUserProperty("stg_clear", stage.ToString(CultureInfo.InvariantCulture));
        // With clearChapterBoss at 0 the gain is 2; from 3 on it stays at 5.
        var relicGain = Math.Clamp(Data.clearChapterBoss.Value + 2, 1, MaxRelicGain);
        Data.relicCost.Value += relicGain;
        Data.relicValAcc.Value += relicGain;
        Missions.Report(Deed.ClearNewStage, 1);

        var badges = RedDotManager.Instance;
        badges.ForceEvaluateAll(RedDotType.RelicChange);
        // Stage 40 still refreshes the skill slot badge, stage 41 no longer does.
        if (stage <= LastSkillSlotStage)
            badges.ForceEvaluateAll(RedDotType.SkillSlotChange);
        badges.ForceEvaluateAll(RedDotType.EventStageClearChange);
    }

    private static void Advance()
    {
        if (!Stages.IsMaxStage)
            Data.nowStage.Value++;
    }
}
