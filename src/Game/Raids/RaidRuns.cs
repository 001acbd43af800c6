using System.Text.Json.Nodes;
using Engine;

namespace Game;

/// <summary>What the server has to know of raids: each run, its result, and whose rank is paid.</summary>
public sealed class RaidRuns
{
    private Running starting;
    private Running askingRank;

    public static RaidRuns Ins => App.Current.Shared<RaidRuns>();

    private static QVServerAction Server => QVServerAction.Ins;

    /// <summary>
    /// False between the turn of the week and the main check that clears the old scores, and while the clock is behind.
    /// </summary>
    private static bool IsWeekCurrent => DB_PlayerGameData.Ins.reWeek1.Value == RaidCalendar.WeekOf(QVTime.Ins.Now);

    /// <summary>Asks for a run's number, or tells the player why the raid cannot be attacked now.</summary>
    /// <param name="enter">Runs with the answer, also with a failed one.</param>
    public void Start(RaidMode raid, Action<RaidRun> enter)
    {
        if (!CanAttack(raid))
            return;
        var run = new RaidRun(raid, raid.Boss, raid.Calendar.SeasonOf(QVTime.Ins.Now));
        if (!QVServerAction.IsOnline)
        {
            enter(run);
            return;
        }
        var fields = LineUp("emS", "skS", "po");
        fields["raidNo"] = $"{run.Boss}";
        starting = PopupManager.Instance.RunInPopup(async ct =>
        {
            var answer = await Notices.ShowWaiting(Server.Send(raid.StartAction, "stage", fields, ct));
            enter(run with { LogNo = answer.Outcome == Outcome.Done ? answer.Int($"{raid.FieldPrefix}LogNo") : 0 });
        });
    }

    /// <summary>Keeps the season's best score, and sends the run with the next save.</summary>
    public void Report(RaidRun run)
    {
        var (raid, score) = (run.Raid, run.Score.TotalDamage.ToFloat());
        if (score <= 0 || !QVServerAction.CheckOnline())
            return;
        // The saved week may lag behind; that matters only where a new season has begun.
        var savedSeason = DB_PlayerGameData.Ins.reWeek1.Value / raid.Calendar.WeeksPerSeason;
        if (run.Season != savedSeason || run.Season != raid.Calendar.SeasonOf(QVTime.Ins.Now))
        {
            Notices.Popup(raid.Name, Texts.Get("WorldRaidChanged"));
            return;
        }
        raid.Score.Value = Math.Max(raid.Score.Value, score);
        RedDotManager.Instance.ForceEvaluateAll(RedDotType.RaidChange);
        if (run.LogNo > 0)
        {
            var prefix = raid.FieldPrefix;
            var fields = LineUp($"{prefix}EmE", $"{prefix}SkE", $"{prefix}PoE");
            fields[$"{prefix}LogNo"] = $"{run.LogNo}";
            fields[$"{prefix}Dmg"] = $"{score:F4}";
            Server.SendWithNextSave(new SaveAttachment(fields, _ => Rankings.Instance.Reload(raid.Board)));
        }
        Server.account_cloud_save_doing(raid.SaveReason, true);
    }

    /// <summary>Asks for the last season's rank and pays its bracket, once.</summary>
    public void ReceiveRankReward(RaidMode raid, Action<List<Reward>> granted)
    {
        if (!raid.HasRankReward() || Notices.MustWait(askingRank.IsRunning) || !QVServerAction.CheckOnline())
            return;
        if (!IsWeekCurrent)
        {
            ShowSettling();
            return;
        }
        var board = raid.PrevBoard;
        askingRank = Server.Run(async ct =>
        {
            // The server ranks the saved score. Without it the claim would be used up for a lower rank, or none.
            Server.TellOfNextOutage();
            if (!await Notices.ShowWaiting(Server.SaveToServer(raid.SaveReason, ct)))
                return;
            var ranks = await Server.ranking_get_personal_doing(ct);
            if (ranks == null || board != raid.PrevBoard || !raid.HasRankReward())
                return;
            granted(raid.PayRank(ranks[board]));
            Server.account_cloud_save_doing(raid.SaveReason, true);
        });
    }

    /// <summary>Tells the player why not.</summary>
    public bool CanAttack(RaidMode raid)
    {
        if (Notices.MustWait(starting.IsRunning))
            return false;
        if (!raid.AdmitsGuests && Server.LoginType == LoginType.Guest)
            Notices.Popup(Texts.Get("PopupGuidance"), Texts.Get("GuestWorldRaidBlocked"));
        else if (raid.Calendar.IsSettling(QVTime.Ins.Now) || !IsWeekCurrent)
            ShowSettling();
        else
            return true;
        return false;
    }

    private static void ShowSettling() =>
        Notices.Popup(Texts.Get("WorldRaidSettling"), Texts.Get("WorldRaidSettlingMsg"));

    private static JsonObject LineUp(string companionsKey, string skillsKey, string powerKey)
    {
        var data = DB_PlayerGameData.Ins;
        var companions = ZirerParty.Slots.Select(slot => slot.Value);
        var skills = SkillSlots.Current.Select(slot =>
            $"{slot.Value}:{data.skillLevel.ElementAtOrDefault(slot.Value - 1)?.Value ?? -1}"
        );
        return new JsonObject
        {
            [companionsKey] = string.Join(',', companions),
            [skillsKey] = string.Join(',', skills),
            [powerKey] = $"{data.powerPoint.Value:F0}",
        };
    }
}
