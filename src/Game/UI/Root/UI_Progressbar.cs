using Engine;

namespace Game;

/// <summary>
/// A spinner that is shown while anything waits. At first it darkens the screen and takes all touches; after a time-out it
/// moves to the edge, and the player may go on.
/// </summary>
public sealed class UI_Progressbar : Component
{
    private const float TurnSeconds = 1;
    private const float FadeSeconds = 0.2f;
    private const float GrowSeconds = 0.5f;

    [Wired]
    private Panel backgroundImage = null!;

    [Wired]
    private Box rotationObj = null!;

    [Wired]
    private SceneObject rotationCircle = null!;

    [Wired("text")]
    private Label label = null!;

    private float darkness;
    private float blockedSecondsLeft;
    private int waits;

    public override void OnWake()
    {
        base.OnWake();
        darkness = backgroundImage.Color.A;
    }

    /// <summary>Shows it until the result is disposed of.</summary>
    /// <param name="blockedSeconds">The time-out.</param>
    public IDisposable Show(float blockedSeconds)
    {
        // Neither who waits for the second request of a click nor who plays a mini-game has just asked for something.
        var follows = waits++ == 0 && Object.ActiveSelf && float.IsFinite(blockedSeconds);
        if (!PopupManager.IsQuiet && !follows)
            blockedSecondsLeft = Math.Max(blockedSecondsLeft, blockedSeconds);
        label.Object.SetActive(false);
        var linear = new TweenOptions(Ease.Linear, Life: Until.Inactive);
        if (!Object.ActiveSelf)
        {
            Object.SetActive(true);
            rotationObj.Object.ScaleTo(1, GrowSeconds, linear with { Ease = Ease.OutBack }, 0);
            rotationCircle.TurnTo(0, TurnSeconds, linear with { Repeats = -1 }, 360);
        }
        if (blockedSecondsLeft > 0 && !backgroundImage.Object.ActiveSelf)
        {
            backgroundImage.Object.SetActive(true);
            rotationObj.AlignTo(Align.Center);
            backgroundImage.FadeTo(darkness, FadeSeconds, linear, 0);
        }
        return new Wait(this);
    }

    public void SetLabelText(string text)
    {
        label.Text = text;
        label.Object.SetActive(true);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        if (waits == 0) // not in Dispose, since the next request often begins in the same frame
        {
            blockedSecondsLeft = 0;
            Object.SetActive(false);
        }
        if ((blockedSecondsLeft -= Time.RealDelta) < 0)
        {
            backgroundImage.Object.SetActive(false);
            rotationObj.AlignTo(Align.Left);
        }
    }

    private sealed class Wait(UI_Progressbar bar) : IDisposable
    {
        public void Dispose() => bar.waits--;
    }
}
