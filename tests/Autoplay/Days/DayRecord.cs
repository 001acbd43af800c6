/*
 * Holds one day's results, which Diary stores as a line of JSON and Curves draws. ToString gives
 * the same numbers as one line of text.
 */
using System.Globalization;

namespace Autoplay;

/// <summary>What one day came to.</summary>
/// <param name="Stage">The best stage, counted from 1.</param>
public sealed record DayRecord(int Day, int Stage, double Power)
{
    /// <summary>
    /// Diary.LongestWall leaves out the days where this is set.
    /// </summary>
    public bool HasWonLastStage { get; init; }
    public required Dictionary<string, double> Levels { get; init; }
    public required Dictionary<string, double> Income { get; init; }
    public required Dictionary<string, double> DamagePercent { get; init; }
    /// <summary>
    /// Empty unless set, and then left out of the text.
    /// </summary>
    public Dictionary<string, double> RaidSeconds { get; init; } = [];
    public Dictionary<string, double> Kilobytes { get; init; } = [];

    public override string ToString() =>
        $"day {Day, 3}  stage {Stage, 4}  power {Short(Power)} | {List(Levels)} | damage % {List(DamagePercent)}"
        + (RaidSeconds.Count > 0 ? $" | raid seconds {List(RaidSeconds)}" : "")
        + $" | income {List(Income)} | kB {List(Kilobytes)}";

    /// <summary>
    /// Whole numbers below 1e5, one decimal and an exponent from there on: 123456 becomes 1.2e5.
    /// </summary>
    public static string Short(double value) =>
        value.ToString(value < 1e5 ? "0" : "0.0e0", CultureInfo.InvariantCulture);

    private static string List(Dictionary<string, double> values) =>
        string.Join(", ", values.Select(each => $"{each.Key} {Short(each.Value)}"));
}
