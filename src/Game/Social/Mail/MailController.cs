/*
 * Keeps the list of waiting mails and turns claims into rewards. The server's lists come in
 * through ReceiveMails; a claim of one mail or of all passes the checks, then goes through Claim,
 * which locks its mails, saves, asks the server, and hands each receipt to ReceiveItem for
 * payment. PaidMails remembers the numbers already paid, so neither a stale list nor a repeated
 * receipt pays twice while the number is in its ring. Claims of single mails may overlap, but a
 * claim of all starts only when no other is on its way.
 */
using Engine;
using Protocol;

namespace Game;

/// <summary>The mailbox. The server lists the mails, and a mail is paid only after it has accepted the claim.</summary>
public sealed class MailController : Singleton<MailController>
{
    private const float RecoveryCooldownSeconds = 60;

    private readonly List<MailRuntimeData> mails = [];
    private readonly PaidMails paid = new();
    private bool hasSynced;
    private bool isReceivingAll;
    private int claimsInFlight;
    private double recoveryCooldownEnd;

    public IReadOnlyList<MailRuntimeData> Mails => mails;
    public bool HasReceivableMail => mails.Exists(mail => mail.IsReceivable);
    /// <summary>
    /// Rounds up, so 0.2 seconds left still counts as 1 and blocks another recovery.
    /// </summary>
    public int RecoveryCooldownRemaining => (int)Math.Ceiling(Math.Max(0, recoveryCooldownEnd - Time.RealNow));

    public Signal OnMailListChanged { get; } = new();

    /// <summary>Raised for new mail, but not for what was waiting when the game started.</summary>
    public Signal Arrived { get; } = new();

    /// <summary>Takes the server's list, which may be older than the last claim.</summary>
    public void ReceiveMails(IEnumerable<ListedMail> listed)
    {
        RemoveExpiredMails();
        var before = mails.Count;
        foreach (var mail in listed)
        {
            // A stale list can still hold a mail paid since, which the ring of paid numbers
            // filters out.
            if (Find(mail.Number) == null && !PaidMails.Contains(mail.Number))
                mails.Add(new MailRuntimeData(mail));
        }
        if (mails.Count > before)
        {
            Announce();
            if (hasSynced)
                Arrived.Raise();
        }
        hasSynced = true;
    }

    /// <summary>A mail whose claim is on its way stays.</summary>
    public void RemoveExpiredMails()
    {
        if (mails.RemoveAll(mail => mail.IsExpired && !mail.IsLocked) > 0)
            Announce();
    }

    public void RequestReceive(MailRuntimeData mail)
    {
        if (isReceivingAll || mail.IsLocked || !mails.Contains(mail) || !CanClaim(1))
            return;
        Claim(
            [mail],
            async ct =>
            {
                var receipts = await QVServerAction.Ins.mail_get_reward_doing(mail.MailNo, ct);
                // An empty answer brings no receipt to ReceiveItem, so the mail that the server no
                // longer has is removed here.
                if (receipts is [])
                    mails.Remove(mail);
                return receipts;
            }
        );
    }

    public void RequestReceiveAllBulk()
    {
        if (isReceivingAll || !HasReceivableMail || IsBusy() || !CanClaim(MailRules.MaxClaimed))
            return;
        isReceivingAll = true;
        var newest = mails.Max(mail => mail.MailNo);
        Claim(mails.FindAll(mail => mail.IsReceivable), ct => QVServerAction.Ins.mail_get_reward_all_doing(newest, ct));
    }

    /// <summary>Asks the server for the mails that it has handed out and this game has never received.</summary>
    public bool TryRequestRecoverMails()
    {
        // A claim under way is not in the ring yet, so recovery could mistake its mail for one
        // never received.
        if (RecoveryCooldownRemaining > 0 || IsBusy() || !QVServerAction.CheckOnline())
            return false;
        recoveryCooldownEnd = Time.RealNow + RecoveryCooldownSeconds;
        Run(ct => QVServerAction.Ins.mail_recovery_doing(PaidMails.Ring, ct));
        return true;
    }

    private bool IsBusy()
    {
        if (claimsInFlight > 0)
            Notices.Toast(Texts.Get("MAIL_PROCESSING_BEFORE"));
        return claimsInFlight > 0;
    }

    private bool CanClaim(int count)
    {
        if (!QVServerAction.CheckOnline())
            return false;
        // Claims under way will need slots too; without room, a number not yet saved could be
        // overwritten. The save started below frees slots for a later try.
        if (paid.HasRoomFor(claimsInFlight + count))
            return true;
        Notices.Toast(Texts.Get("MAIL_PROCESSING_BEFORE"));
        Run(paid.Save);
        return false;
    }

    private void Claim(List<MailRuntimeData> targets, Func<CancellationToken, Task<MailReceipt[]?>> ask) =>
        Run(async ct =>
        {
            claimsInFlight++;
            targets.ForEach(mail => mail.IsLocked = true);
            Announce();
            // Until one save has succeeded in this run, no claim is sent.
            var isSaved = await Notices.ShowWaiting(paid.SaveEarlierRuns(ct));
            if (!isSaved)
                Notices.Toast(Texts.Get("TransportError"));
            var receipts = isSaved ? await ask(ct) : null;
            claimsInFlight--;
            isReceivingAll = false;
            targets.ForEach(mail => mail.IsLocked = false);
            // Building the list here runs the payments, so the flush below writes their results.
            List<Reward> given = [.. (receipts ?? []).SelectMany(ReceiveItem)];
            DB_Pref.FlushPrefs();
            Announce();
            Rewards.ShowIn(GameScenePopupIndex.MailPopup, given);
            if (receipts != null)
                await paid.Save(ct);
        });

    // The receipt says all, so a mail that a claim of all took before it was listed here is paid too.
    private List<Reward> ReceiveItem(MailReceipt receipt)
    {
        // An unknown code leaves the mail listed and its number unrecorded.
        if (MailItemDatabase.Ins.GetOrNull(receipt.Type) is not { } entry)
            return [];
        var mail = Find(receipt.Number);
        mails.RemoveAll(listed => listed == mail);
        if (PaidMails.Contains(receipt.Number))
            return [];
        paid.Record(receipt.Number);
        // The receipt's value wins; 0 falls back to the listed mail's value, or to 0 if it was not
        // listed.
        return [.. entry.RewardsFor(receipt.Value != 0 ? receipt.Value : mail?.Value ?? 0).SelectMany(GrantReward)];
    }

    /// <summary>
    /// Golden jewels are only shown, as the new balance was taken with the answer. An amount of
    /// -500 deducts 500 and is shown only if that succeeds. Diamonds above the int range shrink to
    /// the room left: with 1,000 held, 3,000,000,000 becomes 2,147,482,647, which the second pass
    /// pays normally.
    /// </summary>
    private static List<Reward> GrantReward(Reward reward) =>
        reward switch
        {
            { Type: MoneyVisualType.GoldenJewel } => [reward],
            { Amount: < 0 } => GameManager.ForceDeductByMail(reward.Type, -reward.Amount) ? [reward] : [],
            { Type: MoneyVisualType.Diamond, Amount: > int.MaxValue } => GrantReward(
                reward with
                {
                    Amount = int.MaxValue - Math.Max(0, Items.Amount(reward.Type)),
                }
            ),
            _ => Rewards.Pay(reward, DiaGainSource.Mail),
        };

    private MailRuntimeData? Find(long mailNo) => mails.Find(mail => mail.MailNo == mailNo);

    private void Announce()
    {
        OnMailListChanged.Raise();
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.MailChange);
    }
}
