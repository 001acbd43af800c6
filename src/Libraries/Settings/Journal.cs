using System.Text;

namespace Libraries;

/// <summary>
/// The journal format: one line per change, and a line that commits the batch. A line holds the kind, the Base64 key
/// and value, and a checksum. The older format has neither checksums nor commit lines; each version reads the other.
/// </summary>
internal static class Journal
{
    private const string Delete = "d";
    private const string DeleteAll = "D";
    private const string Close = ".";

    public static byte[] Encode(Changes batch)
    {
        var text = new StringBuilder("\n"); // ends a line that a full disk may have cut short
        if (batch.Cleared)
            AddLine(text, DeleteAll, "", "");
        foreach (var (key, entry) in batch.Keys)
            AddLine(text, entry?.Type ?? Delete, key, entry?.Value ?? "");
        text.Append(Close).Append('\n');
        return Encoding.ASCII.GetBytes(text.ToString());
    }

    /// <summary>Applies the committed, intact lines, and counts the applied and the damaged ones.</summary>
    public static (int Applied, int Damaged) Replay(byte[] journal, Dictionary<string, Entry> table)
    {
        var lines = Encoding.UTF8.GetString(journal).ReplaceLineEndings("\n").Split('\n');
        var end = Array.LastIndexOf(lines, Close);
        var isOlder = end < 0;
        if (isOlder)
            end = lines.Length - 1; // text after the last line feed is incomplete
        var applied = 0;
        var damaged = lines[end..].Count(line => line is not "" and not Close);
        foreach (var line in lines[..end])
        {
            if (line is "" or Close)
                continue;
            if (Apply(line, isOlder, table))
                applied++;
            else
                damaged++;
        }
        return (applied, damaged);
    }

    private static bool Apply(string line, bool isOlder, Dictionary<string, Entry> table)
    {
        var fields = line.Split('|');
        var isWhole = isOlder
            ? fields.Length is 2 or 3
            : fields.Length == 4 && fields[3] == SumOf(line[..^(Checksum.Length + 1)]);
        if (!isWhole || FromBase64(fields[1]) is not { } key)
            return false;
        switch (fields[0])
        {
            case DeleteAll:
                table.Clear();
                return true;
            case Delete:
                table.Remove(key);
                return true;
            case "s" or "i" or "f" when fields.Length > 2 && FromBase64(fields[2]) is { } value:
                table[key] = new Entry(value, fields[0]);
                return true;
            default:
                return false;
        }
    }

    private static void AddLine(StringBuilder text, string kind, string key, string value)
    {
        var line = $"{kind}|{ToBase64(key)}|{ToBase64(value)}";
        text.Append(line).Append('|').Append(SumOf(line)).Append('\n');
    }

    private static string SumOf(string line) => Checksum.Of(Encoding.ASCII.GetBytes(line));

    private static string ToBase64(string text) => Convert.ToBase64String(Encoding.UTF8.GetBytes(text));

    private static string? FromBase64(string text)
    {
        var bytes = new byte[text.Length];
        return Convert.TryFromBase64String(text, bytes, out var length)
            ? Encoding.UTF8.GetString(bytes, 0, length)
            : null;
    }
}
