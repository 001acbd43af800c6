/*
 * Shows an ad over the screen and reports whether its reward was taken. Play loops once a frame,
 * updating the countdown and buttons, until Reward or Close sets the shared answer; then it
 * destroys the overlay and returns.
 */
using Engine;
using Protocol;

namespace Game;

/// <summary>A banner over the whole screen. Its countdown gives way to the reward button.</summary>
public sealed class HouseAdOverlay : Component
{
    [Wired]
    private Image banner = null!;

    [Wired]
    private Label countdown = null!;

    [Wired]
    private PushButton takeReward = null!;

    [Wired]
    private SceneObject closeAd = null!;

    private Action opensLink = null!;
    /// <summary>
    /// Null while the ad is undecided, which keeps Play looping. The first press decides, since ??=
    /// leaves a set answer alone.
    /// </summary>
    private bool? isRewarded;

    public void Reward() => isRewarded ??= true;

    public void Close() => isRewarded ??= false;

    public void OpenLink() => opensLink();

    /// <summary>True when the player has taken the reward.</summary>
    public async Task<bool> Play(HouseAd ad, Sprite picture, Action openLink, CancellationToken ct)
    {
        (banner.Sprite, opensLink) = (picture, openLink);
        // Without a text from the ad, the button keeps its own words.
        if (!string.IsNullOrEmpty(ad.btnRewardText))
            takeReward.Words.Text = ad.btnRewardText;
        for (var start = Time.RealNow; isRewarded == null; await Frames.Next(ct))
        {
            var elapsed = Time.RealNow - start;
            // Rounded up so the reward never comes early: with a wait of 5 seconds, 4.2 elapsed
            // still shows 1, and the button appears at 5.
            var secondsLeft = (int)Math.Ceiling(ad.rewardWaitSec - elapsed);
            countdown.Text = secondsLeft < 1 ? "" : ad.FormatWaitText(secondsLeft);
            takeReward.Object.SetActive(secondsLeft < 1);
            // Closing has its own delay, independent of the reward's countdown.
            closeAd.SetActive(ad.closeEnable == 1 && elapsed >= ad.closeSec);
        }
        Object.Destroy();
        return isRewarded.Value;
    }
}
