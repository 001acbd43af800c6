/*
 * Each field is one saved value, or an array of them, under the key given to its constructor; a
 * second number there is what is read while nothing is saved. The class finds its cells by
 * reflection, which sees only public instance fields, and CellsOfTable lists those of a table in
 * order of declaration. Keys of int cells must differ throughout the class, because IntCell builds
 * a dictionary of them and a duplicate makes it throw.
 */
namespace Game;

// The player's identity, play time and consents. The gender is -1 until chosen.
public sealed partial class DB_PlayerGameData
{
    public readonly DB_PrefString nickname = new("nickname");
    [CloudSaveTable(1)] public readonly DB_PrefInt playerGender = new("pGender", -1);
    [CloudSaveTable(1)] public readonly DB_PrefInt equippedProfileCharKey = new("profileCha");
    [CloudSaveTable(1)] public readonly DB_PrefInt equippedProfileFrameKey = new("profileFrm");
    [CloudSaveTable(1)] public readonly DB_PrefLong[] profileFrameOwnBits = Longs("pfOwnBit", ProfileFrameLongCount);
    public readonly DB_PrefInt clientVer = new("clientVer", 11111);
    [CloudSaveTable(1)] public readonly DB_PrefInt tPlayDay = new("tPlayDay");
    [CloudSaveTable(1)] public readonly DB_PrefInt tPlaySec = new("tPlaySec", 1);
    public readonly DB_PrefLong lastMainCheckTime = new("lastCheckTime");
    public readonly DB_PrefInt playSecSinceMainCheck = new("playSecUnchecked");
    [CloudSaveTable(1)] public readonly DB_PrefLong tStartDay = new("tStartDay");
    [CloudSaveTable(1)] public readonly DB_PrefInt adViewAcc = new("advAcc");

    // consents
    [CloudSaveTable(1)] public readonly DB_PrefInt ATT = new("ATT");
    /// <summary>
    /// SyncOnAlarmWithOSPermission keeps this at 1 or 0 to match the permission; a 1 found on a
    /// device that has not asked yet grants it there.
    /// </summary>
    [CloudSaveTable(1)] public readonly DB_PrefInt onAlarm = new("onAlarm");
    /// <summary>
    /// While this is not 1, reminders that fall due from 21:00 to 7:59 local time are dropped, not
    /// put off.
    /// </summary>
    [CloudSaveTable(1)] public readonly DB_PrefInt onAlarmN = new("onAlarmN");
    /// <summary>
    /// 0 means no agreement is recorded yet; the first one fills this and the two cells below, and
    /// later ones leave them.
    /// </summary>
    [CloudSaveTable(1)] public readonly DB_PrefInt alarmAgreeSrc = new("alAgrSrc");
    [CloudSaveTable(1)] public readonly DB_PrefInt alarmAgreeSec = new("alAgrSec");
    [CloudSaveTable(1)] public readonly DB_PrefInt alarmAgreeDetail = new("alAgrDtl");

    // whose chat messages are hidden: -1 = not saved yet
    [CloudSaveTable(1)] public readonly DB_PrefInt[] blockedUsers = Ints("chatBlk", 30, other: -1);

    // what this device has yet to settle with the server, or has settled
    public readonly DB_PrefString grantedGemOrders = new("gaRing");
    public readonly DB_PrefString pendingGuildAction = new("gdPending");
    public readonly DB_PrefInt guildActionNumber = new("gdSeq");
    public readonly DB_PrefInt hasWideNumbers = new("prefTypeMigV1");
    /// <summary>
    /// The daily reset works without a cloud table, since ResetCells goes by the Resets mark alone.
    /// </summary>
    [Resets(Every.Day)] public readonly DB_PrefInt chatReportCount = new("CHAT_REPORT_BAD");

    // switches of this device
    public readonly DB_PrefInt onAutoTry = new("onAutoTry");
    public readonly DB_PrefInt onAutoGacha = new("onAutoGacha");
    public readonly DB_PrefInt onAutoGachaEquip = new("onAutoGachaEquip");
    public readonly DB_PrefInt onAutoGachaSkill = new("onAutoGachaSkill");
    public readonly DB_PrefInt onAutoGachaZirer = new("onAutoGachaZirer");
    public readonly DB_PrefInt onSkipGacha = new("onSkipGacha");
    public readonly DB_PrefInt onSkipGachaEquip = new("onSkipGachaEquip");
    public readonly DB_PrefInt onSkipGachaSkill = new("onSkipGachaSkill");
    public readonly DB_PrefInt onSkipGachaZirer = new("onSkipGachaZirer");
}
