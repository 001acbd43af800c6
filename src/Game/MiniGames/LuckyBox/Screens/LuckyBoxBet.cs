/*
 * Lets the player set a stake on a slider that is bounded by the chips owned and the highest
 * stake. Show resets the panel, and afterwards changes of chips, quests, day and week refresh it
 * through the handlers added in OnWake. While frozen, the slider ignores changes of chips, so the
 * stake stays readable after its chips are taken.
 */
using Engine;

namespace Game.Screens;

/// <summary>Where the stake is chosen, and quests and shop are opened.</summary>
public sealed class LuckyBoxBet : Component
{
    private const int UsualStake = 100;

    [Wired]
    private Slider stakeSlider = null!;

    [Wired]
    private Label stakeText = null!,
        advice = null!;

    [Wired]
    private Countdown weekLeft = null!;

    [Wired]
    private PushButton questsButton = null!;

    public int Stake => (int)stakeSlider.Value;

    /// <summary>Keeps the choice as it is while its chips are taken and may yet come back.</summary>
    public bool IsFrozen
    {
        get => !stakeSlider.Interactable;
        set => stakeSlider.Interactable = !value;
    }

    public override void OnWake()
    {
        base.OnWake();
        stakeSlider.Changed.Add(_ => ShowStake(), this);
        Items.Watch(LuckyBox.Chips, FollowChips, this);
        GlobalEventModule.AddEvent(LuckyBoxEvent.QuestsChanged, ShowBadge, this);
        GlobalEventModule.AddEvent(Every.Day, ShowBadge, this);
        GlobalEventModule.AddEvent(Every.Week, ShowWeek, this);
    }

    public void Show()
    {
        Object.SetActive(true);
        IsFrozen = false;
        advice.Term = "LuckyBoxGaugeBarInfo_1";
        ShowWeek();
        Offer(UsualStake);
        ShowBadge();
    }

    /// <summary>Whether something is staked; says so if not.</summary>
    public bool CheckStake()
    {
        if (Stake > 0)
            return true;
        advice.Term = "LuckyBoxGaugeBarInfo_2";
        advice.Object.Pop(1.15f);
        return false;
    }

    private void FollowChips()
    {
        // A maximum of 0 means there was nothing to choose from, so the usual stake is offered
        // instead of 0. Going from no chips to 50 thus stakes 50.
        if (!IsFrozen)
            Offer(stakeSlider.Max > 0 ? Stake : UsualStake);
    }

    private void Offer(int stake)
    {
        // The maximum is set before the value, so that the value falls within the new range. It is
        // set quietly, so ShowStake is called by hand.
        stakeSlider.Max = LuckyBox.MostToStake;
        stakeSlider.SetQuietly(Math.Min(stake, LuckyBox.MostToStake));
        ShowStake();
    }

    private void ShowStake()
    {
        stakeText.Number("{0:,}", Stake);
        // A stake of 0 leaves the advice alone, so the warning from CheckStake stays until
        // something is staked.
        if (Stake > 0)
            advice.Term = "LuckyBoxGaugeBarInfo_1";
    }

    private void ShowWeek() => weekLeft.Show(() => QVTime.Ins.restWeek1_ServerSec);

    private void ShowBadge()
    {
        // Events may come while the panel is hidden; Show activates it first and then catches up.
        if (Object.Active)
            questsButton.HasBadge = LuckyBoxQuests.HasClaimable;
    }
}
