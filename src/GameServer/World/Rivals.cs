namespace GameServer;

/// <summary>
/// The other players of each region, beside those who really connect. They are made from a seed: each begins on a day of
/// its own and climbs at its own pace, so the ranking changes from day to day, and is the same for everybody.
/// </summary>
internal sealed class Rivals(Calendar calendar)
{
    private const int PerRegion = 3000,
        LastStage = 1999,
        Seed = 20231127;

    private readonly Lock making = new();
    private (int Day, Dictionary<int, int[]> Stages) today = (-1, []);

    /// <summary>The player's place in the stage ranking of the region.</summary>
    public int RankOf(Statements db, Account player) =>
        1
        + Beyond(player.Stage, player.Region)
        + db.One<int>($"SELECT count(*) FROM accounts WHERE region = {player.Region} AND stage > {player.Stage}");

    /// <summary>How many of them have cleared more than this stage.</summary>
    private int Beyond(int stage, int region)
    {
        int[] stages;
        lock (making)
        {
            int day = calendar.Days.Number;
            if (today.Day != day)
            {
                today = (day, []);
            }
            if (!today.Stages.TryGetValue(region, out stages!))
            {
                today.Stages[region] = stages = StagesOn(day, region);
            }
        }
        int place = Array.BinarySearch(stages, stage + 1);
        while (place > 0 && stages[place - 1] > stage)
        {
            place--;
        }
        return stages.Length - (place < 0 ? ~place : place);
    }

    private static int[] StagesOn(int day, int region)
    {
        var chance = new Random(Seed + region);
        var stages = new int[PerRegion];
        for (int i = 0; i < PerRegion; i++)
        {
            double begins = chance.Next(1200),
                pace = Math.Pow(chance.NextDouble(), 3) / 200,
                daysPlayed = Math.Max(0, day - begins);
            stages[i] = (int)(LastStage * (1 - Math.Exp(-pace * daysPlayed)));
        }
        Array.Sort(stages);
        return stages;
    }
}
