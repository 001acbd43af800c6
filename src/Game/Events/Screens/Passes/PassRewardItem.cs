using Engine;

namespace Game.Screens;

/// <summary>A reward of a ladder. A tap claims it when it is open, and explains it otherwise.</summary>
public sealed class PassRewardItem : Component
{
    [Wired]
    private ItemSlot slot = null!;

    [Wired]
    private SceneObject claimButton = null!,
        receivedMark = null!,
        premiumShade = null!,
        lockMark = null!;

    public void Show(Reward reward, bool isReceived, bool canClaim, bool needsPremium = false)
    {
        var isLocked = !isReceived && !canClaim;
        slot.Show(reward);
        slot.Cell.ShowsGrade &= !isLocked; // the lock stands in the same corner
        claimButton.SetActive(canClaim);
        receivedMark.SetActive(isReceived);
        premiumShade.SetActive(needsPremium && !isReceived);
        lockMark.SetActive(isLocked);
    }
}
