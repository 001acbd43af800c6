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
        var reward = mail.Entry!.DisplayReward(mail.Value);
        slot.Object.SetActive(reward != null);
        noticeIcon.SetActive(reward == null);
        if (reward != null)
            slot.Show(reward.Value);
        description.Text = mail.Description;
        expiry.SetActive(mail.Expiration != null);
        expiryTime.Text = Texts.Format("MailUntil", $"{mail.Expiration?.ToLocalTime():yyyy-MM-dd  HH:mm}");
        claim.Words.Term = reward == null ? "Done" : "Claim";
        claim.IsOff = mail.IsLocked;
    }

    public void Claim() => MailController.Instance.RequestReceive(mail);
}
