/*
 * Serves as a row of either list on the reward page, which calls ShowTier or ShowBracket on it at
 * each refresh. The highlight it sets is also its state: the page reads it back to find the
 * player's bracket.
 */
using Engine;

namespace Game.Screens;

/// <summary>A tier or a rank bracket with its rewards.</summary>
public sealed class RaidRewardRow : Component
{
    [Wired]
    private Label title = null!;

    [Wired]
    private RewardRow rewards = null!;

    [Wired]
    private SceneObject highlight = null!,
        check = null!,
        lockObj = null!,
        state = null!;

    [Wired]
    public PushButton ClaimButton { get; private set; } = null!;

    /// <summary>A tier that can be claimed, or the player's own bracket.</summary>
    public bool IsHighlighted => highlight.ActiveSelf;

    public void ShowTier(int tier, Reward reward, bool isReached, bool isPaid)
    {
        title.Text = Texts.Format("DungeonFloor", tier);
        rewards.ShowInDigits([reward]);
        // Exactly one of the three marks shows. Being paid comes first, so a paid tier stays
        // checked even if it does not count as reached.
        check.SetActive(isPaid);
        lockObj.SetActive(!isPaid && !isReached);
        highlight.SetActive(!isPaid && isReached);
        ClaimButton.Object.SetActive(highlight.ActiveSelf);
    }

    public void ShowBracket(RaidBracket bracket, bool isOwn)
    {
        title.Text = bracket.Text;
        rewards.ShowInDigits(bracket.Rewards);
        highlight.SetActive(isOwn);
        state.SetActive(false);
    }
}
