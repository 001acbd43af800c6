using System.Collections;
using System.Reflection;

namespace Game;

// Finds the saved cells by key, by cloud table and by reset.
public sealed partial class DB_PlayerGameData
{
    private static readonly FieldInfo[] Members = typeof(DB_PlayerGameData).GetFields(
        BindingFlags.Public | BindingFlags.Instance
    );
    private static readonly ILookup<int, FieldInfo> Tables = Members
        .Where(member => member.IsDefined(typeof(CloudSaveTableAttribute)))
        .ToLookup(member => member.GetCustomAttribute<CloudSaveTableAttribute>()!.TableNo);
    private static readonly ILookup<Every, (FieldInfo Member, ResetsAttribute Attribute)> Resets = Members
        .SelectMany(member => member.GetCustomAttributes<ResetsAttribute>().Select(attribute => (member, attribute)))
        .ToLookup(reset => reset.attribute.When);

    private Dictionary<string, DB_PrefInt>? intCells;

    public IEnumerable<ICell> AllCells => Members.SelectMany(CellsOf);

    /// <summary>For tables that name a cell by its key.</summary>
    public DB_PrefInt IntCell(string key) =>
        (intCells ??= AllCells.OfType<DB_PrefInt>().Distinct().ToDictionary(cell => cell.GetKeyName()))[key];

    /// <summary>The cells of one table of the cloud save, 1 to 17, in order of declaration.</summary>
    public IEnumerable<ICell> CellsOfTable(int table) => Tables[table].SelectMany(CellsOf);

    /// <summary>Resets the cells that are marked with this period.</summary>
    public void ResetCells(Every when)
    {
        foreach (var (member, attribute) in Resets[when])
        {
            var cells = CellsOf(member).ToArray();
            foreach (var place in attribute.Places ?? Enumerable.Range(0, cells.Length))
                ((IDBPrefNumber)cells[place]).Value = attribute.To;
        }
    }

    private IEnumerable<ICell> CellsOf(FieldInfo member) => CellsIn(member.GetValue(this));

    private static IEnumerable<ICell> CellsIn(object? value) =>
        value switch
        {
            ICells some => some.Cells,
            IEnumerable parts => parts.Cast<object>().SelectMany(CellsIn),
            _ => [],
        };
}
