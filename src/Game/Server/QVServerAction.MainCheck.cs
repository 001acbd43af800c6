using Engine;
using Protocol;

namespace Game;

// The regular check: the server's time, settings and periods, and whatever features hear from it.
public sealed partial class QVServerAction
{
    private long lastMail;

    /// <summary>Whether a newer version of the game is out, which nobody has to take.</summary>
    public bool HasUpdate
    {
        get;
        private set
        {
            if (field == value)
                return;
            field = value;
            GlobalEventModule.EmitEvent(DataChanged.OnGameUpdateChanged);
        }
    }

    public void game_main_check_all_doing(int CALLER_TYPE)
    {
        DB_Pref.FlushPrefs();
        if (!bLogined)
            return;
        secondsSinceMainCheck = 0;
        Run(async ct =>
        {
            var answer = await Ask(
                "game_main_check_all",
                "",
                new()
                {
                    ["lastMailNo"] = Text(lastMail),
                    ["rts"] = Text((long)Time.RealNow),
                    ["lastEpoTime"] = Text(DB_PlayerGameData.Ins.lastMainCheckTime.Value),
                },
                ct,
                isBackground: true
            );
            if (answer.Outcome != Outcome.Done)
                return;
            Apply(answer);
            SaveWhenDue(CALLER_TYPE);
        });
    }

    private void Apply(ServerAnswer answer)
    {
        var data = DB_PlayerGameData.Ins;
        QVTime.Ins.ResetTimeFrom(answer.Long("epoTime")); // first, as the others ask what has expired
        ApplySettings(answer, always: false);
        Guard.Run(PeriodicRefresh.UpdateDailyWeeklyMonthlyRefresh, answer.Fields, this);
        ServerListener.Tell(listener => listener.Checked(answer));
        // The server's gap includes play during an outage, and two checks that overlap both report it.
        var uncounted = Math.Min(answer.Int("npt"), answer.Long("epoTime") - data.lastMainCheckTime.Value);
        if (uncounted - data.playSecSinceMainCheck.Value is > 0 and var away)
            ServerListener.Tell(listener => listener.WasAway(away));
        data.lastMainCheckTime.Value = answer.Long("epoTime");
        data.playSecSinceMainCheck.Value = 0;
        lastMail = answer.Rows.Select(mail => mail["n"].Number<long>()).DefaultIfEmpty(lastMail).Max();
        if (answer.Int("msr") is > 0 and var rank)
            iRankingOrderMy_Stage = rank;
        HasUpdate = answer.Int("nup") is 1 or 99;
        if (answer.Text("qv_action") == "force_logout")
            ForceLogoutByServerPush(answer.Text("reason"));
    }

    // The server has just answered, so a failed save is retried at once.
    private void SaveWhenDue(int caller)
    {
        var settings = QVGameSetting.Ins;
        if (
            hasUnsaved
            || (caller == QVGameSetting.GMCK_DO_TOUCH && secondsSinceCloudSave >= settings.i_delay_cloud_save)
            || (
                caller == QVGameSetting.GMCK_NON_TOUCH && secondsSinceCloudSave >= settings.i_delay_cloud_save_non_touch
            )
        )
            account_cloud_save_doing(caller, true);
    }
}
