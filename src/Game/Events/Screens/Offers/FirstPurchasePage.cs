/*
 * Shows one row for each day of FirstPurchase.Days, marked by two counts: days below Opened are
 * open, days below Claimed are claimed. Refresh redraws it all on enabling, after a claim and when
 * firstCashReward reports a change. The wired arrays are read by day index, so each needs an entry
 * for every day.
 */
using Engine;

namespace Game.Screens;

/// <summary>The days of rewards that follow a player's first golden jewels.</summary>
public sealed class FirstPurchasePage : Component
{
    [Wired]
    private RewardRow[] rewards = null!;

    [Wired]
    private Label[] day = null!;

    [Wired]
    private SceneObject[] openMark = null!,
        claimedMark = null!;

    [Wired]
    private SceneObject claimButton = null!,
        purchaseButton = null!,
        tomorrow = null!;

    public override void OnWake()
    {
        base.OnWake();
        DB_PlayerGameData.Ins.firstCashReward.reporter.Add(_ => Refresh(), this);
    }

    public override void OnEnable()
    {
        base.OnEnable();
        Refresh();
    }

    public void Claim()
    {
        Rewards.Show(FirstPurchase.Claim());
        Refresh();
    }

    private void Refresh()
    {
        foreach (var (i, each) in FirstPurchase.Days.Index())
        {
            day[i].Text = Texts.Format("AttendanceDay", i + 1);
            rewards[i].Show(each.Rewards);
            openMark[i].SetActive(i < FirstPurchase.Opened);
            claimedMark[i].SetActive(i < FirstPurchase.Claimed);
        }
        claimButton.SetActive(FirstPurchase.CanClaim);
        purchaseButton.SetActive(FirstPurchase.Opened == 0);
        // Needs an opened day with nothing to claim now; with Opened at 0 the purchase button
        // shows instead.
        tomorrow.SetActive(FirstPurchase.Opened > 0 && !FirstPurchase.CanClaim);
    }
}
