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

    /// <summary>The switch of the options. Turning it off asks first.</summary>
    public void Choose(bool on)
    {
        if (on == SyncOnAlarmWithOSPermission())
            return;
        if (!on)
        {
            UI_PopUp.MakePopUp_OK_CANCEL(
                Texts.Get("ALARM"),
                Texts.Get("ALARM_TURN_OFF_CONFIRM"),
                () => Apply(Permission.Denied)
            );
            return;
        }
        detail = 0;
        Record("alarm_ask_setting_toggle", AgreeSource.Setting);
        Apply(Permission.Allowed);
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

    private void AskPermission() =>
        UI_PopUp.MakePopUp_OK_CANCEL(
            Texts.Get("AppName"),
            Texts.Get("NotificationPermissionQuestion"),
            () => Apply(Permission.Allowed),
            () => Apply(Permission.Denied)
        );

    private void Apply(Permission answer)
    {
        NotificationPermission.State = answer;
        SyncOnAlarmWithOSPermission();
        Changed.Raise();
        QVAnalytics.Ins.LogEvent(answer == Permission.Allowed ? "alarm_agree" : "alarm_disagree");
    }
}
