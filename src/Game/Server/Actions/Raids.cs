using System.Text.Json.Nodes;
using Engine;

namespace Game;

// Starting a raid run, reporting its result and asking for its rank.
public sealed partial class QVServerAction
{
    private Running startingRaid;
    private Running askingRaidRank;

    /// <summary>False between the turn of the week and the main check that clears the old scores.</summary>
    private static bool IsRaidWeekCurrent => DB_PlayerGameData.Ins.reWeek1.Value == RaidCalendar.WeekOf(QVTime.Ins.Now);

    /// <summary>Asks for a run's number, or tells the player why the raid cannot be attacked now.</summary>
    /// <param name="enter">Runs with the answer, also with a failed one.</param>
    public void StartRaidRun(RaidMode raid, Action<RaidRun> enter)
    {
        if (startingRaid.IsRunning || !CanAttack(raid))
            return;
        var run = new RaidRun(raid, raid.Boss, raid.Calendar.SeasonOf(QVTime.Ins.Now));
        if (!bLogined)
        {
            enter(run);
            return;
        }
        var fields = RaidLineUp("emS", "skS", "po");
        fields["raidNo"] = $"{run.Boss}";
        startingRaid = Run(async ct =>
        {
            var answer = await Send(raid.StartAction, "stage", fields, ct);
            enter(run with { LogNo = answer.Outcome == Outcome.Done ? answer.Int($"{raid.FieldPrefix}LogNo") : 0 });
        });
    }

    /// <summary>Keeps the season's best score, and sends the run with the next save.</summary>
    public void ReportRaidResult(RaidRun run)
    {
        var (raid, score) = (run.Raid, run.Score.TotalDamage.ToFloat());
        if (score <= 0 || !CheckOnline())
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
            var fields = RaidLineUp($"{prefix}EmE", $"{prefix}SkE", $"{prefix}PoE");
            fields[$"{prefix}LogNo"] = $"{run.LogNo}";
            fields[$"{prefix}Dmg"] = $"{score:F4}";
            SendWithNextSave(new SaveAttachment(fields, _ => Rankings.Instance.Reload(raid.Board)));
        }
        account_cloud_save_doing(raid.SaveReason, true);
    }

    /// <summary>Asks for the last season's rank and pays its bracket, once.</summary>
    public void ReceiveRaidRankReward(RaidMode raid, Action<List<Reward>> granted)
    {
        if (!raid.HasRankReward() || askingRaidRank.IsRunning || !CheckOnline())
            return;
        if (!IsRaidWeekCurrent)
        {
            ShowRaidSettling();
            return;
        }
        var board = raid.PrevBoard;
        askingRaidRank = Run(async ct =>
        {
            var ranks = await ranking_get_personal_doing(ct);
            if (ranks == null || board != raid.PrevBoard || !raid.HasRankReward())
                return;
            granted(raid.PayRank(ranks[board]));
            account_cloud_save_doing(raid.SaveReason, true);
        });
    }

    private bool CanAttack(RaidMode raid)
    {
        if (!raid.AdmitsGuests && LoginType == LoginType.Guest)
            Notices.Popup(Texts.Get("PopupGuidance"), Texts.Get("GuestWorldRaidBlocked"));
        else if (raid.Calendar.IsSettling(QVTime.Ins.Now) || !IsRaidWeekCurrent)
            ShowRaidSettling();
        else
            return true;
        return false;
    }

    private static void ShowRaidSettling() =>
        Notices.Popup(Texts.Get("WorldRaidSettling"), Texts.Get("WorldRaidSettlingMsg"));

    private static JsonObject RaidLineUp(string companionsKey, string skillsKey, string powerKey)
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
