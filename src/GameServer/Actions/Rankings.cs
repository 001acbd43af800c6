using System.Globalization;
using System.Text.Json.Nodes;
using Protocol;

namespace GameServer;

/// <summary>The top of one board, and the player's rank on it.</summary>
[Action("ranking_get_list")]
internal sealed class RankingList(Database database, Leaderboards boards) : IAction
{
    public void Answer(Request request, Reply reply)
    {
        var board = (Board)request.Int("rankingType");
        if (!Enum.IsDefined(board))
            throw RefusedException.WrongData();
        var (top, rank) = database.Read(db =>
            (boards.Top(db, board, request.Player), boards.RankOf(db, board, request.Player))
        );
        reply.Lists.Add(new JsonArray([.. top.Select(Row)]));
        reply["MyR"] = rank;
        reply["RT"] = (int)board;
    }

    private static JsonObject Row(Entry entry, int index) =>
        new()
        {
            ["RO"] = index + 1,
            ["RV"] = entry.Score.ToString(CultureInfo.InvariantCulture),
            ["UN"] = entry.User,
            ["SN"] = entry.Server,
            ["NI"] = entry.Nickname,
            ["PC"] = entry.Portrait,
            ["GD"] = entry.Gender,
        };
}

/// <summary>The player's rank on every board; 0 is unranked.</summary>
[Action("ranking_get_personal")]
internal sealed class PersonalRanking(Database database, Leaderboards boards) : IAction
{
    public void Answer(Request request, Reply reply)
    {
        foreach (var board in Boards.All)
            reply[board.Key()] = database.Read(db => boards.RankOf(db, board, request.Player));
    }
}
