using System.Buffers.Binary;
using System.Collections.Frozen;
using System.Text;
using System.Text.Json.Nodes;
using Protocol;

namespace GameServer;

/// <summary>
/// A player's progress. Each cell is stored with the version of the save that brought it and its newest value stays, so
/// saves may arrive in any order and more than once.
/// </summary>
/// <param name="stored">
/// The count, then each cell's key, value and version; null before the first save. It is compressed, which keeps the
/// transaction short; rows of older servers are not.
/// </param>
/// <param name="turn">How often the row had been written when it was read.</param>
internal sealed class SavedCells(byte[]? stored, long turn)
{
    // Three times what the game can have. Older servers have stored more.
    private const int MaxCells = 20_000;
    private const int MaxBytes = 512 << 10;
    private const int MaxStoredBytes = 4 << 20;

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

    /// <summary>Whether all cells can be read. SQLite's own check does not notice a wrong byte inside a row.</summary>
    public bool IsWhole()
    {
        try
        {
            return Read(bytes =>
            {
                var count = 0;
                foreach (var _ in new CellReader(bytes))
                    count++;
                return bytes.IsEmpty || count == BinaryPrimitives.ReadInt32LittleEndian(bytes);
            });
        }
        catch (Exception damage) when (damage is InvalidDataException or ArgumentOutOfRangeException)
        {
            return false;
        }
    }

    /// <summary>Returns false and writes nothing when another save was stored since these were read.</summary>
    public bool TryStore(Statements db, int user) =>
        db.Do(
            $"""
            INSERT INTO saves VALUES ({user}, {stored}, 1)
            ON CONFLICT DO UPDATE SET cells = excluded.cells, turn = turn + 1 WHERE turn = {turn}
            """
        ) > 0;

    /// <summary>Stores these in the place of a damaged row. No other save can have been merged with that meanwhile.</summary>
    public void Replace(Statements db, int user) =>
        db.Do($"UPDATE saves SET cells = {stored ?? []}, turn = turn + 1 WHERE user = {user}");

    /// <summary>The values of those of a few keys that are stored. Ask for all at once: each call scans all cells.</summary>
    public Dictionary<string, string> Find(FrozenSet<string> keys) =>
        Read(bytes =>
        {
            var found = new Dictionary<string, string>();
            foreach (var cell in new CellReader(bytes))
            {
                var key = StringCache.Decode(cell.Key);
                if (keys.Contains(key))
                    found[key] = StringCache.Decode(cell.Value);
            }
            return found;
        });

    public JsonObject ToJson() =>
        Read(bytes =>
        {
            var json = new JsonObject();
            foreach (var cell in new CellReader(bytes))
                json[StringCache.Decode(cell.Key)] = StringCache.Decode(cell.Value);
            return json;
        });

    public SavedCells Merge(int version, SaveChanges changes) =>
        new(Read(bytes => Compression.Compress(Merge(bytes, version, changes))), turn);

    private T Read<T>(Func<ReadOnlySpan<byte>, T> read) =>
        Compression.IsCompressed(stored) ? Compression.Decompress(stored!, MaxStoredBytes, read) : read(stored);

    // One pass from bytes to bytes: a dictionary of the stored cells would be the largest cost of a save.
    private static ReadOnlySpan<byte> Merge(ReadOnlySpan<byte> bytes, int version, SaveChanges changes)
    {
        var buffer = mergeBuffer ??= new MemoryStream();
        using var writer = new BinaryWriter(buffer, Encoding.UTF8, leaveOpen: true);
        buffer.SetLength(0);
        var count = 0;
        writer.Write(count);
        var isStored = new bool[changes.End];
        var expected = 0;
        foreach (var cell in new CellReader(bytes))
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
                writer.Write(cell.Record);
        }
        foreach (var index in changes.Indices.Where(index => !isStored[index]))
        {
            count++;
            WriteChange(index);
        }
        if (count > MaxCells || buffer.Length >= MaxBytes)
            throw RefusedException.WrongData();
        buffer.Position = 0;
        writer.Write(count);
        return buffer.GetBuffer().AsSpan(0, (int)buffer.Length);

        void WriteChange(int index)
        {
            writer.Write(changes[index].Key);
            writer.Write(changes[index].Value);
            writer.Write7BitEncodedInt(version);
        }
    }
}
