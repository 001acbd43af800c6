using nietras.SeparatedValues;

namespace Engine;

/// <summary>
/// Comma-separated values. The first line names the columns; quoted cells may hold commas and line feeds.
/// </summary>
public sealed class CsvTable
{
    private readonly string file;
    private readonly List<Fault> faults;

    /// <param name="faults">Collects errors, both now and when the rows are read as objects.</param>
    public CsvTable(string file, string text, List<Fault> faults)
    {
        this.file = file;
        this.faults = faults;
        using var reader = Sep.New(',')
            .Reader(options =>
                options with
                {
                    HasHeader = false,
                    Unescape = true,
                    Trim = SepTrim.All,
                    DisableColCountCheck = true,
                }
            )
            .FromText(text.ReplaceLineEndings("\n"));
        var lines = new List<Row>();
        foreach (var row in reader)
        {
            if (row.Span.Count('"') % 2 == 1)
                faults.Add(new(new(file, row.LineNumberFrom), "a quoted cell does not end"));
            if (!row.Span.IsWhiteSpace())
                lines.Add(new Row(row.LineNumberFrom, row[..].ToStringsArray()));
        }
        Columns = lines.FirstOrDefault()?.Cells ?? [];
        Rows = [.. lines.Skip(1)];
        foreach (var row in Rows.Where(row => row.Cells.Length > Columns.Length))
            faults.Add(new(new(file, row.Line), $"the line has {row.Cells.Length} cells for {Columns.Length} columns"));
    }

    public string[] Columns { get; }
    public IReadOnlyList<Row> Rows { get; }

    public sealed record Row(int Line, string[] Cells)
    {
        /// <summary>A missing cell reads as empty.</summary>
        public string this[int column] => Cells.ElementAtOrDefault(column) ?? "";
    }

    /// <summary>
    /// Creates one object per row. Columns name its members; an empty cell keeps the member's default.
    /// </summary>
    /// <param name="resolve">Converts a parsed cell to the member's value.</param>
    internal Array ReadObjects(Type type, Func<Value, Spot, object?> resolve)
    {
        var members = new Members(type);
        var columns = Array.ConvertAll(Columns, members.Find);
        foreach (var unknown in Columns.Where(name => members.Find(name) == null))
            faults.Add(new(new(file, 1), $"{type.Name} has no \"{unknown}\""));

        var objects = Array.CreateInstance(type, Rows.Count);
        foreach (var (index, row) in Rows.Index())
        {
            var made = members.Make();
            var at = new Spot(file, row.Line);
            var missing = members.Required.Where(member => member.Get(made) == null).ToList();
            foreach (var (column, member) in columns.Index())
            {
                if (member == null || row[column] == "")
                    continue;
                missing.Remove(member);
                try
                {
                    member.Set(made, resolve(Value.Read(member.Type, row[column], member.Names), at));
                }
                catch (Exception failure) when (Value.IsParseError(failure))
                {
                    faults.Add(new(at, $"\"{row[column]}\" is no {member.Type.Name}"));
                }
            }
            faults.AddRange(missing.Select(member => new Fault(at, $"{type.Name} needs \"{member.Name}\"")));
            objects.SetValue(made, index);
        }
        return objects;
    }
}
