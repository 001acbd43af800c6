using System.Globalization;

namespace GameServer;

/// <summary>
/// The log of a player's latest raid runs, for the operator: who fought at the start, who at the end, and the score.
/// The boards rank the best score of the save.
/// </summary>
internal static class RaidRuns
{
    public const int Bosses = 6;

    // The raids go by the prefixes of their fields.
    public const string World = "wr";
    public const string Trial = "tr";

    private const int KeptRuns = 50;
    private const int MaxFieldLength = 400;

    public static string LineUp(Request request, string companions, string skills, string power) =>
        string.Join(' ', new[] { companions, skills, power }.Select(key => request.Text(key, MaxFieldLength)));

    /// <returns>The run's number.</returns>
    public static int Start(Statements db, int user, string raid, int boss, long now, string lineUp)
    {
        var number = db.One<int>(
            $"""
            INSERT INTO raid_runs (user, raid, boss, started, start_lineup)
            VALUES ({user}, {raid}, {boss}, {now}, {lineUp}) RETURNING number
            """
        );
        db.KeepNewest("raid_runs", user, KeptRuns);
        return number;
    }

    /// <summary>Statements that end the runs which a save reports. A run takes one result, from its player.</summary>
    public static List<FormattableString> Results(Request request)
    {
        List<FormattableString> results = [];
        foreach (var raid in (ReadOnlySpan<string>)[World, Trial])
        {
            var number = request.Int($"{raid}LogNo");
            if (
                number <= 0
                || !double.TryParse(request.Text($"{raid}Dmg"), CultureInfo.InvariantCulture, out var score)
            )
                continue;
            var lineUp = LineUp(request, $"{raid}EmE", $"{raid}SkE", $"{raid}PoE");
            results.Add(
                $"""
                UPDATE raid_runs SET end_lineup = {lineUp}, score = {(double.IsFinite(score) ? score : 0)}
                WHERE number = {number} AND user = {request.Player.User} AND raid = {raid} AND score IS NULL
                """
            );
        }
        return results;
    }
}
