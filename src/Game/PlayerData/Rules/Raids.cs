using Protocol;

namespace Game;

// Raid scores alternate between two cells: by week for the world raid, by two weeks for the trial raid.
public sealed partial class DB_PlayerGameData
{
    public bool IsWorldRaidOddWeek => IsOdd(reWeek1.Value);
    public int TrialRaidPeriodNo => GetTrialRaidPeriodNo(reWeek1.Value);
    public bool IsTrialRaidOddPeriod => IsOdd(TrialRaidPeriodNo);

    public static int GetTrialRaidPeriodNo(int week) => Math.Max(0, week) / 2;

    public DB_PrefFloat GetWorldRaidCurrentScore() => IsWorldRaidOddWeek ? worldRaidScoreN1 : worldRaidScoreN2;

    public DB_PrefFloat GetWorldRaidPrevScore() => IsWorldRaidOddWeek ? worldRaidScoreN2 : worldRaidScoreN1;

    public Board GetWorldRaidCurrentRankingType() => IsWorldRaidOddWeek ? Board.WorldRaidOdd : Board.WorldRaidEven;

    public Board GetWorldRaidPrevRankingType() => IsWorldRaidOddWeek ? Board.WorldRaidEven : Board.WorldRaidOdd;

    public DB_PrefFloat GetTrialRaidCurrentScore() => IsTrialRaidOddPeriod ? trialRaidScoreN1 : trialRaidScoreN2;

    public DB_PrefFloat GetTrialRaidPrevScore() => IsTrialRaidOddPeriod ? trialRaidScoreN2 : trialRaidScoreN1;

    public Board GetTrialRaidCurrentRankingType() => IsTrialRaidOddPeriod ? Board.TrialRaidOdd : Board.TrialRaidEven;

    public Board GetTrialRaidPrevRankingType() => IsTrialRaidOddPeriod ? Board.TrialRaidEven : Board.TrialRaidOdd;

    /// <summary>Discards the scores from before the previous period.</summary>
    /// <param name="weeks">How many have begun since the latest scores.</param>
    /// <returns>Whether a season has.</returns>
    public bool BeginRaidWeek(int week, int weeks)
    {
        var seasons = GetTrialRaidPeriodNo(week) - GetTrialRaidPeriodNo(week - weeks);
        reWeek1.Value = week;
        if (weeks >= 1)
            GetWorldRaidCurrentScore().Value = 0;
        if (weeks >= 2)
            GetWorldRaidPrevScore().Value = 0;
        if (seasons >= 1)
        {
            GetTrialRaidCurrentScore().Value = 0;
            ResetCells(Every.Season);
        }
        if (seasons >= 2)
            GetTrialRaidPrevScore().Value = 0;
        return seasons >= 1;
    }

    /// <summary>How often an item of the trial raid's shop can be bought.</summary>
    public static int GetTrialShopLimit(int item) =>
        item switch
        {
            0 or 1 => 1,
            2 => 3,
            > 2 and < 8 => 10,
            _ => 0,
        };

    private static bool IsOdd(int number) => number % 2 != 0;
}
