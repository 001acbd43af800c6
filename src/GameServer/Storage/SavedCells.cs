using System.Text;
using System.Text.Json.Nodes;
using Protocol;

namespace GameServer;

/// <summary>
/// A player's progress. Each cell is stored with the version of the save that brought it and its newest value stays, so
/// saves may arrive in any order and more than once.
/// </summary>
/// <param name="stored">The count, then each cell's key, value and version; null before the first save.</param>
/// <param name="turn">How often the row had been written when it was read.</param>
internal sealed class SavedCells(byte[]? stored, long turn)
{
    /// <summary>Far more than the game has.</summary>
    private const int MaxCells = 20_000;

    /// <summary>Reused, because a whole save is large enough to burden the collector.</summary>
    [ThreadStatic]
    private static MemoryStream? mergeBuffer;

    public static SavedCells Of(Statements db, int user) =>
        db.All(
                $"SELECT cells, turn FROM saves WHERE user = {user}",
                row => new SavedCells(row.GetFieldValue<byte[]>(0), row.GetInt64(1))
            )
            .FirstOrDefault()
        ?? new SavedCells(null, 0);

    /// <summary>Returns false and writes nothing when another save was stored since these were read.</summary>
    public bool TryStore(Statements db, int user) =>
        db.Do(
            $"""
            INSERT INTO saves VALUES ({user}, {stored}, 1)
            ON CONFLICT DO UPDATE SET cells = excluded.cells, turn = turn + 1 WHERE turn = {turn}
            """
        ) > 0;

    /// <summary>A cell's value, or null. It scans all cells; use <see cref="ToJson"/> to read many.</summary>
    public string? Find(string key) =>
        Cells().Where(cell => Ascii.Equals(cell.Key, key)).Select(cell => Decode(cell.Value)).FirstOrDefault();

    public JsonObject ToJson() =>
        new(Cells().Select(cell => KeyValuePair.Create(Decode(cell.Key), (JsonNode?)Decode(cell.Value))));

    // One pass from bytes to bytes: a dictionary of the stored cells would be the largest cost of a save.
    public SavedCells Merge(int version, SaveChanges changes)
    {
        var buffer = mergeBuffer ??= new MemoryStream();
        using var writer = new BinaryWriter(buffer, Encoding.UTF8, leaveOpen: true);
        buffer.SetLength(0);
        var count = 0;
        writer.Write(count);
        var isStored = new bool[changes.End];
        var expected = 0;
        foreach (var cell in Cells())
        {
            count++;
            var index = changes.IndexOf(cell.Key, expected);
            if (index >= 0)
            {
                isStored[index] = true;
                expected = index + 1;
            }
            if (index >= 0 && cell.Version <= version)
                WriteChange(index);
            else
                writer.Write(cell.Record.AsSpan());
        }
        foreach (var index in changes.Indices.Where(index => !isStored[index]))
        {
            count++;
            WriteChange(index);
        }
        if (count > MaxCells)
            throw RefusedException.WrongData();
        buffer.Position = 0;
        writer.Write(count);
        return new SavedCells(buffer.ToArray(), turn);

        void WriteChange(int index)
        {
            writer.Write(changes[index].Key);
            writer.Write(changes[index].Value);
            writer.Write7BitEncodedInt(version);
        }
    }

    private IEnumerable<Cell> Cells()
    {
        if (stored == null)
            yield break;
        var stream = new MemoryStream(stored);
        using var reader = new BinaryReader(stream);
        for (var count = reader.ReadInt32(); count > 0; count--)
        {
            var start = (int)stream.Position;
            var key = ReadText();
            var value = ReadText();
            var version = reader.Read7BitEncodedInt();
            yield return new Cell(key, value, version, new(stored, start, (int)stream.Position - start));
        }

        ArraySegment<byte> ReadText()
        {
            var length = reader.Read7BitEncodedInt();
            stream.Position += length;
            return new(stored, (int)stream.Position - length, length);
        }
    }

    private static string Decode(ArraySegment<byte> text) => StringCache.Decode(text);

    /// <param name="Record">The cell's whole entry in the stored bytes.</param>
    private readonly record struct Cell(
        ArraySegment<byte> Key,
        ArraySegment<byte> Value,
        int Version,
        ArraySegment<byte> Record
    );
}
