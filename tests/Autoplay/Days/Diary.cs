using System.Text.Json;

namespace Autoplay;

/// <summary>The days played so far. It lies beside the saved game, so that a later run can go on.</summary>
public sealed class Diary(string folder)
{
    private readonly List<DayRecord> days = IsIn(folder)
        ? [.. File.ReadLines(FileIn(folder)).Select(line => JsonSerializer.Deserialize<DayRecord>(line)!)]
        : [];

    public IReadOnlyList<DayRecord> Days => days;

    /// <summary>The most days in a row without a new best stage, while there was one left.</summary>
    public int LongestWall =>
        days.Where(day => !day.HasWonLastStage)
            .CountBy(day => day.Stage)
            .Select(stage => stage.Value - 1)
            .DefaultIfEmpty()
            .Max();

    public static bool IsIn(string folder) => File.Exists(FileIn(folder));

    public void Add(DayRecord day)
    {
        days.Add(day);
        File.AppendAllLines(FileIn(folder), [JsonSerializer.Serialize(day)]);
    }

    private static string FileIn(string folder) => Path.Combine(folder, "days.jsonl");
}
