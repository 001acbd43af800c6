/*
 * Draws one step of a pass. Show sets the whole state and prepares the claim action and
 * nextGaugeThreshold; ShowProgress then recolours only the gauge towards the next step, so Show
 * must come first. PassStepList calls both.
 */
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
    /// <summary>
    /// Null until the first Show, so an earlier tap does nothing.
    /// </summary>
    private Action? claim;

    /// <summary>The progress that lights the gauge towards the next step: halfway there.</summary>
    private long nextGaugeThreshold;

    public void Show(Pass pass, int step)
    {
        Object.Name = $"step{step}";
        // Claims the steps up to this one, not this one alone.
        claim = () => Rewards.Show(pass.ClaimUpTo(step));
        rewards.Show(pass, step);
        var (entry, next) = (pass.Steps[step], pass.Steps.ElementAtOrDefault(step + 1));
        // Rounded up: goals 10 and 21 give 32 / 2 = 16. The last step stands in for its missing
        // next, so 21 gives 43 / 2 = 21. Adding as long avoids overflow.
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
