namespace GameServer;

/// <summary>
/// The other players of each region, beside those who really connect. They are made from a seed: each begins on a day
/// of its own and climbs at its own pace, so the ranking changes from day to day, and is the same for everybody.
/// </summary>
internal sealed class Rivals(Calendar calendar)
{
    private const int PerRegion = 3000;
    private const int LastStage = 1999;
    private const int Seed = 20231127;

    private readonly Lock cacheLock = new();
    private (int Day, Dictionary<int, int[]> Stages) today = (-1, []);

    /// <summary>The player's place in the stage ranking of the region.</summary>
    public int RankOf(Statements db, Account player) =>
        1
        + CountAhead(player.Stage, player.Region)
        + db.One<int>($"SELECT count(*) FROM accounts WHERE region = {player.Region} AND stage > {player.Stage}");

    /// <summary>The number of rivals who have cleared more than this stage.</summary>
    private int CountAhead(int stage, int region)
    {
        int[] stages;
        lock (cacheLock)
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
        int index = Array.BinarySearch(stages, stage + 1);
        while (index > 0 && stages[index - 1] > stage)
        {
            index--;
        }
        return stages.Length - (index < 0 ? ~index : index);
    }

    private static int[] StagesOn(int day, int region)
    {
        var random = new Random(Seed + region);
        var stages = new int[PerRegion];
        for (int i = 0; i < PerRegion; i++)
        {
            double begins = random.Next(1200);
            double pace = Math.Pow(random.NextDouble(), 3) / 200;
            double daysPlayed = Math.Max(0, day - begins);
            stages[i] = (int)(LastStage * (1 - Math.Exp(-pace * daysPlayed)));
        }
        Array.Sort(stages);
        return stages;
    }
}
