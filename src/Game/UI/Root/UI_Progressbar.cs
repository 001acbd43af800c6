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

    private float darkness;
    private float secondsLeft;

    public override void OnWake()
    {
        base.OnWake();
        darkness = backgroundImage.Color.A;
    }

    /// <param name="seconds">The time-out.</param>
    public void Show(float seconds = 10)
    {
        secondsLeft = seconds;
        label.Object.SetActive(false);
        if (Object.ActiveSelf)
            return;
        Object.SetActive(true);
        var linear = new TweenOptions(Ease.Linear, Life: Until.Inactive);
        backgroundImage.FadeTo(darkness, FadeSeconds, linear, 0);
        rotationObj.ScaleTo(1, GrowSeconds, linear with { Ease = Ease.OutBack }, 0);
        rotationCircle.TurnTo(0, TurnSeconds, linear with { Repeats = -1 }, 360);
    }

    public void SetLabelText(string text)
    {
        label.Text = text;
        label.Object.SetActive(true);
    }

    public void Dismiss() => Object.SetActive(false);

    public override void OnUpdate()
    {
        base.OnUpdate();
        if ((secondsLeft -= Time.RealDelta) < 0)
            Dismiss();
    }
}
