using System.Globalization;
using System.Text.Json.Nodes;
using Protocol;

namespace Game;

/// <summary>
/// Knows what each save told the server, and so what the next one has to: the cells that have changed since, and those of
/// saves that didn't arrive. Nothing is known at the start of a run, so its first save tells everything.
/// </summary>
public sealed class CloudDelta
{
    readonly Dictionary<string, (UInt128 Value, int Save)> told = [];

    /// <summary>A save was put together in this run.</summary>
    public bool HasToldAny => told.Count > 0;

    /// <summary>Adds the marks of the tables, each followed by its cells.</summary>
    /// <param name="save">The version of the save that will carry them.</param>
    /// <param name="isTableIn">Whether a table's cells travel at all.</param>
    public void AddTo(JsonObject request, int save, Func<int, bool> isTableIn)
    {
        bool all = QVGameSetting.Ins.i_cloud_save_all == 1;
        for (int table = 1; table <= Wire.SaveTables; table++)
        {
            request[Wire.TableMark(table)] = "_";
            if (!isTableIn(table))
            {
                continue;
            }
            foreach (var cell in DB_PlayerGameData.Ins.CellsOfTable(table))
            {
                var value = Bits(cell);
                string key = cell.GetKeyName();
                if (all || !told.TryGetValue(key, out var last) || last.Value != value)
                {
                    told[key] = (value, save);
                    request[key] = Json(cell);
                }
            }
        }
        request[Wire.TableMark(Wire.SaveTables + 1)] = "_";
    }

    /// <summary>That save didn't arrive, as far as is known. What no later one has told is told again.</summary>
    public void Forget(int save)
    {
        foreach (string key in told.Where(cell => cell.Value.Save == save).Select(cell => cell.Key).ToArray())
        {
            told.Remove(key);
        }
    }

    static UInt128 Bits(ICell cell) => cell switch
    {
        IDBPrefNumber number => (ulong)number.Value,
        DB_PrefFloat number => BitConverter.SingleToUInt32Bits(number.Value),
        DB_PrefDouble number => BitConverter.DoubleToUInt64Bits(number.Value),
        DB_PrefDecimal { Value: var number } => Bits(number),
        _ => throw new InvalidOperationException($"{cell.GetKeyName()} holds nothing that a cloud save carries."),
    };

    static UInt128 Bits(decimal number)
    {
        Span<int> parts = stackalloc int[4];
        decimal.GetBits(number, parts);
        return new UInt128((ulong)(uint)parts[3] << 32 | (uint)parts[2], (ulong)(uint)parts[1] << 32 | (uint)parts[0]);
    }

    // Only small whole numbers travel as numbers.
    static JsonNode Json(ICell cell) => cell switch
    {
        DB_PrefInt number => JsonValue.Create(number.Value),
        DB_PrefLong number => JsonValue.Create(number.Value.ToString(CultureInfo.InvariantCulture)),
        DB_PrefFloat number => JsonValue.Create(number.Value.ToString(CultureInfo.InvariantCulture)),
        DB_PrefDouble number => JsonValue.Create(number.Value.ToString(CultureInfo.InvariantCulture)),
        _ => JsonValue.Create(((DB_PrefDecimal)cell).Value.ToString(CultureInfo.InvariantCulture)),
    };
}
