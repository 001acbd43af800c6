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
            var hasAnswered = answer.Outcome == Outcome.Done;
            if (hasAnswered)
                Apply(answer);
            // A failed save is repeated once the server answers. One that is due is tried in any case, since only what a save
            // was tried for is asked about before another device's progress replaces it.
            if ((hasAnswered && hasUnsaved) || IsSaveDue(CALLER_TYPE))
                account_cloud_save_doing(CALLER_TYPE, true);
        });
    }

    private void Apply(ServerAnswer answer)
    {
        var data = DB_PlayerGameData.Ins;
        QVTime.Ins.ResetTimeFrom(answer.Long("epoTime")); // first, as the others ask what has expired
        ApplySettings(answer, always: false);
        Guard.Run(PeriodicRefresh.UpdateDailyWeeklyMonthlyRefresh, answer.Fields, this);
        ServerListener.Tell(listener => listener.Checked(answer));
        data.lastMainCheckTime.Value = answer.Long("epoTime");
        data.playSecSinceMainCheck.Value = 0;
        lastMail = answer.Rows.Select(mail => mail["n"].Number<long>()).DefaultIfEmpty(lastMail).Max();
        if (answer.Int("msr") is > 0 and var rank)
            iRankingOrderMy_Stage = rank;
        HasUpdate = answer.Int("nup") is 1 or 99;
        if (answer.Text("qv_action") == "force_logout")
            ForceLogoutByServerPush(answer.Text("reason"));
    }

    private bool IsSaveDue(int caller) =>
        caller switch
        {
            QVGameSetting.GMCK_DO_TOUCH => secondsSinceCloudSave >= QVGameSetting.Ins.i_delay_cloud_save,
            QVGameSetting.GMCK_NON_TOUCH => secondsSinceCloudSave >= QVGameSetting.Ins.i_delay_cloud_save_non_touch,
            _ => false,
        };
}
