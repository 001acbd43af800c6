/*
 * Shows a run through two calls: Show redraws the figures and choices when a run begins and after
 * each outcome, while ShowTime, called each frame by the popup's clock, moves the time bar. The
 * last second drawn is kept, so that the time's text and colours are set only when it changes.
 */
using Engine;

namespace Game.Screens;

/// <summary>A run's multiplier, payout, risk and time, and its two choices.</summary>
public sealed class LuckyBoxHud : Component
{
    private const int WarningSeconds = 5;
    private const float CautionShare = 0.5f;

    [Wired]
    private Label multiplier = null!,
        payout = null!,
        risk = null!;

    [Wired]
    private Slider timeBar = null!;

    [Wired("timeBar/text")]
    private Label timeText = null!;

    [Wired("timeBar/track/fill")]
    private Image timeFill = null!;

    [Wired]
    private SceneObject choices = null!,
        cashOutButton = null!,
        finger = null!;
    /// <summary>
    /// No time left rounds up to -1, so the first ShowTime gets past the comparison.
    /// </summary>
    private int shownSeconds = -1;

    /// <summary>
    /// One decimal at least and two at most: 2 gives x2.0, 1.25 gives x1.25.
    /// </summary>
    public static string Times(decimal multiplier) => "x" + multiplier.ToString("0.0#", Texts.Numbers);

    public static string Risk(LuckyBoxStage stage) => NumberText.Percent(stage.ExplosionChance * 100, 2);

    public void Show(LuckyBoxRun run)
    {
        Object.SetActive(true);
        multiplier.Text = Times(run.Multiplier);
        payout.Text = NumberText.Full(run.Payout);
        risk.Text = Risk(LuckyBox.Stage(run.Stage));
        timeBar.Object.SetActive(!run.IsOver);
        choices.SetActive(!run.IsOver);
        cashOutButton.SetActive(run.CanCashOut);
        finger.SetActive(run.Stage == 1);
        if (run.CanCashOut)
            multiplier.Object.Pop(1.4f, 0.33f);
    }

    public void ShowTime(float left)
    {
        timeBar.Value = left / LuckyBoxRun.StageSeconds;
        // Rounded up, so 4.2 seconds left show as 5 and already count as urgent.
        var seconds = (int)MathF.Ceiling(left);
        if (seconds == shownSeconds)
            return;
        shownSeconds = seconds;
        var isUrgent = seconds <= WarningSeconds;
        timeText.Text = Texts.Format("SecondsShort", seconds);
        timeText.Color = isUrgent ? Palette.Lacking : Palette.Cream;
        timeFill.Sprite = Sprites.Get(
            isUrgent ? "fill_hp"
            : timeBar.Value <= CautionShare ? "fill_fever"
            : "fill_exp"
        );
    }
}
