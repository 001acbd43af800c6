/*
 * Shows the job after the current one, what it demands, and whether its trial can start. Data
 * cells and events for levels, stage mode and promotion invalidate the page, and Redraw then
 * rebuilds the card, the condition rows and the button. JobQuest is the row that ShowConditions
 * fills, either with a count and a goal or with a plain sentence.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>The next job, its conditions, and the way into its trial.</summary>
public sealed class JobUpgrade : CharacterPage
{
    [Wired]
    private JobCard card = null!;

    [Wired]
    private JobQuest[] quest = null!;

    [Wired]
    private PushButton challengeButton = null!;

    /// <summary>The guide's second promotion needs attack speed first.</summary>
    public static bool LacksSpeed =>
        QuestManager.Instance.questType == Tutorial.UpgradeJob2 && Jobs.Tier == 1 && !Jobs.Conditions[0].IsMet;

    /// <summary>
    /// Row 0 holds the stage goal, so row 1 shows Jobs.Conditions[0], the same condition that
    /// LacksSpeed tests.
    /// </summary>
    public Component SpeedCondition => quest[1];

    public override void OnWake()
    {
        base.OnWake();
        var data = DB_PlayerGameData.Ins;
        data.allKillCount.reporter.Add(_ => Invalidate(), this);
        data.clearStage.reporter.Add(_ => Invalidate(), this);
        GlobalEventModule.AddEvent(LevelEvent.LevelGained, Invalidate, this);
        GlobalEventModule.AddEvent(StageEvent.ModeChanged, Invalidate, this);
        GlobalEventModule.AddEvent(JobEvent.Promoted, Invalidate, this);
    }

    public void TryClassChange() => Popup.JobTrial.Ask();

    /// <summary>While the speed is lacking, the conditions lead to the gold page.</summary>
    public void ClickConditionJob2()
    {
        if (LacksSpeed)
            Popup.SelectTab(CharacterTab.Gold);
    }

    protected override void Redraw()
    {
        // At the highest tier the card gets the same tier twice, so there is no tier beyond the
        // last to look up.
        card.Show(from: Jobs.Tier, Jobs.IsHighest ? Jobs.Tier : Jobs.Tier + 1);
        ShowConditions();
        // The highest tier is tested first, then a running trial, and the conditions last. Null
        // leaves the button usable.
        challengeButton.RefuseBecause(
            Jobs.IsHighest ? Texts.Get("JobIsHighest")
            : JobTrialPanel.IsChallengeInProgress ? Texts.Get("JobUnderWay")
            : Jobs.CheckCanUpgradeJob() ? null
            : Texts.Get("JobNotReady")
        );
    }

    private void ShowConditions()
    {
        if (Jobs.IsHighest)
        {
            quest.ShowEach([Texts.Get("JobIsHighest")], (row, sentence) => row.Show(sentence));
            return;
        }
        // The title takes a number one below the goal, while the progress uses the goal itself: a
        // goal of 100 asks for title 99 and counts up to 100.
        quest[0].Show(Stages.Title(Jobs.GoalStage - 1, "ClearStageGoal"), Stages.Cleared, Jobs.GoalStage);
        // Row i shows condition i - 1. Past the end of the conditions the lookup gives null and
        // the row is hidden.
        for (var i = 1; i < quest.Length; i++)
        {
            var need = Jobs.Conditions.ElementAtOrDefault(i - 1);
            quest[i].Object.SetActive(need != null);
            // The count is capped at the goal, so 1,500 of 1,000 reads "(1,000 / 1,000)" and still
            // passes the row's test for being met.
            if (need != null)
                quest[i].Show(Texts.Format(need.Term, need.Goal), Math.Min(need.Count, need.Goal), need.Goal);
        }
    }
}

/// <summary>The row of one condition.</summary>
public sealed class JobQuest : Component
{
    [Wired]
    private Label words = null!,
        progress = null!;

    [Wired]
    private SceneObject check = null!;

    public void Show(string condition, long count, int goal)
    {
        words.Text = condition;
        progress.Number("({0:,} / {1:,})", count, goal);
        progress.Color = count >= goal ? Palette.Rise : Palette.Lacking;
        check.SetActive(count >= goal);
    }

    /// <summary>
    /// Clears the progress and the check mark, which an earlier count may have left on the row.
    /// </summary>
    public void Show(string sentence)
    {
        words.Text = sentence;
        progress.Text = "";
        check.SetActive(false);
    }
}
