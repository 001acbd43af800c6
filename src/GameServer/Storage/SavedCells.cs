using System.Text.Json.Nodes;
using Protocol;

namespace GameServer;

/// <summary>
/// A player's progress, value by value with the version of the save that brought it. So it doesn't matter in which
/// order saves arrive, or how often: the newest value of each cell stays.
/// </summary>
internal sealed class SavedCells
{
    /// <summary>Far more than the game has.</summary>
    private const int MaxCells = 20_000;
    private const int UsualBytesPerCell = 24;

    private readonly Dictionary<string, (string Value, int Version)> cells;

    private SavedCells(Dictionary<string, (string, int)> cells) => this.cells = cells;

    public string? this[string key] => cells.TryGetValue(key, out var cell) ? cell.Value : null;

    public static SavedCells Of(Statements db, int user) =>
        Read(db.One<byte[]>($"SELECT cells FROM saves WHERE user = {user}"));

    /// <summary>
    /// Adds a save to what is stored, however many others of the same player are being added meanwhile.
    /// </summary>
    public static SavedCells Merge(
        Database database,
        int user,
        int version,
        IReadOnlyCollection<(string Key, string Value)> changes
    )
    {
        while (true)
        {
            var (stored, turn) = database
                .Read(db =>
                    db.All(
                        $"SELECT cells, turn FROM saves WHERE user = {user}",
                        row => (row.GetFieldValue<byte[]>(0), row.GetInt64(1))
                    )
                )
                .FirstOrDefault();
            var saved = Read(stored);
            saved.Merge(version, changes);
            byte[] all = saved.Write();
            int written = database.Write(db =>
                stored == null
                    ? db.Do($"INSERT OR IGNORE INTO saves VALUES ({user}, {all}, 1)")
                    : db.Do($"UPDATE saves SET cells = {all}, turn = turn + 1 WHERE user = {user} AND turn = {turn}")
            );
            if (written > 0)
            {
                return saved;
            }
        }
    }

    public JsonObject ToJson() => new(cells.Select(cell => KeyValuePair.Create(cell.Key, (JsonNode?)cell.Value.Value)));

    private void Merge(int version, IReadOnlyCollection<(string Key, string Value)> changes)
    {
        foreach (var (key, value) in changes)
        {
            if (!cells.TryGetValue(key, out var known) || known.Version <= version)
            {
                cells[key] = (value, version);
            }
        }
        if (cells.Count > MaxCells)
        {
            throw RefusedException.WrongData();
        }
    }

    private static SavedCells Read(byte[]? stored)
    {
        if (stored == null)
        {
            return new SavedCells([]);
        }
        using var data = new BinaryReader(new MemoryStream(stored));
        int count = data.ReadInt32();
        var cells = new Dictionary<string, (string, int)>(count);
        for (; count > 0; count--)
        {
            cells.Add(ReadText(), (ReadText(), data.Read7BitEncodedInt()));
        }
        return new SavedCells(cells);

        string ReadText()
        {
            var length = data.Read7BitEncodedInt();
            var start = (int)data.BaseStream.Position;
            data.BaseStream.Position += length;
            return StringCache.Decode(stored.AsSpan(start, length));
        }
    }

    private byte[] Write()
    {
        using var stored = new MemoryStream(cells.Count * UsualBytesPerCell);
        using var data = new BinaryWriter(stored);
        data.Write(cells.Count);
        foreach (var (key, cell) in cells)
        {
            data.Write(key);
            data.Write(cell.Value);
            data.Write7BitEncodedInt(cell.Version);
        }
        return stored.ToArray();
    }
}
