namespace Game;

internal sealed class TerritoryListener : ServerListener
{
    /// <summary>The server's gap includes play during an outage, and two checks that overlap both report it.</summary>
    public override void Checked(ServerAnswer answer)
    {
        if (ArcherLook.Gender == Gender.Unknown)
            return;
        var data = DB_PlayerGameData.Ins;
        var uncounted = Math.Min(answer.Int("npt"), answer.Long("epoTime") - data.lastMainCheckTime.Value);
        Extractor.AddTimeAway(uncounted - data.playSecSinceMainCheck.Value);
    }
}
