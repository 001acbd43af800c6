using System.Globalization;
using System.Text.Json.Nodes;
using Protocol;

namespace GameServer;

/// <summary>
/// The real players' scores, copied from their saves. Those compete who share a region and a league: the server's
/// number, or on a raid board the season.
/// </summary>
internal static class Scores
{
    /// <summary>The cells that <see cref="Update"/> reads.</summary>
    public static readonly string[] Keys =
    [
        .. Boards.All.Select(board => board.Key()),
        "reWeek1",
        "pGender",
        "profileCha",
    ];

    /// <summary>The least score that is ranked. Stages count from 0.</summary>
    public static int Least(Board board) => board == Board.Stage ? 0 : 1;

    public static int WeeksOfSeason(Board board) => board >= Board.TrialRaidOdd ? 2 : 1;

    /// <summary>A raid board holds the latest odd or even season as of that week.</summary>
    public static int LeagueOf(Board board, int server, int week)
    {
        if (!board.IsRaid())
            return server;
        var season = week / WeeksOfSeason(board);
        return int.IsOddInteger(season) == (board is Board.WorldRaidOdd or Board.TrialRaidOdd) ? season : season - 1;
    }

    /// <summary>Reads the scores from a save, and returns the statement that stores those that have changed.</summary>
    public static FormattableString Update(Account player, Dictionary<string, string> cells)
    {
        var week = (int)Number("reWeek1");
        var rows = new JsonArray([
            .. from board in Boards.All
            let score = Number(board.Key(), missing: -1)
            where score >= Least(board)
            select new JsonArray((int)board, LeagueOf(board, player.Server, week), score),
        ]);
        // Power can fall, and its board keeps the best.
        return $"""
            INSERT INTO scores SELECT {player.User}, value ->> 0, {player.Region}, value ->> 1, value ->> 2,
                {(int)Number("pGender", missing: -1)}, {(int)Number("profileCha")}
            FROM json_each({rows.ToJsonString()}) WHERE true
            ON CONFLICT DO UPDATE SET league = excluded.league, gender = excluded.gender, portrait = excluded.portrait,
                score = iif(board = {(int)Board.Power}, max(score, excluded.score), excluded.score)
            WHERE (league, score, gender, portrait)
                <> (excluded.league, excluded.score, excluded.gender, excluded.portrait)
            """;

        double Number(string key, double missing = 0) =>
            double.TryParse(cells.GetValueOrDefault(key), CultureInfo.InvariantCulture, out var number)
                ? number
                : missing;
    }

    public static double? Of(Statements db, Board board, int user, int league) =>
        db.One<double?>($"SELECT score FROM scores WHERE user = {user} AND board = {(int)board} AND league = {league}");

    public static double BestPower(Statements db, Account player) =>
        Of(db, Board.Power, player.User, player.Server) ?? 0;

    public static List<Entry> Top(Statements db, Board board, int region, int league, int count) =>
        db.All(
            $"""
            SELECT user, nickname, server, gender, portrait, score FROM scores s JOIN accounts USING (user)
            WHERE board = {(int)board} AND s.region = {region} AND league = {league}
            ORDER BY score DESC, s.user LIMIT {count}
            """,
            row => new Entry(
                row.GetInt32(0),
                row.GetString(1),
                row.GetInt32(2),
                row.GetInt32(3),
                row.GetInt32(4),
                row.GetDouble(5)
            )
        );

    // Two counts, because each is one range of the index.
    public static int CountAhead(Statements db, Board board, int region, int league, Entry entry) =>
        db.One<int>(
            $"""
            WITH peers AS NOT MATERIALIZED (
                SELECT user, score FROM scores WHERE board = {(int)board} AND region = {region} AND league = {league})
            SELECT (SELECT count(*) FROM peers WHERE score > {entry.Score})
                + (SELECT count(*) FROM peers WHERE score = {entry.Score} AND user < {entry.User})
            """
        );
}
