using Engine;

namespace Game.Screens;

/// <summary>A reward that is paid once: its button, and a tick in that place afterwards.</summary>
public sealed class ZirerRewardTile : Component
{
    [Wired]
    private PushButton claimButton = null!;

    [Wired]
    private SceneObject claimed = null!;

    /// <param name="showsAhead">Whether the button is there, dimmed, before the reward is due.</param>
    public void Show(Reward reward, bool isDue, bool isClaimed, bool showsAhead = true)
    {
        claimButton.Object.SetActive(isDue || (showsAhead && !isClaimed));
        claimButton.Words.Text = ItemTexts.Amount(reward.Type, reward.Amount);
        claimButton.LooksOff = !isDue;
        claimButton.HasBadge = isDue;
        claimed.SetActive(isClaimed);
    }
}
