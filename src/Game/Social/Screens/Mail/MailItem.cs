/*
 * Shows one mail as a row, with its reward or else a notice icon, and passes a claim on to the
 * mail controller. MailPopup calls Show whenever it refreshes, and Claim then acts on the mail
 * shown last.
 */
using Engine;

namespace Game.Screens;

/// <summary>A row of the mailbox.</summary>
public sealed class MailItem : Component
{
    [Wired]
    private ItemSlot slot = null!;

    [Wired]
    private SceneObject noticeIcon = null!;

    [Wired]
    private Label description = null!;

    [Wired]
    private SceneObject expiry = null!;

    [Wired]
    private Label expiryTime = null!;

    [Wired]
    private PushButton claim = null!;

    private MailRuntimeData mail = null!;

    public void Show(MailRuntimeData shown)
    {
        mail = shown;
        // Entry must not be null here; MailPopup leaves out mails without one.
        var reward = mail.Entry!.DisplayReward(mail.Value);
        slot.Object.SetActive(reward != null);
        noticeIcon.SetActive(reward == null);
        if (reward is { } shownReward)
        {
            slot.Show(shownReward);
            slot.Cell.Amount = CountOf(shownReward);
        }
        description.Text = mail.Description;
        expiry.SetActive(mail.Expiration != null);
        // Without an expiration the date part comes out empty; expiry is switched off in that
        // case.
        expiryTime.Text = Texts.Format("MailUntil", $"{mail.Expiration?.ToLocalTime():yyyy-MM-dd  HH:mm}");
        // A mail without a reward has nothing to claim, so its button says that it is done, but a
        // press takes the same path.
        claim.Words.Term = reward == null ? "Done" : "Claim";
        claim.IsOff = mail.IsLocked;
    }

    /// <summary>In full also for gold, as it is the sum that was sent.</summary>
    private static string CountOf(Reward reward) =>
        reward.Amount <= 0 ? ""
        : reward.Type is MoneyVisualType.CastleStone or MoneyVisualType.BeyondStone ? ItemTexts.Short(reward.Amount, 1)
        : ItemTexts.Full(reward.Amount);

    public void Claim()
    {
        Input.IgnoreSecondPress(); // the next mail moves into this one's place
        MailController.Instance.RequestReceive(mail);
    }
}
