using System.Globalization;
using System.Text.Json.Nodes;
using Protocol;

namespace Game;

/// <summary>
/// Tracks which cell values have been sent, so that a save carries only changed cells and those of failed saves. The
/// first save after a login carries every cell.
/// </summary>
public sealed class CloudDelta
{
    private const int Unsent = 0;

    private readonly SentCell[][] tables = new SentCell[Wire.SaveTables][];
    private int cacheState = -1; // the cell cache state that the tables were built for

    /// <summary>Adds the marks of the tables, each followed by its cells.</summary>
    /// <param name="save">The version of the save that will carry them.</param>
    /// <param name="isTableIncluded">Whether a table's cells are included.</param>
    public void AddTo(JsonObject request, int save, Func<int, bool> isTableIncluded)
    {
        ResetIfPlayerChanged();
        var all = QVGameSetting.Ins.i_cloud_save_all == 1;
        for (var table = 1; table <= Wire.SaveTables; table++)
        {
            request[Wire.TableMark(table)] = "_";
            if (!isTableIncluded(table))
                continue;
            foreach (ref var cell in tables[table - 1].AsSpan())
            {
                if (!IsFinite(cell.Cell))
                    continue;
                var value = Bits(cell.Cell);
                if (all || cell.Save == Unsent || cell.Value != value)
                {
                    cell.Value = value;
                    cell.Save = save;
                    request[cell.Cell.GetKeyName()] = Json(cell.Cell);
                }
            }
        }
        request[Wire.TableMark(Wire.SaveTables + 1)] = "_";
    }

    /// <summary>Marks the cells of a failed save as unsent, unless a later save has sent them.</summary>
    public void Forget(int save)
    {
        foreach (var table in tables)
        {
            foreach (ref var cell in table.AsSpan())
                cell.Save = cell.Save == save ? Unsent : cell.Save;
        }
    }

    private void ResetIfPlayerChanged()
    {
        if (cacheState != CellCache.Ins.State)
        {
            cacheState = CellCache.Ins.State;
            for (var i = 0; i < tables.Length; i++)
                tables[i] = [.. DB_PlayerGameData.Ins.CellsOfTable(i + 1).Select(cell => new SentCell { Cell = cell })];
        }
    }

    /// <summary>The server refuses NaN and infinity, and one such cell must not block the whole save.</summary>
    private static bool IsFinite(ICell cell) =>
        cell switch
        {
            DB_PrefFloat number => float.IsFinite(number.Value),
            DB_PrefDouble number => double.IsFinite(number.Value),
            _ => true,
        };

    private static UInt128 Bits(ICell cell) =>
        cell switch
        {
            DB_PrefInt number => (uint)number.Value,
            DB_PrefLong number => (ulong)number.Value,
            DB_PrefFloat number => BitConverter.SingleToUInt32Bits(number.Value),
            DB_PrefDouble number => BitConverter.DoubleToUInt64Bits(number.Value),
            DB_PrefDecimal number => Bits(number.Value),
            _ => throw new InvalidOperationException($"{cell.GetKeyName()} holds nothing that a cloud save carries."),
        };

    private static UInt128 Bits(decimal number)
    {
        Span<int> parts = stackalloc int[4];
        decimal.GetBits(number, parts);
        return new UInt128((ulong)(uint)parts[3] << 32 | (uint)parts[2], (ulong)(uint)parts[1] << 32 | (uint)parts[0]);
    }

    // Only small whole numbers travel as numbers.
    private static JsonNode Json(ICell cell) =>
        cell switch
        {
            DB_PrefInt number => JsonValue.Create(number.Value),
            DB_PrefLong number => Text(number.Value),
            DB_PrefFloat number => Text(number.Value),
            DB_PrefDouble number => Text(number.Value),
            _ => Text(((DB_PrefDecimal)cell).Value),
        };

    private static JsonNode Text<T>(T number)
        where T : IFormattable => JsonValue.Create(number.ToString(null, CultureInfo.InvariantCulture));

    private struct SentCell
    {
        public ICell Cell;
        public UInt128 Value;
        public int Save;
    }
}
