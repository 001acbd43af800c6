namespace GameServer;

/// <summary>Gives a raid run its number. The result comes with a later save.</summary>
internal abstract class RaidStart(string raid, Database database, Calendar calendar) : IAction
{
    public void Answer(Request request, Reply reply)
    {
        var boss = request.Int("raidNo", 0, RaidRuns.Bosses - 1);
        var lineUp = RaidRuns.LineUp(request, "emS", "skS", "po");
        reply[$"{raid}LogNo"] = database.Write(
            request.Player,
            db => RaidRuns.Start(db, request.Player.User, raid, boss, calendar.Epoch, lineUp)
        );
    }
}

[Action("worldraid_battle_start")]
internal sealed class WorldRaidStart(Database database, Calendar calendar)
    : RaidStart(RaidRuns.World, database, calendar);

[Action("trialraid_battle_start")]
internal sealed class TrialRaidStart(Database database, Calendar calendar)
    : RaidStart(RaidRuns.Trial, database, calendar);
