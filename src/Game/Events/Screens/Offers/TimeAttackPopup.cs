/*
 * Shows the mission of TimeAttackTimerservice and passes Claim and Retry on to that service, whose
 * Updated signal drives Refresh. Each Refresh rewrites the countdown and the buttons, but the
 * mission, gauge and reward only when the mission or the cleared count differs from shown. OnShow
 * empties shown to force a full redraw. Freeze touches the runner alone.
 */
using Engine;
using static Game.TimeAttackTimerService;

namespace Game.Screens;

/// <summary>The current mission of time attack, with its countdown and reward.</summary>
public sealed class TimeAttackPopup : PopupObjectParent
{
    private const int WarningTimeSeconds = 600;
    private const float GlideSeconds = 0.5f;
    private const float FreezeSeconds = 5;

    [Wired]
    private Label timeLeft = null!,
        mission = null!,
        rewardName = null!;

    [Wired]
    private Slider gauge = null!;

    [Wired]
    private ItemSlot reward = null!;

    [Wired]
    private SceneFigure runner = null!;

    [Wired]
    private PushButton claimButton = null!,
        retryButton = null!;

    [Wired]
    private SceneObject highlight = null!;
    /// <summary>
    /// What was drawn last. Null means nothing since opening, which differs from a drawn state
    /// whose Mission is null.
    /// </summary>
    private (TimeAttackMission? Mission, int Cleared)? shown;
    private Tween gliding;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.TimeAttackPopup;
    public override PopupOpenMode OpenMode => PopupOpenMode.Overlay;

    /// <summary>
    /// The limit is included: 600 seconds left is short, 601 is not. OfferIcons colours its caption
    /// by this too.
    /// </summary>
    public static bool IsTimeShort => SecondsLeft <= WarningTimeSeconds;

    public override void OnInitialize() => TimeAttackTimerService.Instance.Updated.Add(Refresh, this);

    public override void OnShow()
    {
        shown = null;
        // Closing can cut a hold short with the speed still at 0, so each opening sets the runner
        // going again.
        runner.Figure.Speed = 1;
        Refresh();
        SoundManager.PlayInterface("SFX/BoxOpenSFX");
    }

    public void Claim() => TimeAttackTimerService.Instance.Claim();

    public void Retry() => TimeAttackTimerService.Instance.Retry();

    /// <summary>A tap on the stopwatch stops the runner for a while, though not the countdown.</summary>
    public void Freeze()
    {
        // A speed of 0 means a hold is under way, so further taps neither stack nor prolong it.
        if (runner.Figure.Speed > 0)
            Run(Hold, Until.Inactive);

        async Task Hold(CancellationToken ct)
        {
            runner.Figure.Speed = 0;
            await Frames.Delay(Clock.Game, FreezeSeconds, ct);
            runner.Figure.Speed = 1;
        }
    }

    private void Refresh()
    {
        if (!Object.Active)
            return;
        timeLeft.Text = Durations.Left(SecondsLeft);
        timeLeft.Color = Mission != null && IsTimeShort ? Palette.Health : Palette.Cream;
        // Retry takes the place of claim: the two buttons are not shown together.
        claimButton.Object.SetActive(Mission != null && !CanRetryMission);
        claimButton.IsOff = !CanReceiveReward;
        claimButton.HasBadge = CanReceiveReward;
        retryButton.Object.SetActive(CanRetryMission);
        retryButton.HasBadge = IsStageCleared;
        if (shown == (Mission, Stages.Cleared))
            return;
        // Only progress within the same mission glides; on opening or with another mission the
        // gauge jumps.
        ShowProgress(glides: shown != null && shown.Value.Mission == Mission);
        ShowReward(Mission?.Reward);
        shown = (Mission, Stages.Cleared);
    }

    private void ShowProgress(bool glides)
    {
        var goal = Mission?.Stage ?? 0;
        // Capped at the goal, so 45 cleared stages for a goal of 40 read 40/40.
        var cleared = Math.Min(Stages.Cleared, goal);
        mission.Text = Mission == null ? " - " : Stages.Title(goal - 1, "RetryQuest1");
        gauge.Object.InChildren<Label>()!.Number("{0}/{1}", cleared, goal);
        // Without a mission the goal is 0, and the divisor of 1 gives a share of 0 instead of NaN.
        // 30 of 40 gives 0.75.
        var share = (float)cleared / Math.Max(goal, 1);
        // Needed before a jump as well, or an earlier glide would go on moving the gauge.
        gliding.Cancel();
        if (glides)
            gliding = gauge.GlideTo(share, GlideSeconds);
        else
            gauge.Value = share;
    }

    private void ShowReward(Reward? offered)
    {
        reward.Object.SetActive(offered != null);
        highlight.SetActive(offered?.Type == MoneyVisualType.TimeAttack_SSS_Skill);
        rewardName.Text = offered == null ? "" : ItemTexts.Name(offered.Value.Type);
        if (offered != null)
            reward.Show(offered.Value);
    }
}
