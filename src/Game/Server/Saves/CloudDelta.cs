using System.Globalization;
using System.Text.Json.Nodes;
using Protocol;

namespace Game;

/// <summary>
/// Knows what each save told the server, and so what the next one has to: the cells that have changed since, and those of
/// saves that didn't arrive. Nothing is known at a login, so the first save after it tells everything.
/// </summary>
public sealed class CloudDelta
{
    private const int Untold = 0;

    private readonly Told[][] tables = new Told[Wire.SaveTables][];
    private int player = -1; // the state of the cells for which this holds

    /// <summary>Adds the marks of the tables, each followed by its cells.</summary>
    /// <param name="save">The version of the save that will carry them.</param>
    /// <param name="isTableIn">Whether a table's cells travel at all.</param>
    public void AddTo(JsonObject request, int save, Func<int, bool> isTableIn)
    {
        StartOverForAnotherPlayer();
        bool all = QVGameSetting.Ins.i_cloud_save_all == 1;
        for (int table = 1; table <= Wire.SaveTables; table++)
        {
            request[Wire.TableMark(table)] = "_";
            if (!isTableIn(table))
            {
                continue;
            }
            foreach (ref var cell in tables[table - 1].AsSpan())
            {
                if (!IsFinite(cell.Cell))
                    continue;
                var value = Bits(cell.Cell);
                if (all || cell.Save == Untold || cell.Value != value)
                {
                    (cell.Value, cell.Save) = (value, save);
                    request[cell.Cell.GetKeyName()] = Json(cell.Cell);
                }
            }
        }
        request[Wire.TableMark(Wire.SaveTables + 1)] = "_";
    }

    /// <summary>That save didn't arrive, as far as is known. What no later one has told is told again.</summary>
    public void Forget(int save)
    {
        foreach (var table in tables)
        {
            foreach (ref var cell in table.AsSpan())
            {
                cell.Save = cell.Save == save ? Untold : cell.Save;
            }
        }
    }

    private void StartOverForAnotherPlayer()
    {
        if (player != CellCache.Ins.State)
        {
            player = CellCache.Ins.State;
            for (int i = 0; i < tables.Length; i++)
            {
                tables[i] = [.. DB_PlayerGameData.Ins.CellsOfTable(i + 1).Select(cell => new Told { Cell = cell })];
            }
        }
    }

    /// <summary>The server refuses a save with anything else, and one broken cell must not hold up all others.</summary>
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

    private struct Told
    {
        public ICell Cell;
        public UInt128 Value;
        public int Save;
    }
}
