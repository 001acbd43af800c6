/*
 * Leads into the job trial. Ask opens a confirmation that names the next job, except during the
 * UpgradeJob quest, when it goes straight to GoToBossStage, which makes the final checks and
 * enters the stage.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>Asks before the trial for the next job, and starts it.</summary>
public sealed class JobTrialPanel : Component
{
    private static readonly GuideRow[] Asked =
    [
        new([Tutorial.UpgradeJob2], Done: false, () => Guide.Ping(GuideTarget.JobConfirm)),
    ];

    [Wired(".")]
    private ModalPanel modal = null!;

    [Wired]
    private Label question = null!;

    public static bool IsChallengeInProgress => StageManager.Instance.sp_Stage_Type == Sp_stage_type.JobChallenge;

    public void Ask()
    {
        if (QuestManager.Instance.questType == Tutorial.UpgradeJob)
        {
            GoToBossStage();
            return;
        }
        modal.Open();
        question.Text = Texts.Format("JobTryQuestion", JobTexts.NameOf(Jobs.Tier + 1));
        Guide.React(Asked);
    }

    public void GoToBossStage()
    {
        // Checked here because Ask itself tests neither condition, and the quest shortcut skips
        // the dialog.
        if (IsChallengeInProgress || !Jobs.CheckCanUpgradeJob())
            return;
        // Enter reports whether the stage was entered; on false the player gets a toast.
        if (!StageManager.Instance.Enter(new JobChallenge()))
            BaseSimpleToastManager.Instance.SetToast("Developing");
    }
}
