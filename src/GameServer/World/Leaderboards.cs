using System.Collections.Concurrent;
using Protocol;

namespace GameServer;

/// <summary>
/// The rankings of real players and rivals together. Of two equal scores the lower user number is ahead, so no rank is
/// given twice.
/// </summary>
internal sealed class Leaderboards(Calendar calendar, Rivals rivals)
{
    private const int Listed = 100;

    private static readonly Comparer<Entry> BestFirst = Comparer<Entry>.Create(
        (a, b) => a.Score != b.Score ? b.Score.CompareTo(a.Score) : a.User.CompareTo(b.User)
    );

    private volatile RivalBoards today = new(-1, []);

    /// <summary>The best players of the board that this player competes on.</summary>
    public IEnumerable<Entry> Top(Statements db, Board board, Account player)
    {
        var league = LeagueOf(board, player.Server);
        return Scores
            .Top(db, board, player.Region, league, Listed)
            .Concat(RivalsOn(board, league).Take(Listed))
            .Order(BestFirst)
            .Take(Listed);
    }

    /// <summary>The player's rank from 1, or 0 without a score on the board.</summary>
    public int RankOf(Statements db, Board board, Account player) =>
        Scores.Of(db, board, player.User, LeagueOf(board, player.Server)) is { } score
            ? RankOf(db, board, player.Region, new Entry(player.User, "", player.Server, 0, 0, score))
            : 0;

    /// <summary>A rival's rank by stage, among the players of a region.</summary>
    public int StageRankOf(Statements db, int region, Profile rival) =>
        RankOf(db, Board.Stage, region, new Entry(rival.User, "", rival.Server, 0, 0, rival.Stage));

    private int RankOf(Statements db, Board board, int region, Entry entry)
    {
        var league = LeagueOf(board, entry.Server);
        var index = Array.BinarySearch(RivalsOn(board, league), entry, BestFirst);
        return 1 + (index < 0 ? ~index : index) + Scores.CountAhead(db, board, region, league, entry);
    }

    private int LeagueOf(Board board, int server) => Scores.LeagueOf(board, server, calendar.Weeks.Number);

    private Entry[] RivalsOn(Board board, int league)
    {
        var (boards, day, all) = (today, calendar.Days.Number, rivals.All);
        if (all.Count == 0)
            return [];
        if (boards.Day != day)
            today = boards = new RivalBoards(day, []);
        return boards.Sorted.GetOrAdd((board, league), _ => [.. RivalEntries(all, board, league, day)]);
    }

    private static IEnumerable<Entry> RivalEntries(IReadOnlyList<Rival> all, Board board, int league, int today)
    {
        // A finished season keeps the scores of its last day.
        var season = board.IsRaid() ? league : 0;
        var day = board.IsRaid() ? Math.Clamp((season + 1) * Scores.WeeksOfSeason(board) * 7 - 1, 0, today) : today;
        return (
            from rival in all
            where board.IsRaid() || rival.Server == league
            let score = rival.ScoreOn(board, day, season)
            where score >= Scores.Least(board)
            select new Entry(rival.User, rival.Nickname, rival.Server, rival.Gender, rival.PortraitOn(day), score)
        ).Order(BestFirst);
    }

    private sealed record RivalBoards(int Day, ConcurrentDictionary<(Board, int League), Entry[]> Sorted);
}

/// <summary>A row of a board.</summary>
internal sealed record Entry(int User, string Nickname, int Server, int Gender, int Portrait, double Score);
