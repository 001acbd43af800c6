using Engine;

namespace Game;

/// <summary>A turning ring over the dark screen while the game waits for something. It ends by itself when nobody ends it.</summary>
public sealed class UI_Progressbar : Component
{
    private const float FadeSeconds = 0.2f,
        GrowSeconds = 0.5f;

    [Wired]
    private Panel backgroundImage = null!;

    [Wired]
    private SceneObject rotationObj = null!;

    [Wired]
    private SceneObject rotationCircle = null!;

    [Wired("text")]
    private Label label = null!;

    [Wired("cancel")]
    private Button cancelButton = null!;

    [Wired]
    private float rotateDuration = 1;
    private Action? cancel;
    private Color dark;
    private float left;
    private float? hidden;

    public override void OnWake()
    {
        base.OnWake();
        dark = backgroundImage.Color;
    }

    /// <param name="seconds">When it hides itself at the latest.</param>
    /// <param name="text">What the player waits for.</param>
    /// <param name="onCancel">Gives the player a way out.</param>
    public void Show(float seconds = 10, string? text = null, Action? onCancel = null)
    {
        (left, cancel) = (seconds, onCancel);
        label.Object.SetActive(text != null);
        if (text != null)
            label.Text = text;
        cancelButton.Object.SetActive(onCancel != null);
        var wasSeen = Object.ActiveSelf && hidden == null;
        hidden = null;
        Object.SetActive(true);
        if (!wasSeen)
            Appear();
    }

    /// <summary>Takes touches at once, but shows itself only when it takes longer. Stays until it is dismissed.</summary>
    public void ShowAfterDelay(float seconds)
    {
        Show(float.PositiveInfinity);
        hidden = seconds;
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
        hidden = null;
        Object.SetActive(false);
    }

    /// <summary>The player does not want to wait.</summary>
    public void Cancel()
    {
        Guard.Run(cancel, this);
        Dismiss();
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (hidden != null && (hidden -= Time.RealDelta) <= 0)
        {
            hidden = null;
            Appear();
        }
        if ((left -= Time.RealDelta) < 0)
            Dismiss();
    }

    private void Appear()
    {
        rotationObj.SetActive(true);
        backgroundImage.FadeTo(dark.A, FadeSeconds, new TweenOptions(Ease.Linear, Life: Until.Inactive), 0);
        rotationObj.ScaleTo(1, GrowSeconds, new TweenOptions(Ease.OutBack, Life: Until.Inactive), 0);
        rotationCircle.TurnTo(0, rotateDuration, new TweenOptions(Ease.Linear, Repeats: -1, Life: Until.Inactive), 360);
    }
}
