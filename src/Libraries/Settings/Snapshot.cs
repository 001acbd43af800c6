using System.Buffers;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;

namespace Libraries;

/// <summary>
/// The snapshot format: the whole table as one JSON object with a sequence number and, except in older files, a
/// trailing checksum.
/// </summary>
internal static class Snapshot
{
    private const string CheckName = ",\"check\":\"";
    private const string CheckEnd = "\"}";

    public static void Encode(
        long number,
        ReadOnlySpan<KeyValuePair<string, Entry>> entries,
        ArrayBufferWriter<byte> json
    )
    {
        using (
            var writer = new Utf8JsonWriter(
                json,
                new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping, SkipValidation = true }
            )
        )
        {
            writer.WriteStartObject();
            writer.WriteNumber("snapshotSeq", number);
            writer.WriteStartArray("entries");
            foreach (var (key, entry) in entries)
            {
                writer.WriteStartObject();
                writer.WriteString("k", key);
                writer.WriteString("t", entry.Type);
                writer.WriteString("v", entry.Value);
                writer.WriteEndObject();
            }
            writer.WriteEndArray();
        }
        var sum = Checksum.Of(json.WrittenSpan);
        Encoding.ASCII.GetBytes(CheckName + sum + CheckEnd, json);
    }

    /// <summary>
    /// Returns the sequence number, or null for a damaged file; the table then holds what could be read.
    /// </summary>
    public static long? Read(ReadOnlySpan<byte> file, Dictionary<string, Entry> table)
    {
        long number = 0;
        var hasEntries = false;
        try
        {
            var reader = new Utf8JsonReader(file);
            reader.Read();
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                if (reader.ValueTextEquals("snapshotSeq") && reader.Read())
                {
                    number = reader.GetInt64();
                }
                else if (reader.ValueTextEquals("entries") && reader.Read())
                {
                    ReadEntries(ref reader, table);
                    hasEntries = true;
                }
                else
                {
                    reader.Skip();
                }
            }
            return hasEntries && IsUnchanged(file) ? number : null;
        }
        catch (Exception failure)
            when (failure is JsonException or InvalidOperationException or FormatException or ArgumentNullException)
        {
            return null;
        }
    }

    private static void ReadEntries(ref Utf8JsonReader reader, Dictionary<string, Entry> table)
    {
        while (reader.Read() && reader.TokenType == JsonTokenType.StartObject)
        {
            string? key = null;
            string? value = null;
            string? type = null;
            while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
            {
                var name = reader.ValueSpan is [var only] ? (char)only : ' ';
                reader.Read();
                var text = reader.TokenType == JsonTokenType.String ? reader.GetString() : null;
                switch (name)
                {
                    case 'k':
                        key = text;
                        break;
                    case 't':
                        type = text;
                        break;
                    case 'v':
                        value = text;
                        break;
                    default:
                        reader.Skip();
                        break;
                }
            }
            table[key!] = new Entry(value ?? "", type ?? Entry.Text);
        }
    }

    private static bool IsUnchanged(ReadOnlySpan<byte> file)
    {
        var end = file.Length - CheckName.Length - Checksum.Length - CheckEnd.Length;
        if (end < 0 || !file[end..].StartsWith(Encoding.ASCII.GetBytes(CheckName)))
            return true; // the older format has no checksum
        return file.Slice(end + CheckName.Length, Checksum.Length)
            .SequenceEqual(Encoding.ASCII.GetBytes(Checksum.Of(file[..end])));
    }
}
