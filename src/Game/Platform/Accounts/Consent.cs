using Engine;

namespace Game;

/// <summary>What a new player agrees to. Night notifications are never on without notifications.</summary>
public readonly record struct Consent(bool Terms, bool Privacy, bool Push, bool NightPush)
{
    private const string AgreedKey = "AgreePrivacyPolicy";
    private const string PendingPushKey = "PENDING_ALARM_AGREE";
    private const string PendingNightPushKey = "PENDING_ALARM_NIGHT_AGREE";
    private const string PlayerKey = "CONSENT_PLAYER";

    public bool HasRequired => Terms && Privacy;
    public bool HasAll => this == All(true);

    public static Consent All(bool on) => new(on, on, on, on);

    public Consent WithPush(bool on) => this with { Push = on, NightPush = NightPush && on };

    public Consent WithNightPush(bool on) => this with { Push = Push || on, NightPush = on };

    /// <summary>The login may replace the player's cells, so the answers also wait on the device.</summary>
    public void Store()
    {
        var data = DB_PlayerGameData.Ins;
        data.onAlarm.Value = Push ? 1 : 0;
        data.onAlarmN.Value = NightPush ? 1 : 0;
        Prefs.Set(AgreedKey, 1);
        Prefs.Set(PendingPushKey, data.onAlarm.Value);
        Prefs.Set(PendingNightPushKey, data.onAlarmN.Value);
        Prefs.Save();
    }

    /// <summary>After a login: what another player has allowed on this device, this one has not.</summary>
    public static void ForgetOthers(string player)
    {
        if (Prefs.Get(PlayerKey, player) != player)
        {
            NotificationPermission.State = Permission.NotAsked;
            new CurrentGDPR(IsGDPR: false, Purposes: "", Vendors: "").Store();
        }
        Prefs.Set(PlayerKey, player);
    }

    /// <summary>After a login: moves the waiting answers into the account's cells.</summary>
    public static void ApplyPendingAlarmAgreement()
    {
        if (!Prefs.Has(PendingPushKey))
            return;
        var data = DB_PlayerGameData.Ins;
        data.onAlarm.Value = Prefs.Get(PendingPushKey, 0);
        data.onAlarmN.Value = Prefs.Get(PendingNightPushKey, 0);
        if (data.onAlarm.Value == 1 && data.alarmAgreeSrc.Value == 0)
        {
            data.alarmAgreeSrc.Value = (int)AgreeSource.Terms;
            data.alarmAgreeSec.Value = data.tPlaySec.Value;
        }
        Prefs.Delete(PendingPushKey);
        Prefs.Delete(PendingNightPushKey);
        Prefs.Save();
    }
}
