using Engine;

namespace Game.Screens;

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
