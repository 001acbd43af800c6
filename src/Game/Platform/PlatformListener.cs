/*
 * Forwards server events to the notification, consent and login-reporting code and holds no state
 * itself. A new day lets Process_RewardToast ask again, and each checked answer may mark the
 * reminder list stale, as often as RefreshWhenDue allows.
 */
namespace Game;

internal sealed class PlatformListener : ServerListener
{
    public override void Reached() => QVAlarm.Ins.Process_GameStart();

    public override void LoggedIn(ServerAnswer answer, bool isNewAccount)
    {
        var server = QVServerAction.Ins;
        Consent.ForgetOthers(server.UID_GS);
        Consent.ApplyPendingAlarmAgreement();
        QVAnalytics.Ins.ReportLogin(server.UID_GS, server.LoginType, isNewAccount);
        AttributionEvents.ReportLogin(server.UID_GS, server.LoginType, isNewAccount);
    }

    public override void DayBegan(bool isFirst) => QVAlarm.ResetRewardAskDailyLimit();

    public override void Checked(ServerAnswer answer) => QVMobileNotification.Ins.RefreshWhenDue();
}
