/*
 * Holds the rank chances of the kinds of summon and reads both the shown percent and the drawn
 * rank from the same row, so the two agree. The first column stands for the lowest rank of the
 * table and each further one for the next rank, so the rows of a table must be equally long. Each
 * row must total 100, or the highest rolls would run past the last column.
 */
namespace Game;

/// <summary>The chance of each rank in percent, a row for each summon level. Draws and rate panels read it.</summary>
public sealed class GradeTable(Rank lowest, double[][] rows)
{
    /// <summary>A roll is 1 to this, so that one step is 0.01 percent.</summary>
    public const int Steps = 10_000;

    // csharpier-ignore
    public static readonly GradeTable BowsAndCores = new(Rank.D,
    [
        [60,    40,    0,     0,    0,    0],
        [55.7,  38,    6.3,   0,    0,    0],
        [50.7,  40,    8.6,   0.7,  0,    0],
        [43.7,  42,    12,    2,    0.3,  0],
        [20,    30,    38.69, 10.3, 1,    0.01],
        [16.04, 26.95, 40,    15,   2,    0.01],
        [10.02, 23.3,  37.63, 26,   3,    0.05],
        [5,     20.5,  31,    39.4, 4,    0.1],
        [1,     15.5,  28.35, 48,   7,    0.15],
        [0,     15,    25.5,  50.5, 8.75, 0.25],
    ]);

    // csharpier-ignore
    public static readonly GradeTable RampartsAndFortresses = new(Rank.D,
    [
        [55.7, 38,    6.3,   0,     0,    0],
        [50.7, 40,    8.6,   0.7,   0,    0],
        [43,   42,    12.2,  2.3,   0.5,  0],
        [40,   38.3,  18,    3,     0.7,  0],
        [29,   27,    34.69, 8.3,   1,    0.01],
        [25,   26.95, 30,    16.02, 2,    0.03],
        [10,   20.95, 40,    26,    3,    0.05],
        [5,    15,    31,    42.4,  6.5,  0.1],
        [1,    3,     15.35, 72,    8.5,  0.15],
        [0,    1,     10.5,  78.5,  9.75, 0.25],
    ]);

    // csharpier-ignore
    public static readonly GradeTable Companions = new(Rank.B,
    [
        [99,    1,     0,    0,    0],
        [97,    3,     0,    0,    0],
        [95,    5,     0,    0,    0],
        [92.9,  7,     0.1,  0,    0],
        [84.5,  15,    0.45, 0.05, 0],
        [60.75, 35,    4,    0.2,  0.05],
        [59.2,  35,    5.2,  0.5,  0.1],
        [58,    35.33, 5.8,  0.75, 0.12],
        [57.3,  35.57, 6,    1,    0.13],
        [56.15, 35,    7.5,  1.2,  0.15],
    ]);

    // csharpier-ignore
    public static readonly GradeTable Skills = new(Rank.D, [[80, 15, 3.05, 1.5, 0.3, 0.1, 0.05]]);

    /// <summary>From the lowest to the highest.</summary>
    public IEnumerable<Rank> Ranks => Enumerable.Range((int)lowest, rows[0].Length).Select(rank => (Rank)rank);

    /// <summary>
    /// The rank must be one of Ranks, since another one falls outside the row and throws.
    /// </summary>
    public double Percent(int level, Rank rank) => Row(level)[rank - lowest];

    /// <summary>
    /// Takes each share off the roll until nothing is left. With 60 and 40 percent, roll 6000 ends
    /// at 0 in the first column, and 6001 leaves 1 and ends in the second. A roll must be at least
    /// 1, so that a column of 0 percent is passed over.
    /// </summary>
    public Rank RankOf(int level, int roll)
    {
        var rank = lowest;
        foreach (var percent in Row(level))
        {
            // Rounded because a product such as 38.69 * 10000 / 100 may come out just under 3869,
            // which a bare cast would cut to 3868.
            roll -= (int)Math.Round(percent * Steps / 100);
            if (roll <= 0)
                break;
            rank++;
        }
        return rank;
    }

    /// <summary>
    /// Levels past the last row keep its chances, and a table with a single row serves every level.
    /// </summary>
    private double[] Row(int level) => rows[Math.Clamp(level, 0, rows.Length - 1)];
}
