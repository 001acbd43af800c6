/*
 * Reads comma-separated text into rows whose cells are looked up by column name. Read lets Split
 * cut the text into lines of cells, takes the first as column names and wraps the others in Row.
 * Faults go to the shared Mistakes and do not stop the reading.
 */
namespace ContentBuilder;

/// <summary>A table of comma-separated values. Its first line names the columns; "quoted" cells may hold commas and line feeds.</summary>
public sealed class Table
{
    public IReadOnlyList<string> Columns { get; private init; } = [""];
    public IReadOnlyList<Row> Rows { get; private init; } = [];

    /// <summary>A line of a table; a column that is missing reads as empty.</summary>
    public sealed class Row(IReadOnlyList<string> columns, List<string> cells, int line)
    {
        /// <summary>
        /// Counted from 1; for a row with line feeds in its cells, the line where it begins.
        /// </summary>
        public int Line => line;
        public string this[string column] =>
            columns.ToList().IndexOf(column) is var i && i >= 0 && i < cells.Count ? cells[i] : "";
    }

    public static Table Read(SourceFile file, Mistakes mistakes)
    {
        var lines = Split(file, mistakes).ToList();
        if (lines.Count == 0)
            return new Table();
        var columns = lines[0].Cells;
        // Such a line is only reported. It still becomes a row, but its surplus cells have no
        // column to be read by.
        foreach (var (cells, line) in lines.Where(l => l.Cells.Count > columns.Count))
            mistakes.Add(file, line, $"the line has {cells.Count} cells for {columns.Count} columns");
        return new Table
        {
            Columns = columns,
            Rows = [.. lines.Skip(1).Select(l => new Row(columns, l.Cells, l.Line))],
        };
    }

    private static IEnumerable<(List<string> Cells, int Line)> Split(SourceFile file, Mistakes mistakes)
    {
        var (text, line, start) = (file.Text.ReplaceLineEndings("\n"), 1, 1);
        var (cells, cell, quoted) = (new List<string>(), new System.Text.StringBuilder(), false);
        // Runs one step past the end, where a line feed is assumed, so a last line without one is
        // still returned.
        for (var i = 0; i <= text.Length; i++)
        {
            var sign = i < text.Length ? text[i] : '\n';
            if (sign == '"')
            {
                // A doubled quote inside quotes stands for one: "a ""b""" reads as a "b".
                if (quoted && i + 1 < text.Length && text[i + 1] == '"')
                    cell.Append(text[i++]);
                else
                    quoted = !quoted;
            }
            else if (quoted && i < text.Length)
                cell.Append(sign);
            else if (sign is ',' or '\n')
            {
                cells.Add(cell.ToString().Trim());
                cell.Clear();
                if (sign == '\n')
                {
                    // A blank line gives one empty cell and is skipped, though it still counts for
                    // the line numbers.
                    if (cells is not [""])
                        yield return (cells, start);
                    (cells, start) = ([], line + 1);
                }
            }
            else
                cell.Append(sign);
            if (sign == '\n')
                line++;
        }
        if (quoted)
            mistakes.Add(file, start, "a quoted cell does not end");
    }
}
