/*
 * Shows one weekly reward tier and claims it. Show stores the tier's index for Claim, so it has to
 * run before the button is used.
 */
using Engine;
using static Game.GoblinRushService;

namespace Game.Screens;

/// <summary>One reward of the week, with the score that it needs.</summary>
public sealed class GoblinRushRewardSlot : Component
{
    private const float LockedAlpha = 0.7f;

    [Wired]
    private Label requiredScore = null!;

    [Wired]
    private ItemSlot item = null!;

    [Wired]
    private Group itemGroup = null!;

    [Wired]
    private PushButton claimButton = null!;

    [Wired]
    private SceneObject claimedMark = null!;
    private int tier;

    public void Show(int index)
    {
        tier = index;
        var (needed, isClaimed, isReached) = (Tiers[tier].RequiredScore, IsTierClaimed(tier), IsTierReached(tier));
        Object.Name = "tier" + tier;
        requiredScore.Number("{0:,}", needed);
        item.Show(Tiers[tier].Reward);
        // Only a reward neither reached nor claimed is dimmed.
        itemGroup.Alpha = isReached || isClaimed ? 1 : LockedAlpha;
        claimedMark.SetActive(isClaimed);
        claimButton.Object.SetActive(!isClaimed);
        claimButton.HasBadge = isReached;
        // The button of an unreached tier stays visible and gets a reason, which names the whole
        // score required and not the part still missing.
        claimButton.RefuseBecause(isReached ? null : Texts.Format("GoblinRushNeeds", NumberText.Full(needed)));
    }

    public void Claim() => Rewards.Show(ClaimTier(tier));
}
