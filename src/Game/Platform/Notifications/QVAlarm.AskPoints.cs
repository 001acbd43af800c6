/*
 * Each Process_ method stands for one moment of play and decides whether to ask for notifications
 * there. It reads its digit of s_alarm_agree_popup_process through Digit or MayAsk, then Ask
 * records the source and opens the question. Record comes first because the answer arrives later
 * in Apply, whose sync stores the source with a first agreement. The tab stages and the daily mark
 * are kept in Prefs, while isAskedOnThisEventPageVisit lasts only for one visit to the event page.
 */
using Engine;

namespace Game;

// The moments at which the game asks. The server switches each with one character of a setting.
public sealed partial class QVAlarm
{
    private const int EventTabQuest = 61;
    private const int TabStages = 2;
    private const string TabStageKey = "ALARM_EVENT_TAB_ASK_STAGE";
    private const string TabClicksKey = "ALARM_EVENT_TAB_CLICK_COUNT";
    private const string AskedTodayKey = "ALARM_REWARD_ASK_SHOWN_TODAY";

    /// <summary>
    /// Set by a tab question or an event reward question, so that closing the page does not ask
    /// again on the same visit.
    /// </summary>
    private bool isAskedOnThisEventPageVisit;

    /// <summary>Positions in the setting. Those of the two tab stages hold a number of clicks.</summary>
    private enum AskPoint
    {
        GameStart,
        TermsAgree,
        EventTabFirst,
        EventTabSecond,
        QuestTabClose,
        EventReward,
        MonthlyAttendance,
    }

    public static void ResetRewardAskDailyLimit()
    {
        Prefs.Delete(AskedTodayKey);
        Prefs.Save();
    }

    public void Process_GameStart()
    {
        if (!MayAsk(AskPoint.GameStart))
            return;
        Ask("alarm_popup_game_start", AgreeSource.GameStart);
    }

    /// <summary>Where the server wants no second question, the ticked box is the permission.</summary>
    public void Process_TermsAgree(bool isNoticeTicked)
    {
        if (!isNoticeTicked)
            return;
        if (!MayAsk(AskPoint.TermsAgree))
        {
            // Set directly and not through Apply, so Changed is not raised here; onAlarm follows
            // at the next SyncOnAlarmWithOSPermission.
            NotificationPermission.State = Permission.Allowed;
            return;
        }
        Ask("alarm_popup_terms_agree", AgreeSource.Terms);
    }

    public void Process_EventTabClick()
    {
        if (IsNotificationPermissionAgreed)
            return;
        var stage = Prefs.Get(TabStageKey, 0);
        // A stage whose digit is 0 is passed over and saved as finished, so switching it on later
        // does not bring it back for this player.
        while (stage < TabStages && Digit(AskPoint.EventTabFirst + stage) == 0)
            FinishTabStage(++stage);
        if (stage >= TabStages)
            return;
        var clicks = Prefs.Get(TabClicksKey, 0) + 1;
        Prefs.Set(TabClicksKey, clicks);
        // With digits 3 and 5, the third click asks and resets the count; if the player refuses,
        // the fifth click after that asks again, and then no stage is left.
        if (clicks < Digit(AskPoint.EventTabFirst + stage))
            return;
        FinishTabStage(++stage);
        isAskedOnThisEventPageVisit = true;
        Ask($"alarm_ask_event_tab_{stage}", AgreeSource.EventTab);
    }

    public void Process_EventPageClose()
    {
        var wasAsked = isAskedOnThisEventPageVisit;
        isAskedOnThisEventPageVisit = false;
        if (!wasAsked && Data.nowQuestNum.Value == EventTabQuest && MayAsk(AskPoint.QuestTabClose))
            Ask("alarm_ask_quest_event_tab", AgreeSource.QuestTabClose);
    }

    public void Process_RewardToast()
    {
        if (!PopupManager.IsAnyOpen || Prefs.Get(AskedTodayKey, 0) == 1)
            return;
        switch (PopupManager.Instance.Top)
        {
            case GameScenePopupIndex.EventPopup when MayAsk(AskPoint.EventReward):
                isAskedOnThisEventPageVisit = true;
                Ask("alarm_ask_event_any_reward", AgreeSource.EventReward);
                break;
            case GameScenePopupIndex.Attendance28DPopup when MayAsk(AskPoint.MonthlyAttendance):
                Ask("alarm_ask_monthly_attend", AgreeSource.MonthlyAttendance);
                break;
            default:
                // Leaves the daily mark unset, so a later toast on the same day can still ask.
                return;
        }
        Prefs.Set(AskedTodayKey, 1);
        Prefs.Save();
    }

    /// <summary>A click on "Remind me" is the answer already, so nothing more is asked.</summary>
    /// <param name="benefitDetail">Which button it was; stored with a first agreement.</param>
    public void OnClickBenefitNoticeButton(int benefitDetail)
    {
        detail = benefitDetail;
        Record("alarm_ask_benefit_button", AgreeSource.BenefitButton);
        Apply(Permission.Allowed);
    }

    private static int Digit(AskPoint point)
    {
        // A setting too short for this point yields the null character, which is no digit and so
        // counts as 0.
        var character = QVGameSetting.Ins.s_alarm_agree_popup_process.ElementAtOrDefault((int)point);
        return char.IsAsciiDigit(character) ? character - '0' : 0;
    }

    private static void FinishTabStage(int stage)
    {
        Prefs.Set(TabStageKey, stage);
        Prefs.Set(TabClicksKey, 0);
    }

    /// <summary>
    /// Only 1 switches a point on; any other digit counts as off here.
    /// </summary>
    private bool MayAsk(AskPoint point) => Digit(point) == 1 && !IsNotificationPermissionAgreed;

    private void Ask(string analyticsEvent, AgreeSource from)
    {
        Record(analyticsEvent, from);
        AskPermission();
    }

    private void Record(string analyticsEvent, AgreeSource from)
    {
        QVAnalytics.Ins.LogEvent(analyticsEvent);
        source = from;
    }
}

internal sealed class RewardToastAsk : Starter
{
    public override void Begin(SceneObject life) =>
        GlobalEventModule.AddEvent(ItemToastEvent.Opened, QVAlarm.Ins.Process_RewardToast, life);
}
