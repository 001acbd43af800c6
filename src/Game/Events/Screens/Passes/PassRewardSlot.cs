using Engine;

namespace Game.Screens;

/// <summary>One step in the list of a pass: its piece of the gauge above its rewards.</summary>
public sealed class PassRewardSlot : Component
{
    [Wired(".")]
    private PassStepRewards rewards = null!;

    [Wired]
    private Panel currentGauge = null!,
        nextGauge = null!,
        node = null!;

    [Wired]
    private SceneObject nextTrack = null!,
        completeMark = null!,
        outline = null!,
        notYet = null!;
    private Action? claim;

    /// <summary>The progress that lights the gauge towards the next step: halfway there.</summary>
    private long nextGaugeThreshold;

    public void Show(Pass pass, int step)
    {
        Object.Name = $"step{step}";
        claim = () => Rewards.Show(pass.ClaimUpTo(step));
        rewards.Show(pass, step);
        var (entry, next) = (pass.Steps[step], pass.Steps.ElementAtOrDefault(step + 1));
        nextGaugeThreshold = (entry.Goal + (long)(next ?? entry).Goal + 1) / 2;
        nextTrack.SetActive(next != null);
        currentGauge.Color = node.Color = GaugeColor(pass.IsReached(entry));
        completeMark.SetActive(step < pass.CompleteSteps);
        outline.SetActive(pass.CanClaimFree(step) || pass.CanClaimPremium(step));
        notYet.SetActive(!pass.IsReached(entry));
    }

    public void ShowProgress(int value) => nextGauge.Color = GaugeColor(value >= nextGaugeThreshold);

    public void Claim() => claim?.Invoke();

    private static Color GaugeColor(bool isReached) => isReached ? Palette.Experience : Palette.SlateDarkest;
}

/// <summary>The goal and the rewards of a step, in the list and in its pinned preview.</summary>
public sealed class PassStepRewards : Component
{
    [Wired]
    private Label goal = null!;

    [Wired]
    private PassRewardItem free = null!;

    [Wired]
    private PassRewardItem[] premium = null!;

    public void Show(Pass pass, int step)
    {
        var entry = pass.Steps[step];
        goal.Number("{0:,}", entry.Goal);
        free.Show(entry.Free, step < pass.FreeClaimed, pass.CanClaimFree(step), needsPremium: false);
        foreach (var (i, item) in premium.Index())
        {
            item.Object.SetActive(i < entry.Premium.Length);
            if (i < entry.Premium.Length)
                item.Show(entry.Premium[i], step < pass.PremiumClaimed, pass.CanClaimPremium(step), !pass.IsPremium);
        }
    }
}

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
