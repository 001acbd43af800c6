/*
 * Gives a OneTimeGift either at once through Pay or, through PayOnReturn, after a stay outside the
 * game. PayOnReturn arms secondsToStayAway; OnAway, fed by both the focus and the pause signal,
 * notes when the player left and measures the absence on return. A long enough one runs
 * PayAfterDelay, which ends in Pay.
 */
using Engine;

namespace Game.Screens;

/// <summary>A page of the event popup that offers a <see cref="OneTimeGift"/>.</summary>
public abstract class GiftPage : Component
{
    private const float ReturnDelaySeconds = 1.5f;

    [Wired]
    private RewardRow rewards = null!;

    [Wired]
    private SceneObject paidMark = null!;

    /// <summary>How long the player must stay outside the game; null unless the page waits for a return.</summary>
    private int? secondsToStayAway;
    private DateTimeOffset? leftAt;

    protected abstract OneTimeGift Gift { get; }

    public override void OnWake()
    {
        base.OnWake();
        App.Current.Focused.Add(hasFocus => OnAway(!hasFocus), this);
        App.Current.Paused.Add(OnAway, this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        rewards.Show(Gift.Contents);
        paidMark.SetActive(Gift.IsPaid);
    }

    protected void Pay()
    {
        Rewards.Show(Gift.Claim());
        paidMark.SetActive(true);
    }

    protected void PayOnReturn(int afterSeconds)
    {
        secondsToStayAway = Gift.IsPaid ? null : afterSeconds;
        leftAt = null;
    }

    private void OnAway(bool isAway)
    {
        if (secondsToStayAway == null)
            return;
        if (isAway)
        {
            // Focus and pause may both report one departure; the earlier time stands.
            leftAt ??= Time.Wall;
            return;
        }
        if (leftAt == null)
            return;
        if ((Time.Wall - leftAt.Value).TotalSeconds >= secondsToStayAway)
            Run(PayAfterDelay);
        // One return disarms the page either way: with 10 seconds required, a return after 4 pays
        // nothing and PayOnReturn must be called again.
        secondsToStayAway = null;
    }

    private async Task PayAfterDelay(CancellationToken ct)
    {
        await Frames.Delay(Clock.Real, ReturnDelaySeconds, ct);
        Pay();
    }
}
