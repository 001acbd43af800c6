using Engine;

namespace Game;

/// <summary>What led to the player's first agreement. The numbers are stored.</summary>
public enum AgreeSource
{
    None,
    GameStart,
    Terms,
    EventTab,
    QuestTabClose,
    EventReward,
    MonthlyAttendance,
    Setting,
    WithoutAsk,
    BenefitButton,
}

/// <summary>Asks the player to allow notifications, and keeps <c>onAlarm</c> equal to the permission.</summary>
public sealed partial class QVAlarm
{
    private AgreeSource source;
    private int detail;

    public static QVAlarm Ins => App.Current.Shared<QVAlarm>();

    public bool IsNotificationPermissionAgreed => NotificationPermission.State == Permission.Allowed;

    /// <summary>Raised when the player has given or taken the permission.</summary>
    public Signal Changed { get; } = new();

    private static DB_PlayerGameData Data => DB_PlayerGameData.Ins;

    /// <summary>The switch of the options. It only asks; the answer moves it.</summary>
    public void Choose(bool on)
    {
        if (on == SyncOnAlarmWithOSPermission())
            return;
        if (!on)
        {
            Confirm("ALARM_TURN_OFF_CONFIRM", Revoke);
            return;
        }
        QVAnalytics.Ins.LogEvent("alarm_ask_setting_toggle");
        (source, detail) = (AgreeSource.Setting, 0);
        AskPermission();
    }

    /// <summary>Returns whether notifications are allowed. The first agreement is recorded once.</summary>
    public bool SyncOnAlarmWithOSPermission()
    {
        // The player has agreed on another device, or here before a logout.
        if (NotificationPermission.State == Permission.NotAsked && Data.onAlarm.Value == 1)
            NotificationPermission.State = Permission.Allowed;
        var isAllowed = IsNotificationPermissionAgreed;
        if (isAllowed && Data.alarmAgreeSrc.Value == 0)
        {
            Data.alarmAgreeSrc.Value = (int)(source == AgreeSource.None ? AgreeSource.WithoutAsk : source);
            Data.alarmAgreeSec.Value = Data.tPlaySec.Value;
            Data.alarmAgreeDetail.Value = detail;
        }
        if (isAllowed != (Data.onAlarm.Value == 1))
            Data.onAlarm.Value = isAllowed ? 1 : 0;
        return isAllowed;
    }

    private static void Confirm(string question, Action yes) =>
        UI_PopUp.MakePopUp_OK_CANCEL(Texts.Get("ALARM"), Texts.Get(question), yes);

    private void RequestOSPermissionOrGotoAppSetting()
    {
        if (!NotificationPermission.WasRefusedRepeatedly)
        {
            AskPermission();
            return;
        }
        QVAnalytics.Ins.LogEvent("alarm_goto_app_setting");
        Confirm("ALARM_NEED_APP_SETTING", OpenAppNotificationSettings);
    }

    private void AskPermission() =>
        NotificationPermission.Ask(isAllowed =>
        {
            Apply();
            QVAnalytics.Ins.LogEvent(isAllowed ? "alarm_agree" : "alarm_disagree");
        });

    private static void OpenAppNotificationSettings()
    {
        QVAnalytics.Ins.LogEvent("alarm_open_app_setting");
        PopupManager.Instance.ShowPopup(Define.GameScenePopupIndex.OptionPopup);
    }

    private void Revoke()
    {
        NotificationPermission.State = Permission.Denied;
        Apply();
    }

    private void Apply()
    {
        SyncOnAlarmWithOSPermission();
        Changed.Raise();
    }
}
