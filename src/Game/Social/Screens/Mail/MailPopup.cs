/*
 * Lists the mails of the mail controller, which holds them and does the claiming and the recovery.
 * Refresh rebuilds the rows when the controller reports a change, on showing and on return to the
 * popup. A timer that runs while the popup is active removes expired mails and keeps the recovery
 * countdown up to date.
 */
using Engine;

namespace Game.Screens;

/// <summary>The mailbox: a row for each mail, a claim of all, and the recovery of lost mails.</summary>
public sealed class MailPopup : PopupObjectParent
{
    private const float TickSeconds = 0.2f;

    private readonly List<MailItem> rows = [];

    [Wired]
    private Scroll list = null!;

    [Wired]
    private Template row = null!;

    [Wired]
    private SceneObject emptyNote = null!;

    [Wired]
    private PushButton claimAll = null!,
        recover = null!;

    /// <summary>
    /// The cooldown last written on the button; Tick compares with it, so that it rewrites the
    /// label only when the number has changed.
    /// </summary>
    private int shownCooldown;

    public override GameScenePopupIndex PopupId => GameScenePopupIndex.MailPopup;
    public override PopupOpenMode OpenMode => PopupOpenMode.Overlay;

    private static MailController Mailbox => MailController.Instance;

    public override void OnInitialize() => Mailbox.OnMailListChanged.Add(Refresh, this);

    public override void OnShow()
    {
        Mailbox.RemoveExpiredMails();
        Refresh();
        recover.Object.SetActive(QVGameSetting.Ins.i_mail_recovery_onoff == 1);
        ShowCooldown();
    }

    public override void OnRevealed() => Refresh();

    public override void OnEnable()
    {
        base.OnEnable();
        // Five times a second in real time. The loop ends when the popup goes inactive, so each
        // enabling has to start it anew.
        Run(ct => Frames.Every(Clock.Real, TickSeconds, Tick, ct), Until.Inactive);
    }

    public void ClaimAll() => Mailbox.RequestReceiveAllBulk();

    public void Recover()
    {
        Mailbox.TryRequestRecoverMails();
        ShowCooldown();
    }

    private void Tick()
    {
        Mailbox.RemoveExpiredMails();
        if (Mailbox.RecoveryCooldownRemaining != shownCooldown)
            ShowCooldown();
    }

    private void Refresh()
    {
        // The list can change while the popup is hidden; OnShow catches up with it.
        if (!Object.Active)
            return;
        // MailItem.Show needs an Entry, so mails without one get no row. They still count for the
        // empty note below.
        MailRuntimeData[] known = [.. Mailbox.Mails.Where(mail => mail.Entry != null)];
        row.ShowEach(known, rows, list.Content.Object, (item, mail) => item.Show(mail));
        emptyNote.SetActive(Mailbox.Mails.Count == 0);
        // Null lifts the refusal. Otherwise the reason tells a box with locked mails from one with
        // nothing to claim.
        claimAll.RefuseBecause(
            Mailbox.HasReceivableMail
                ? null
                : Texts.Get(known.Any(mail => mail.IsLocked) ? "MAIL_PROCESSING_BEFORE" : "MissionNothingToClaim")
        );
    }

    private void ShowCooldown()
    {
        shownCooldown = Mailbox.RecoveryCooldownRemaining;
        recover.IsOff = shownCooldown > 0;
        recover.Words.Text = shownCooldown > 0 ? $"{shownCooldown}" : Texts.Get("Replace");
    }
}
