/*
 * Appends every analytics call as one JSON object per line to a local file. Send gathers the
 * parameters, moves a full file aside, then appends, all before it returns.
 */
using System.Text.Json;
using Engine;

namespace Game;

/// <summary>Analytics as lines of JSON on this machine. A full file replaces the one older file that is kept.</summary>
public sealed class AnalyticsFile(string path, int maxBytes = 256 * 1024) : IAnalyticsService
{
    private bool hasWarned;

    public void Send(AnalyticsKind kind, string name, ReadOnlySpan<(string Key, object Value)> parameters)
    {
        var values = new OrderedDictionary<string, object>();
        // A repeated key keeps its last value. JSON has no NaN or infinity and the serializer
        // throws on them, so such doubles are written as text.
        foreach (var (key, value) in parameters)
            values[key] = value is double number && !double.IsFinite(number) ? number.ToString() : value;
        try
        {
            // The size is checked before the write, so a file may pass maxBytes by its last line.
            if (new FileInfo(path) is { Exists: true } file && file.Length >= maxBytes)
                File.Move(path, path + ".old", overwrite: true);
            File.AppendAllText(
                path,
                JsonSerializer.Serialize(
                    new
                    {
                        kind = kind.ToString(),
                        name,
                        values,
                    }
                ) + "\n"
            );
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            if (!hasWarned)
                Log.Warn("Analytics", $"Events are dropped: {failure.Message}");
            // Never reset, so only the first failure is logged.
            hasWarned = true;
        }
    }
}
