/*
 * Draws the mileage gauge and one reward for each entry of CumulativePayment.Steps. Refresh runs
 * on enabling and whenever the mileage count or the claimed rewards report a change; Claim itself
 * does not redraw. The goal and reward arrays are read by step index, so both need an entry for
 * every step.
 */
using Engine;

namespace Game.Screens;

/// <summary>The gauge of the mileage gained, and the rewards along it.</summary>
public sealed class CumulativePaymentPage : Component
{
    private const float GlideSeconds = 1;
    private static readonly Color GaugeMaxColor = Color.Parse("#ffb700");

    [Wired]
    private PassRewardItem[] reward = null!;

    [Wired]
    private Label[] goal = null!;

    [Wired]
    private Slider gauge = null!;
    private Tween gliding;

    private static int MaxMileage => CumulativePayment.Steps[^1].RequiredMileage;
    /// <summary>
    /// The cast makes this a fraction: 250 of 1000 gives 0.25, and 1500 is capped at 1.
    /// </summary>
    private static float Share => Math.Min(1, (float)CumulativePayment.Mileage / MaxMileage);

    public override void OnWake()
    {
        base.OnWake();
        DB_PlayerGameData.Ins.cumulativePayMileageCount.reporter.Add(_ => Refresh(), this);
        DB_PlayerGameData.Ins.cumulativePayRewards.reporter.Add(_ => Refresh(), this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        // Set at once, so that the glide started by Refresh has no distance to cover on opening.
        gauge.Value = Share;
        Refresh();
    }

    /// <summary>
    /// The index counts from 0 but ClaimUpTo takes a count, so index 2 claims through the third
    /// step.
    /// </summary>
    public void Claim(int index) => Rewards.Show(CumulativePayment.ClaimUpTo(index + 1));

    private void Refresh()
    {
        gliding.Cancel();
        gliding = gauge.GlideTo(Share, GlideSeconds);
        var gained = gauge.Object.InChildren<Label>()!;
        gained.Number("{0:,}/{1:,}", Math.Min(CumulativePayment.Mileage, MaxMileage), MaxMileage);
        gained.Color = Share < 1 ? Palette.Cream : GaugeMaxColor;
        foreach (var (i, step) in CumulativePayment.Steps.Index())
        {
            goal[i].Text = Texts.Format("LoyaltyPoints", NumberText.Full(step.RequiredMileage));
            reward[i].Show(step.Reward, i < CumulativePayment.Claimed, CumulativePayment.CanReceiveThrough(i + 1));
        }
    }
}
