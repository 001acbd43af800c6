namespace Game;

/// <summary>
/// The saved ring of the last mails paid. The server restores every claimed mail that it has never seen here, so a
/// number may be overwritten only after a cloud save has carried it.
/// </summary>
internal sealed class PaidMails
{
    private const int Size = DB_PlayerGameData.GotMailRingSize;

    private int unsaved;
    private bool isSavedOnce;

    public static DB_PrefLong[] Ring => DB_PlayerGameData.Ins.GotMailNoRing;

    public static bool Contains(long mailNo) => Array.Exists(Ring, slot => slot.Value == mailNo);

    public bool HasRoomFor(int claims) => unsaved + claims <= Size;

    public void Record(long mailNo)
    {
        var next = DB_PlayerGameData.Ins.gotMailCnt;
        var slot = Math.Clamp(next.Value, 0, Size - 1);
        Ring[slot].Value = mailNo;
        next.Value = (slot + 1) % Size;
        unsaved++;
        QVServerAction.Ins.SendWithNextSave(new SaveAttachment([], _ => unsaved--));
    }

    /// <summary>The last run may have ended before its claims were saved.</summary>
    public async Task<bool> SaveEarlierRuns(CancellationToken ct) => isSavedOnce || await Save(ct);

    public async Task<bool> Save(CancellationToken ct)
    {
        var isSaved = await QVServerAction.Ins.SaveToServer(QVGameSetting.CLOUD_SAVE_MAIL_GET_REWARD, ct);
        isSavedOnce |= isSaved;
        return isSaved;
    }
}
