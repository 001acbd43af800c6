using Engine;

namespace Game;

/// <summary>A spinner over a dark screen. It hides itself after a time-out unless dismissed earlier.</summary>
public sealed class UI_Progressbar : Component
{
    private const float TurnSeconds = 1;
    private const float FadeSeconds = 0.2f;
    private const float GrowSeconds = 0.5f;

    [Wired]
    private Panel backgroundImage = null!;

    [Wired]
    private SceneObject rotationObj = null!,
        rotationCircle = null!;

    [Wired("text")]
    private Label label = null!;

    [Wired("cancel")]
    private Button cancelButton = null!;

    private Action? cancel;
    private Color dark;
    private float secondsLeft;

    /// <summary>Seconds until it can be seen; null once it can.</summary>
    private float? appearsIn;

    public override void OnWake()
    {
        base.OnWake();
        dark = backgroundImage.Color;
    }

    /// <param name="seconds">The time-out.</param>
    /// <param name="text">What the player is waiting for.</param>
    /// <param name="onCancel">If given, a cancel button is shown that calls it.</param>
    public void Show(float seconds = 10, string? text = null, Action? onCancel = null)
    {
        secondsLeft = seconds;
        cancel = onCancel;
        label.Object.SetActive(text != null);
        if (text != null)
            label.Text = text;
        cancelButton.Object.SetActive(onCancel != null);
        var wasSeen = Object.ActiveSelf && appearsIn == null;
        appearsIn = null;
        Object.SetActive(true);
        if (!wasSeen)
            Appear();
    }

    /// <summary>Blocks touches at once but appears only after the delay. It has no time-out.</summary>
    public void ShowAfterDelay(float seconds)
    {
        Show(float.PositiveInfinity);
        appearsIn = seconds;
        rotationObj.SetActive(false);
        Tween.CancelAll(backgroundImage.Object);
        backgroundImage.Color = dark.Fade(0);
    }

    public void SetLabelText(string text)
    {
        label.Text = text;
        label.Object.SetActive(true);
    }

    public void Dismiss()
    {
        appearsIn = null;
        Object.SetActive(false);
    }

    /// <summary>The cancel button's handler.</summary>
    public void Cancel()
    {
        Guard.Run(cancel, this);
        Dismiss();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (appearsIn != null && (appearsIn -= Time.RealDelta) <= 0)
        {
            appearsIn = null;
            Appear();
        }
        if ((secondsLeft -= Time.RealDelta) < 0)
            Dismiss();
    }

    private void Appear()
    {
        rotationObj.SetActive(true);
        backgroundImage.FadeTo(dark.A, FadeSeconds, new TweenOptions(Ease.Linear, Life: Until.Inactive), 0);
        rotationObj.ScaleTo(1, GrowSeconds, new TweenOptions(Ease.OutBack, Life: Until.Inactive), 0);
        rotationCircle.TurnTo(0, TurnSeconds, new TweenOptions(Ease.Linear, Repeats: -1, Life: Until.Inactive), 360);
    }
}
