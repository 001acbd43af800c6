using Engine;

namespace Game.Screens;

/// <summary>A reward that is paid once: its button, and a tick in that place afterwards.</summary>
public sealed class ZirerRewardTile : Component
{
    [Wired]
    private PushButton claimButton = null!;

    [Wired]
    private SceneObject claimed = null!;

    public void Show(Reward reward, bool isDue, bool isClaimed)
    {
        claimButton.Object.SetActive(!isClaimed);
        claimButton.Words.Text = ItemTexts.Amount(reward.Type, reward.Amount);
        claimButton.LooksOff = !isDue;
        claimButton.HasBadge = isDue;
        claimed.SetActive(isClaimed);
    }
}
