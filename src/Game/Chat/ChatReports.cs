using Engine;
using Protocol;

namespace Game;

/// <summary>Reports of other players' messages: a few each day, with a pause between two.</summary>
public static class ChatReports
{
    private const string DateKey = "CHAT_REPORT_DATE";
    private const string LastTimeKey = "CHAT_LAST_REPORT_TIME";

    private static long Now => Time.Wall.ToUnixTimeSeconds();

    /// <summary>A report counts when it is sent, whatever the server answers. A game master's never do.</summary>
    public static void ReportUser(ChatPacket message)
    {
        if (message.UserNum < 1 || !QVServerAction.CheckOnline())
            return;
        if (QVServerAction.Ins.IsGameMaster || TryCount())
            QVServerAction.Ins.chat_report_doing(message.UserNum, message.NickName, message.Message);
    }

    private static bool TryCount()
    {
        var (settings, date) = (QVGameSetting.Ins, DeviceDay.Today);
        var today = date.Year * 10000 + date.Month * 100 + date.Day;
        var reports = DB_PlayerGameData.Ins.chatReportCount;
        var count = DB_Pref.GetPref(DateKey, 0) == today ? reports.Value : 0;
        var last = long.TryParse(SaveFile.Values.Get(LastTimeKey, "0"), out var time) ? time : 0;
        var secondsLeft = last + settings.i_chat_report_cooltime - Now;
        if (count >= settings.i_chat_report_day_limit)
        {
            BaseSimpleToastManager.Instance.SetToast("ChatReportDay", settings.i_chat_report_day_limit);
            return false;
        }
        if (secondsLeft >= 1 && secondsLeft <= settings.i_chat_report_cooltime) // more comes from a clock that was ahead
        {
            BaseSimpleToastManager.Instance.SetToast("ChatReportTime", int.CreateSaturating((secondsLeft + 59) / 60));
            return false;
        }
        DB_Pref.SetPref(DateKey, today);
        reports.Value = count + 1;
        SaveFile.Values.Set(LastTimeKey, $"{Now}");
        return true;
    }
}
