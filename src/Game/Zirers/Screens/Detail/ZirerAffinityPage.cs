/*
 * Draws the selected companion's affinity level, the powers beside it, the milestone rewards and
 * the price of one more level. Redraw reads everything from ZirerAffinity and the player data, so
 * the page holds no state of its own. LevelUp, driven by the hold button, and Claim change that
 * data and then redraw the whole popup, which in turn calls Redraw here.
 */
using Engine;
using Game.Battle;

namespace Game.Screens;

/// <summary>Raises a companion's affinity while the button is held, and pays its three rewards.</summary>
public sealed class ZirerAffinityPage : ZirerPage
{
    [Wired]
    private Label heading = null!,
        level = null!;

    [Wired]
    private Slider progress = null!;

    [Wired]
    private StatRow attackPower = null!,
        skillPower = null!;

    [Wired("milestone")]
    private ZirerRewardTile[] milestones = null!;

    [Wired]
    private Label[] goal = null!;

    [Wired]
    private PushButton raiseButton = null!;

    [Wired("raiseButton")]
    private HoldRepeatButton hold = null!;

    [Wired]
    private Price price = null!;

    /// <summary>
    /// The popup hides the tab of a page that is not offered, and leaves that page if it was open.
    /// </summary>
    public override bool IsOffered => ZirerDatabase.IsSSS(Number);

    public override void OnWake()
    {
        base.OnWake();
        hold.Action = LevelUp;
        // The price and the look of the raise button can change with the stones held, so a change
        // in them redraws the page.
        Follow(MoneyVisualType.SpiritStone);
    }

    public override void Redraw()
    {
        var affinity = Data.GetZirerAffinityLv(Number);
        heading.Text = Title("ZirerAffinity");
        level.Text = LevelText.Of(affinity, ZirerAffinity.MaxLevel);
        // The cast comes before the division to keep the fraction: level 3 of 10 would give 0.3,
        // not 0.
        progress.Value = (float)affinity / ZirerAffinity.MaxLevel;
        attackPower.Show(NumberText.Percent(ZirerPowers.InPercent(ZirerPowers.GetZirerNormalAtkPower(Number))));
        // A missing skill and a shown power of zero or less both end in the dash.
        skillPower.Show(
            ZirerActiveSkillDB.Of(Number)?.ShownPower is > 0 and var power
                ? NumberText.Percent(ZirerSkillTexts.Percent(Number, power))
                : "-"
        );
        // The index of a milestone also picks its label and tile, so both arrays need an element
        // for each milestone, in the same order.
        foreach (var (index, reward) in ZirerAffinity.Milestones.Index())
        {
            goal[index].Text = LevelText.Of(reward.Level);
            milestones[index]
                .Show(
                    new Reward(MoneyVisualType.Diamond, reward.Diamonds),
                    ZirerAffinity.CanClaim(Number, index),
                    Data.IsReceivedAffinityReward(Number, index)
                );
        }
        raiseButton.LooksOff = ZirerAffinity.WhyNot(Number) != null;
        if (ZirerAffinity.IsAtMax(Number))
            price.Show(null, Texts.Get("QuantityMax"));
        else
            price.Show(ZirerAffinity.CostOf(Number));
    }

    /// <summary>
    /// Takes an index into ZirerAffinity.Milestones. Only a result of exactly one reward counts as
    /// paid; otherwise the toast names the level that this milestone needs.
    /// </summary>
    public void Claim(int milestone)
    {
        if (ZirerAffinity.Claim(Number, milestone) is [var given])
            Rewards.Show(given);
        else
            BaseSimpleToastManager.Instance.SetToast("ZirerAffinityGoal", ZirerAffinity.Milestones[milestone].Level);
        Popup.Redraw();
    }

    private void LevelUp()
    {
        if (Refuses(ZirerAffinity.WhyNot(Number)))
        {
            // Ends the hold on a refusal, or each repeat would show the same message again.
            hold.StopHold();
            return;
        }
        ZirerAffinity.LevelUp(Number);
        SoundManager.PlayInterface("SFX/Touch_to_stat_up");
        Popup.Redraw();
    }
}
